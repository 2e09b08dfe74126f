import type { ReactNode } from "react";
import { TableCard } from "~/ui/table-card";

/** A chart that fills its card, below what it shows. */
export const ChartCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <TableCard title={title}>
    <div className="h-64 px-3 pb-3">{children}</div>
  </TableCard>
);
