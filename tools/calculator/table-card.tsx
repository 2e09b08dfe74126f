import type { ReactNode } from "react";
import { Card } from "~/ui/card";
import { Table, TableBody, TableHead, TableHeader, TableRow } from "~/ui/table";

interface TableCardProps {
  title: string;
  line?: string;
  /** The heads of the columns. One can have a class: `["Example", "max-sm:hidden"]`. */
  columns: (string | [name: string, className: string])[];
  /** The rows, as `TableRow`s. */
  children: ReactNode;
  /** Below the table. */
  foot?: ReactNode;
  /** Shown beside the title, such as a button that opens the table. */
  action?: ReactNode;
  isOpen?: boolean;
}

/** Figures in rows, narrow enough for phones. */
export const TableCard = ({ title, line, columns, children, foot, action, isOpen = true }: TableCardProps) => (
  <Card className="p-4 sm:p-5">
    <div className="flex items-center justify-between gap-3">
      <h3 className="text-base font-semibold text-foreground">{title}</h3>
      {action}
    </div>
    {line && <p className="mt-0.5 text-sm text-muted-foreground">{line}</p>}
    {isOpen && (
      <div className="-mx-2 mt-3 max-sm:[&_td]:px-1.5 max-sm:[&_th]:px-1.5 max-sm:[&_th]:text-10 max-sm:[&_th]:tracking-normal">
        <Table>
          <TableHeader className="bg-transparent">
            <TableRow>
              {columns.map((column) => {
                const [name, className] = typeof column === "string" ? [column] : column;
                return (
                  <TableHead key={name} className={className}>
                    {name}
                  </TableHead>
                );
              })}
            </TableRow>
          </TableHeader>
          <TableBody className="font-mono tabular-nums">{children}</TableBody>
        </Table>
      </div>
    )}
    {foot && <div className="mt-3">{foot}</div>}
  </Card>
);
