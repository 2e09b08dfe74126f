import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface DetailProps {
  name: string;
  className?: string;
  children: ReactNode;
}

/** A fact in a `dl`, with the words as somebody wrote them. */
export const Detail = ({ name, className, children }: DetailProps) => (
  <div className={cn("min-w-0", className)}>
    <dt className="text-xs text-muted-foreground">{name}</dt>
    <dd className="mt-1 text-xs leading-relaxed wrap-anywhere whitespace-pre-line text-foreground">{children}</dd>
  </div>
);
