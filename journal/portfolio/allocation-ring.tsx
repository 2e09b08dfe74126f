/*
 * Draws the share of each asset class as a ring, sized by the number of signals and not by profit.
 * It is hidden from screen readers and kept out of the tab order, so the tooltip serves pointer
 * users only.
 */
import { Pie, PieChart, Tooltip } from "recharts";
import { ChartTip, chartClass } from "~/ui/charts/chart-look";
import { counted } from "~/ui/format/counts";
import { signedPercent } from "~/ui/format/percent";
import type { AllocationSlice } from "./asset-allocation";

type Slice = AllocationSlice & { label: string; fill: string };

/** The list beside it has the same figures in words. */
export const AllocationRing = ({ slices }: { slices: Slice[] }) => (
  <PieChart responsive accessibilityLayer={false} aria-hidden className={chartClass}>
    <Pie
      data={slices}
      dataKey="count"
      nameKey="label"
      innerRadius="60%"
      outerRadius="90%"
      paddingAngle={2}
      stroke="none"
      isAnimationActive={false}
      rootTabIndex={-1}
    />
    <Tooltip
      isAnimationActive={false}
      content={({ active, payload }) => {
        // Recharts wraps the datum of the hovered sector, so the slice itself lies one `payload`
        // deeper. There is none while nothing is hovered.
        const slice = payload[0]?.payload as Slice | undefined;
        if (!active || !slice) return null;
        return (
          <ChartTip>
            <strong className="text-foreground">{slice.label}</strong>
            <br />
            {counted(slice.count, "signal")} ({signedPercent(slice.pnl)} P&L)
          </ChartTip>
        );
      }}
    />
  </PieChart>
);
