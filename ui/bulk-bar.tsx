import type { ReactNode } from "react";
import { Card } from "./card";

interface BulkBarProps {
  /** How many are selected. Without any there is no bar. */
  count: number;
  /** What can be done with them all: buttons. */
  children: ReactNode;
}

/**
 * Put it after its table. There it floats at the lower edge of the screen, and no row moves under the pointer when it
 * appears.
 */
export const BulkBar = ({ count, children }: BulkBarProps) =>
  count > 0 && (
    <Card
      data-bulk-bar
      className="sticky bottom-[calc(var(--mobile-nav-height)+0.5rem)] z-10 flex flex-wrap items-center gap-x-3 gap-y-2 border-primary/40 p-2 pl-3 shadow-lg shadow-black/20"
    >
      <p role="status" className="mr-auto text-xs font-semibold tabular-nums">
        {count} selected
      </p>
      {children}
    </Card>
  );
