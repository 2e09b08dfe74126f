/*
 * Provides a bordered surface and the parts laid out in it. They are independent plain elements,
 * tied together only by their padding.
 */
import type { ComponentProps } from "react";
import { cn } from "./cn";

export function Card({ className, ...props }: ComponentProps<"div">) {
  return <div className={cn("rounded-lg border bg-card text-card-foreground", className)} {...props} />;
}
Card.displayName = "Card";

/**
 * Its padding of 12px at the bottom is also the gap to the content, which has none at the top.
 */
export function CardHeader({ className, ...props }: ComponentProps<"div">) {
  return <div className={cn("flex flex-col gap-1 p-3", className)} {...props} />;
}
CardHeader.displayName = "CardHeader";

/**
 * Always an h2, so it counts in the page's outline of headings.
 */
export function CardTitle({ className, ...props }: ComponentProps<"h2">) {
  return <h2 className={cn("text-sm leading-none font-semibold text-foreground", className)} {...props} />;
}
CardTitle.displayName = "CardTitle";

export function CardDescription({ className, ...props }: ComponentProps<"p">) {
  return <p className={cn("text-xs text-muted-foreground", className)} {...props} />;
}
CardDescription.displayName = "CardDescription";

/**
 * Without a header above it, the content touches the card's upper edge unless the caller adds
 * padding such as `pt-3`.
 */
export function CardContent({ className, ...props }: ComponentProps<"div">) {
  return <div className={cn("p-3 pt-0", className)} {...props} />;
}
CardContent.displayName = "CardContent";
