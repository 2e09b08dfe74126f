import type { ComponentProps } from "react";
import { cn } from "~/ui/cn";
import { TableCard } from "~/ui/table-card";

interface ChartCardProps extends ComponentProps<typeof TableCard> {
  /** For a chart with the whole width, many bars or several long names. */
  isTall?: boolean;
}

/** A chart that fills its card, below what it shows. */
export const ChartCard = ({ isTall, children, ...card }: ChartCardProps) => (
  <TableCard {...card}>
    <div className={cn("h-64 px-3 pb-3 *:[[role=alert]]:h-full", isTall && "h-80 lg:h-100")}>{children}</div>
  </TableCard>
);
