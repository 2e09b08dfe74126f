/*
 * A native textarea with the app's styling; `min-h-15` sets its least height, and other props go
 * to the element unchanged.
 */
import type { ComponentProps } from "react";
import { cn } from "./cn";

export function Textarea({ className, ...props }: ComponentProps<"textarea">) {
  return (
    <textarea
      className={cn(
        "flex min-h-15 w-full rounded-md border bg-transparent px-3 py-2 text-sm shadow-sm outline-hidden placeholder:text-muted-foreground focus-visible:ring-1 focus-visible:ring-ring disabled:cursor-not-allowed disabled:opacity-50",
        className,
      )}
      {...props}
    />
  );
}
