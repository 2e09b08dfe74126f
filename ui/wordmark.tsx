/*
 * Renders two pieces of text in nested spans; JSX drops the line breaks between them, so they read
 * as one word.
 */
import type { ComponentProps } from "react";
import { cn } from "./cn";

/** The product's name in its two colours. */
export function Wordmark({ className, ...props }: ComponentProps<"span">) {
  return (
    <span className={cn("text-base font-bold tracking-tight text-foreground", className)} {...props}>
      Vor
      <span data-wordmark className="text-wordmark">
        nacle
      </span>
    </span>
  );
}
