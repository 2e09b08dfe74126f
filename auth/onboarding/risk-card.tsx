/*
 * Turns one risk tier into a `ChoiceCard`: the tier becomes the radio's value and part of the
 * note, the accent is looked up as two colours, and the metrics become the rows inside.
 */
import type { LucideIcon } from "lucide-react";
import { cn } from "~/ui/cn";
import { ChoiceCard } from "./choice-card";
import type { RiskPreference } from "./steps";

/**
 * `tile` colours the icon and its background, `figure` the values in the rows.
 */
const accents = {
  buy: { tile: "bg-buy/12 text-buy", figure: "text-buy" },
  primary: { tile: "brand-tint", figure: "text-primary" },
  sell: { tile: "bg-sell/12 text-sell", figure: "text-sell" },
};

export interface RiskCardProps {
  tier: RiskPreference;
  icon: LucideIcon;
  title: string;
  subtitle: string;
  accent: keyof typeof accents;
  /**
   * Shown in the order given. The label is also the React key, so it may not occur twice within a
   * tier.
   */
  metrics: [label: string, value: string][];
  selected: boolean;
}

export function RiskCard({ tier, accent, metrics, ...card }: RiskCardProps) {
  const { tile, figure } = accents[accent];
  return (
    <ChoiceCard id={tier} tint={tile} note={`Tier: ${tier}`} {...card}>
      {metrics.map(([label, value]) => (
        <span key={label} className="flex items-baseline justify-between gap-2 text-xs text-muted-foreground">
          {label}
          <span className={cn("figure font-medium whitespace-nowrap", figure)}>{value}</span>
        </span>
      ))}
    </ChoiceCard>
  );
}
