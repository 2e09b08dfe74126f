import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface EntryRowProps {
  entry: string;
  /** The card's largest figure: the profit so far, or how far the market is from the entry. */
  now?: { caption: ReactNode; figure: string; className?: string } | null;
}

export const EntryRow = ({ entry, now }: EntryRowProps) => (
  // Keeps the height for the largest figure, which may come later.
  <div className="flex min-h-10 flex-wrap items-end justify-between gap-x-3 gap-y-1">
    <div>
      <div className="text-10 text-muted-foreground">Entry</div>
      <div className="figure text-sm font-semibold text-foreground">{entry}</div>
    </div>
    {now && (
      <div className="ml-auto text-right">
        <div className="text-10 text-muted-foreground">{now.caption}</div>
        <div className={cn("figure text-xl leading-6 font-bold text-foreground", now.className)}>{now.figure}</div>
      </div>
    )}
  </div>
);
