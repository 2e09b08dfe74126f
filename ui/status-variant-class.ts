const neutral = "bg-muted text-muted-foreground border-border";

const classes = {
  success: "bg-buy/15 text-buy border-buy/30",
  danger: "bg-sell/15 text-sell border-sell/30",
  warning: "bg-warning/15 text-warning border-warning/30",
  info: "text-primary border-primary/30",
  neutral,
};

export type StatusVariant = keyof typeof classes;

/** The colours of a status badge; the badge itself has the border. */
export const statusVariantClass = (variant: string): string =>
  Object.hasOwn(classes, variant) ? classes[variant as StatusVariant] : neutral;
