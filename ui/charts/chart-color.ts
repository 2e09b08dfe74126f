/** Colours that follow the theme, or fixed ones ("#…") for charts with more parts than the theme has colours. */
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

/** Charts draw these in another shade than the theme's colour of the same name. */
const variables: Partial<Record<ChartColor, string>> = { primary: "primary-line", muted: "muted-foreground" };

export const chartColor = (color: ChartColor): string =>
  color.startsWith("#") ? color : `hsl(var(--${variables[color] ?? color}))`;
