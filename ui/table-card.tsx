/*
 * A card with a heading row above whatever table it is given. The heading names the card as a
 * region for screen readers, and the actions wrap below the title when the row is too narrow.
 */
import type { LucideIcon } from "lucide-react";
import { type ReactNode, useId } from "react";
import { Card } from "./card";

interface TableCardProps {
  icon?: LucideIcon;
  title: string;
  /**
   * Stands inside a `<p>`, so it may hold only inline content.
   */
  text?: ReactNode;
  /** At the right: a search, a button. */
  actions?: ReactNode;
  children: ReactNode;
}

/** A card around a table, with what it lists. */
export function TableCard({ icon: Icon, title, text, actions, children }: TableCardProps) {
  // Links the region to its heading; without a name, a region isn't announced as a landmark.
  const heading = useId();
  return (
    <Card role="region" aria-labelledby={heading} className="overflow-hidden">
      <div className="flex flex-wrap items-center justify-between gap-3 p-3">
        <div className="min-w-0">
          <h2 id={heading} className="flex items-center gap-2 text-sm font-semibold text-foreground">
            {Icon && <Icon aria-hidden className="size-4 shrink-0 text-muted-foreground" />}
            {title}
          </h2>
          {text && <p className="mt-0.5 text-xs wrap-anywhere text-muted-foreground">{text}</p>}
        </div>
        {actions}
      </div>
      {children}
    </Card>
  );
}
