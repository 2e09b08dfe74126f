/*
 * Draws a message box whose variant sets border, tint and text colour together. The parts are
 * plain elements that share no state: the box positions an icon and indents what follows it purely
 * through selectors on its direct children.
 */
import { cva, type VariantProps } from "class-variance-authority";
import type { ComponentProps } from "react";
import { cn } from "./cn";

/** The tint is laid over a card's background: on the light theme's grey page it would look dirty. */
const tinted = "bg-card bg-linear-to-r";

/**
 * The icon must be a direct child and come first: `svg~*` indents only later siblings, by 28px,
 * which clears a 14px icon set 16px from the edge inside 16px of padding. A div right after the
 * icon moves up 3px; a title is an h5 and stays.
 */
const styles = cva(
  "relative w-full rounded-lg border p-4 text-xs [&>svg]:absolute [&>svg]:top-4 [&>svg]:left-4 [&>svg~*]:pl-7 [&>svg+div]:-translate-y-[3px]",
  {
    variants: {
      variant: {
        default: "bg-muted/50 text-foreground",
        destructive: `${tinted} border-destructive/30 from-destructive/5 to-destructive/5 text-destructive`,
        warning: `${tinted} border-primary/30 from-primary/5 to-primary/5 text-primary`,
        success: `${tinted} border-buy/30 from-buy/5 to-buy/5 text-buy`,
        info: `${tinted} border-accent/30 from-accent/5 to-accent/5 text-accent`,
      },
    },
    defaultVariants: { variant: "default" },
  },
);

/**
 * The role stands before the spread props, so a caller can pass `role="status"` for a message that
 * shouldn't interrupt a screen reader.
 */
export function Alert({ variant, className, ...props }: ComponentProps<"div"> & VariantProps<typeof styles>) {
  return <div role="alert" className={cn(styles({ variant }), className)} {...props} />;
}
Alert.displayName = "Alert";

export function AlertTitle({ className, ...props }: ComponentProps<"h5">) {
  return <h5 className={cn("mb-1 text-xs leading-none font-bold tracking-tight", className)} {...props} />;
}
AlertTitle.displayName = "AlertTitle";

export function AlertDescription({ className, ...props }: ComponentProps<"div">) {
  return <div className={cn("text-xs opacity-90 [&_p]:leading-relaxed", className)} {...props} />;
}
AlertDescription.displayName = "AlertDescription";
