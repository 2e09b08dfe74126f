import { type ReactNode, useId } from "react";
import { Card } from "./card";

interface TableCardProps {
  title: string;
  text?: string;
  children: ReactNode;
}

/** A card around a table, with what it lists. */
export function TableCard({ title, text, children }: TableCardProps) {
  const heading = useId();
  return (
    <Card role="region" aria-labelledby={heading} className="overflow-hidden">
      <div className="p-3">
        <h2 id={heading} className="text-sm font-semibold text-foreground">
          {title}
        </h2>
        {text && <p className="mt-0.5 text-xs text-muted-foreground">{text}</p>}
      </div>
      {children}
    </Card>
  );
}
