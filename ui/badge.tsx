/*
 * Renders small inline labels whose variant picks the colours, from trade sides and markets to
 * levels and states. Several variants share one tint, so a change to a shared string recolours
 * them all.
 */
import { cva, type VariantProps } from "class-variance-authority";
import type { ComponentProps } from "react";
import { cn } from "./cn";

/**
 * Also the tint of `low` and `success`, as `sell` is that of `high`: on this scale low is the good
 * end. The `buy` and `sell` variants themselves add a monospaced font.
 */
const buy = "border border-buy/20 bg-buy/12 text-buy";
const sell = "border border-sell/20 bg-sell/12 text-sell";
const primary = "border border-primary/20 brand-tint";

const styles = cva(
  "inline-flex items-center justify-center gap-1 rounded-sm px-1.5 py-0.5 text-10 font-medium transition-all duration-150 outline-hidden",
  {
    variants: {
      variant: {
        // Filled more weakly than a button, so that it isn't taken for one.
        default: "border border-primary/50 bg-primary/30 text-foreground",
        secondary: "border bg-secondary text-secondary-foreground",
        destructive: "border border-sell/20 bg-sell/15 text-sell",
        outline: "border bg-transparent text-foreground",
        buy: `${buy} font-mono`,
        sell: `${sell} font-mono`,
        forex: "border border-forex/20 bg-forex/12 text-forex",
        crypto: "border border-crypto/20 bg-crypto/12 text-crypto",
        stocks: "border border-stocks/20 bg-stocks/12 text-stocks",
        commodities: "border border-commodities/20 bg-commodities/12 text-commodities",
        indices: "border border-indices/20 bg-indices/12 text-indices",
        low: buy,
        medium: primary,
        high: sell,
        premium: "border border-primary/25 brand-tint font-semibold",
        success: buy,
        warning: primary,
        muted: "bg-muted text-muted-foreground",
      },
    },
    defaultVariants: { variant: "default" },
  },
);

/**
 * `VariantProps` also allows null and undefined; without them the type can serve as the key of a
 * lookup table.
 */
export type BadgeVariant = NonNullable<VariantProps<typeof styles>["variant"]>;

export type BadgeProps = ComponentProps<"span"> & VariantProps<typeof styles>;

/**
 * An undefined variant gets the default colours, but null switches the variant off and leaves the
 * base classes alone.
 */
export function Badge({ variant, className, ...props }: BadgeProps) {
  return <span className={cn(styles({ variant }), className)} {...props} />;
}
Badge.displayName = "Badge";
