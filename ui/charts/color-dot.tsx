import { type ChartColor, chartColor } from "./chart-color";

/** Tells which colour something has in a chart. */
export const ColorDot = ({ color }: { color: ChartColor }) => (
  <span aria-hidden className="size-2.5 shrink-0 rounded-full" style={{ background: chartColor(color) }} />
);
