import type { ReactNode } from "react";

/** The lettering of an axis. */
export const axisText = { fontSize: 10, fill: "hsl(var(--muted-foreground))" };

export const axisLine = "hsl(var(--border))";

/** Fills its box, and shows where the arrow keys go. */
export const chartClass =
  "size-full [&_svg]:rounded-sm [&_svg]:outline-hidden [&_svg]:focus-visible:ring-2 [&_svg]:focus-visible:ring-ring";

/** What a finger, the mouse or the arrow keys point at. */
export const ChartTip = ({ children }: { children: ReactNode }) => (
  <p role="status" className="rounded-sm border bg-muted px-2.5 py-1.5 text-xs text-muted-foreground shadow-lg">
    {children}
  </p>
);
