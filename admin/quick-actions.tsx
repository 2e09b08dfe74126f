/*
 * Draws a card with a grid of links, each with an icon, a label and a count in its corner. The
 * caller hands over the list, and the card keeps its order. Nothing is read or counted here, so
 * the numbers are only as fresh as what the caller passes.
 */
import type { LucideIcon } from "lucide-react";
import { Link } from "react-router";
import type { Address } from "~/core/locale/addresses";
import { Card, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { CountBadge } from "./count-badge";

export interface QuickAction {
  /**
   * Also the key of the list item, so two actions in one card must not share a label.
   */
  label: string;
  /**
   * Hidden from screen readers, which get the label instead.
   */
  icon: LucideIcon;
  to: Address;
  /** How much waits on that page. */
  count?: number;
}

interface QuickActionsProps {
  actions: QuickAction[];
  /** The classes that say how many stand in a row. */
  className?: string;
}

/** Links to the pages where the work is. */
export const QuickActions = ({ actions, className }: QuickActionsProps) => (
  <Card>
    <CardHeader>
      <CardTitle>Quick Actions</CardTitle>
    </CardHeader>
    <ul className={cn("grid grid-cols-2 gap-2 p-3 pt-0 sm:grid-cols-3", className)}>
      {actions.map(({ label, icon: Icon, to, count }) => (
        <li key={label}>
          <Link
            to={to}
            className="relative flex h-full flex-col items-center justify-center gap-2 rounded-md border px-2 py-4 text-center text-xs font-medium text-foreground outline-hidden transition-colors hover:border-primary/30 hover:bg-secondary focus-visible:ring-2 focus-visible:ring-ring"
          >
            <Icon aria-hidden className="size-5 text-primary" />
            {label}
            <span className="absolute top-1.5 right-1.5">
              <CountBadge count={count} />
            </span>
          </Link>
        </li>
      ))}
    </ul>
  </Card>
);
