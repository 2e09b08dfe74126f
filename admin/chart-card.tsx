import type { ComponentProps } from "react";
import { TableCard } from "~/ui/table-card";

/** A chart that fills its card, below what it shows. */
export const ChartCard = ({ children, ...card }: ComponentProps<typeof TableCard>) => (
  <TableCard {...card}>
    <div className="h-64 px-3 pb-3">{children}</div>
  </TableCard>
);
