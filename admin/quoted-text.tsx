import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface QuotedTextProps {
  title: string;
  className?: string;
  children: ReactNode;
}

/** What somebody wrote, in a box with a heading. */
export const QuotedText = ({ title, className, children }: QuotedTextProps) => (
  <div className={cn("rounded-md bg-secondary/50 p-3 wrap-anywhere whitespace-pre-line text-foreground", className)}>
    <h3 className="mb-1 font-medium text-muted-foreground">{title}</h3>
    {children}
  </div>
);
