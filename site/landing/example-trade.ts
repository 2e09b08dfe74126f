/** A long trade in EUR/USD that fell to its entry and has passed its first target. */
export const example = {
  stop: 1.0812,
  entry: 1.0842,
  targets: [1.0872, 1.0902, 1.0932],
  prices: [
    1.0858, 1.0862, 1.0857, 1.0853, 1.0855, 1.0849, 1.0851, 1.0846, 1.0842, 1.0837, 1.0834, 1.0839, 1.0836, 1.0843,
    1.0848, 1.0845, 1.0852, 1.0857, 1.0854, 1.0861, 1.0866, 1.0863, 1.0869, 1.0874, 1.0879, 1.0875, 1.0882, 1.0887,
    1.0884, 1.0889,
  ],
};

/** The place in `prices` at which the order was filled. */
export const filledAt = example.prices.findIndex((price) => price <= example.entry);

export const priceText = (price: number): string => price.toFixed(4);
