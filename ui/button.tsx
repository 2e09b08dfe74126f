/*
 * Defines how buttons look and offers that look in two ways: as a component, and as a class string
 * for elements that aren't buttons. Both go through `buttonVariants`, so a change to the styles
 * reaches them alike. The component can also hand its look and props to its child instead of
 * drawing a button.
 */
import { cva, type VariantProps } from "class-variance-authority";
import { Slot } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";

/**
 * Disabled styles are given twice because a link has no `disabled` attribute and can only carry
 * `aria-disabled`. Icons are set to 14px here, whatever the button's size.
 */
const styles = cva(
  "reach inline-flex items-center justify-center gap-1.5 whitespace-nowrap text-xs font-medium transition-all duration-150 outline-hidden focus-visible:ring-2 focus-visible:ring-primary/50 disabled:pointer-events-none disabled:opacity-50 aria-disabled:pointer-events-none aria-disabled:opacity-50 active:scale-98 [&_svg]:pointer-events-none [&_svg]:size-3.5 [&_svg]:shrink-0",
  {
    variants: {
      variant: {
        default: "rounded-sm bg-primary text-primary-foreground hover:bg-primary/85",
        destructive: "rounded-sm bg-sell text-sell-foreground hover:brightness-90",
        outline: "rounded-sm border bg-transparent text-foreground hover:border-primary/30 hover:bg-secondary",
        secondary: "rounded-sm bg-secondary text-secondary-foreground hover:bg-secondary/70",
        ghost: "rounded-sm text-muted-foreground hover:bg-secondary/80 hover:text-foreground",
        link: "brand-link",
        buy: "rounded-sm bg-buy font-semibold text-buy-foreground hover:brightness-90",
        sell: "rounded-sm bg-sell font-semibold text-sell-foreground hover:brightness-90",
        premium:
          "rounded-sm bg-linear-to-r from-primary to-primary/80 font-semibold text-primary-foreground shadow-md shadow-primary/20 hover:from-primary/90 hover:to-primary/70",
        glass:
          "rounded-sm border border-border/60 bg-card/80 text-foreground backdrop-blur-xs hover:border-primary/30 hover:bg-secondary/80",
      },
      size: {
        default: "h-8 px-3 py-1.5",
        sm: "h-7 px-2.5 text-xs",
        lg: "h-9 px-4",
        xl: "h-10 px-5 text-sm",
        icon: "size-8",
        "icon-sm": "size-7",
      },
    },
    defaultVariants: { variant: "default", size: "default" },
  },
);

type ButtonStyle = VariantProps<typeof styles> & { className?: string };

/** The look of a button, for another element that must resemble one. */
export const buttonVariants = ({ variant, size, className }: ButtonStyle = {}) =>
  cn(styles({ variant, size }), className);

export type ButtonProps = ComponentProps<"button"> & ButtonStyle & { asChild?: boolean };

/**
 * With `asChild`, Radix's Slot merges classes, props and handlers into its child, so `<Button
 * asChild><a href="/x">Open</a></Button>` yields a single link. The child must be exactly one
 * element. No `type` is set, so inside a form the button submits it, as HTML prescribes, unless
 * the caller passes `type="button"`.
 */
export function Button({ variant, size, asChild = false, className, ...props }: ButtonProps) {
  const Element = asChild ? Slot.Root : "button";
  return <Element className={buttonVariants({ variant, size, className })} {...props} />;
}
Button.displayName = "Button";
