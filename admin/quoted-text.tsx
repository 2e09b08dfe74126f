import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface QuotedTextProps {
  title: string;
  className?: string;
  children: ReactNode;
}

/** What somebody wrote, in a box that says what it is. */
export const QuotedText = ({ title, className, children }: QuotedTextProps) => (
  <div className={cn("rounded-md bg-secondary/50 p-3 wrap-anywhere whitespace-pre-line text-foreground", className)}>
    <p className="mb-1 font-medium text-muted-foreground">{title}</p>
    {children}
  </div>
);
