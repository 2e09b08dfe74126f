import type { ReactNode } from "react";
import { Badge } from "~/ui/badge";
import { plainPercent } from "~/ui/format/percent";

interface GroupRowProps {
  label: string;
  /** How many trades it is about: "12 trades". */
  count: string;
  winRate: number;
  /** What they brought on average. */
  children: ReactNode;
}

/** A group of trades in a list of groups. */
export const GroupRow = ({ label, count, winRate, children }: GroupRowProps) => (
  <li className="flex items-center gap-3 py-2 text-xs">
    <div className="flex flex-1 flex-col items-start gap-1 sm:flex-row sm:items-center">
      <Badge variant="secondary">{label}</Badge>
      <span className="flex gap-3 text-muted-foreground sm:ml-auto">
        <span>{count}</span>
        <span className="text-foreground sm:w-16 sm:text-right">{plainPercent(winRate)} WR</span>
      </span>
    </div>
    <span className="flex w-24 justify-end">{children}</span>
  </li>
);
