/** Colours that follow the theme, or one of its own for charts with more parts than the theme has colours. */
export type ChartColor =
  | "primary"
  | "buy"
  | "sell"
  | "warning"
  | "forex"
  | "stocks"
  | "chart-2"
  | "chart-3"
  | "chart-4"
  | "chart-5"
  | "muted"
  | `#${string}`;

/** Others are drawn in a darker or lighter shade than the fills of their name. */
const variables: Partial<Record<ChartColor, string>> = { primary: "primary-line", muted: "muted-foreground" };

export const chartColor = (color: ChartColor): string =>
  color.startsWith("#") ? color : `hsl(var(--${variables[color] ?? color}))`;
