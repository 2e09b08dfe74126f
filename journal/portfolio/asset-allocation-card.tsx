/*
 * Shows how a portfolio's signals spread over asset classes, as a ring with a list beside it. Both
 * are drawn from the same memoized slices, so a class has the same colour and order in each. The
 * list appears at once, while the ring's code is loaded separately and a round skeleton keeps its
 * place.
 */
import { useMemo } from "react";
import { late, useLate } from "~/core/late";
import { profitColor } from "~/signals/signal-colors";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import type { ChartColor } from "~/ui/charts/chart-color";
import { ColorDot } from "~/ui/charts/color-dot";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { signedPercent } from "~/ui/format/percent";
import { Skeleton } from "~/ui/skeleton";
import { allocationOf, assetClassLabels } from "./asset-allocation";
import type { PortfolioSignal } from "./build-portfolio";

const allocationRing = late(() => import("~/ui/charts/ring-chart").then((file) => file.Ring));

/**
 * Colours go by rank, not by class: the largest class gets "primary", whichever it is. There are
 * seven classes and six colours, so a seventh slice has index 6 % 6 = 0 and is "primary" again.
 * The fallback to "muted" below is for the type checker, since the remainder is within the array.
 */
const palette: ChartColor[] = ["primary", "chart-3", "chart-4", "chart-2", "chart-5", "muted"];

export function AssetAllocationCard({ signals }: { signals: PortfolioSignal[] }) {
  const slices = useMemo(
    () =>
      allocationOf(signals).map(({ assetClass, count, pnl }, at) => ({
        label: assetClassLabels[assetClass],
        color: palette[at % palette.length] ?? "muted",
        value: count,
        text: `${counted(count, "signal")} (${signedPercent(pnl)} P&L)`,
        pnl,
      })),
    [signals],
  );
  // The condition is false for an empty portfolio, which shows a text instead of a ring.
  const { data: Ring } = useLate(allocationRing, slices.length > 0);
  return (
    <Card className="flex flex-col">
      <CardHeader>
        <CardTitle>Asset Allocation</CardTitle>
      </CardHeader>
      {slices.length === 0 ? (
        <p className="my-auto flex h-[200px] items-center justify-center text-xs text-muted-foreground">
          No allocation data
        </p>
      ) : (
        <CardContent className="grid flex-1 items-center gap-x-6 gap-y-3 sm:max-lg:grid-cols-2 lg:grid-rows-[1fr_auto]">
          {/* Beside a taller card the ring grows with the room. */}
          <div className="relative h-full min-h-50">
            <div className="absolute inset-0 flex items-center justify-center">
              {Ring ? <Ring slices={slices} /> : <Skeleton className="aspect-square h-9/10 rounded-full" />}
            </div>
          </div>
          <ul className="flex flex-col gap-2 text-xs">
            {slices.map(({ label, color, value, pnl }) => (
              <li key={label} className="flex items-center gap-2">
                <ColorDot color={color} />
                <span className="font-medium text-foreground">{label}</span>
                <span className="ml-auto text-muted-foreground">{counted(value, "signal")}</span>
                <span className={cn("figure w-18 text-right font-semibold", profitColor(pnl))}>
                  {signedPercent(pnl)}
                </span>
              </li>
            ))}
          </ul>
        </CardContent>
      )}
    </Card>
  );
}
