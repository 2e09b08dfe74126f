import type { SignedBarChartProps } from "~/ui/charts/signed-bar-chart";
import { Skeleton } from "~/ui/skeleton";
import { late, useLate } from "./late";

const chart = late(() => import("~/ui/charts/signed-bar-chart").then((file) => file.SignedBarChart));

interface LateBarsProps extends Omit<SignedBarChartProps, "bars"> {
  /** Undefined while they are read. */
  bars: SignedBarChartProps["bars"] | undefined;
  /** Said when there are none. */
  empty: string;
}

/** Bars that fill their place. What draws them is heavy, and comes after the figures around them. */
export function LateBars({ bars, empty, ...props }: LateBarsProps) {
  const { data: Chart } = useLate(chart, bars && bars.length > 0);
  if (bars?.length === 0) {
    return <p className="flex h-full items-center justify-center text-xs text-muted-foreground">{empty}</p>;
  }
  return bars && Chart ? <Chart bars={bars} {...props} /> : <Skeleton className="size-full" />;
}
