/** The blog's four topics, in the order in which they are always shown. */
export const pillars = [
  {
    value: "trading-education",
    label: "Trading Education",
    look: "border-primary/20 brand-tint",
    description:
      "Foundational guides, strategies, and tutorials to help traders of every level build consistent, disciplined habits.",
  },
  {
    value: "signal-based-trading",
    label: "Signal-Based Trading",
    look: "border-buy/20 bg-buy/12 text-buy",
    description:
      "Deep dives into how trading signals work, how to evaluate providers, and how to integrate signals into your own strategy.",
  },
  {
    value: "execution-order-types",
    label: "Execution & Orders",
    look: "border-warning/20 bg-warning/12 text-warning",
    description:
      "Everything about order types, trade execution, slippage, and the mechanics of turning a signal into a live position.",
  },
  {
    value: "market-analysis",
    label: "Market Analysis",
    look: "border-destructive/20 bg-destructive/12 text-destructive",
    description: "Technical and fundamental analysis insights across forex, crypto, stocks, commodities, and indices.",
  },
] as const;

/**
 * One member of the list above. Thanks to `as const`, this is a union of the exact entries, so a
 * new topic in the array widens the type by itself and `value` is never just any string.
 */
export type Pillar = (typeof pillars)[number];

/** The topic with this value, if there is one. */
export const pillarOf = (value: string | null | undefined): Pillar | undefined =>
  pillars.find((pillar) => pillar.value === value);

/**
 * Falls back to the value itself, so an unknown topic still has a text. "execution-order-types"
 * gives "Execution & Orders", while "Market-Analysis" comes back unchanged, because `pillarOf`
 * compares exactly, capitals included.
 */
export const pillarLabel = (value: string): string => pillarOf(value)?.label ?? value;
