import { Pie, PieChart, Tooltip } from "recharts";
import { grouped } from "~/ui/format/counts";
import { type ChartColor, chartColor } from "./chart-color";
import { ChartTip, chartClass } from "./chart-look";
import { ColorDot } from "./color-dot";

interface Slice {
  label: string;
  value: number;
  color: ChartColor;
  /** The value as a text, where its number alone says too little. */
  text?: string;
}

const textOf = ({ value, text = grouped(value) }: Slice) => text;

/** A ring that fills its box. Put a list with the same figures beside it, for those who can't see it. */
export const Ring = ({ slices }: { slices: readonly Slice[] }) => (
  <PieChart responsive accessibilityLayer={false} aria-hidden className={chartClass}>
    <Pie
      data={slices.map((slice) => ({ ...slice, fill: chartColor(slice.color) }))}
      dataKey="value"
      nameKey="label"
      innerRadius="60%"
      outerRadius="90%"
      // Begins at the top and runs clockwise.
      startAngle={90}
      endAngle={-270}
      // A single slice is drawn as a closed ring.
      paddingAngle={slices.filter(({ value }) => value > 0).length > 1 ? 2 : 0}
      stroke="none"
      isAnimationActive={false}
      rootTabIndex={-1}
    />
    <Tooltip
      isAnimationActive={false}
      content={({ active, payload }) => {
        const slice = payload[0]?.payload as Slice | undefined;
        if (!active || !slice) return null;
        return (
          <ChartTip>
            <strong className="text-foreground">{slice.label}</strong>
            <br />
            {textOf(slice)}
          </ChartTip>
        );
      }}
    />
  </PieChart>
);

export interface RingChartProps {
  /** What is divided, for screen readers. */
  name: string;
  slices: readonly Slice[];
}

/** Shares of a whole, and the list of them. Fills its box, whose height the caller gives. */
export const RingChart = ({ name, slices }: RingChartProps) => (
  <div className="@container size-full">
    <div className="flex size-full flex-col items-center gap-3 @md:flex-row">
      <div className="min-h-0 w-full min-w-0 flex-1 self-stretch">
        <Ring slices={slices} />
      </div>
      <ul aria-label={name} className="flex flex-wrap justify-center gap-x-4 gap-y-1.5 text-xs @md:w-2/5 @md:flex-col">
        {slices.map((slice) => (
          <li key={slice.label} className="flex items-center gap-1.5">
            <ColorDot color={slice.color} />
            <span className="text-muted-foreground">{slice.label}</span>
            <span className="figure font-semibold @md:ml-auto">{textOf(slice)}</span>
          </li>
        ))}
      </ul>
    </div>
  </div>
);
