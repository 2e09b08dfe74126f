/*
 * Asks for the risk tier with three cards, of which one can be chosen. The group and the cards
 * both take their state from `selected`, and a pick goes out through `onSelect`, so the caller's
 * state is the single source. In the wizard, a provider who comes to this question is moved on
 * without seeing it.
 */
import { Flame, Scale, Shield } from "lucide-react";
import { RadioGroup } from "~/ui/radio-group";
import { Soon } from "~/ui/soon";
import { StepHeading } from "~/ui/step-heading";
import { RiskCard, type RiskCardProps } from "./risk-card";
import type { StepProps } from "./step-props";
import type { RiskPreference } from "./steps";

/**
 * All that a card needs except `selected`, which depends on the user and is added at render. The
 * metrics are display texts: picking a card hands over only its `tier`, not these ranges.
 */
const tiers: Omit<RiskCardProps, "selected">[] = [
  {
    tier: "conservative",
    icon: Shield,
    title: "Conservative",
    subtitle: "Steady, low drawdown",
    accent: "buy",
    metrics: [
      ["Max drawdown", "< 10%"],
      ["Risk per trade", "0.5 – 1%"],
      ["Target R:R", "1 : 2+"],
    ],
  },
  {
    tier: "moderate",
    icon: Scale,
    title: "Moderate",
    subtitle: "Balanced risk & reward",
    accent: "primary",
    metrics: [
      ["Max drawdown", "10 – 20%"],
      ["Risk per trade", "1 – 2%"],
      ["Target R:R", "1 : 1.5+"],
    ],
  },
  {
    tier: "aggressive",
    icon: Flame,
    title: "Aggressive",
    subtitle: "High risk, high reward",
    accent: "sell",
    metrics: [
      ["Max drawdown", "20 – 40%"],
      ["Risk per trade", "2 – 5%"],
      ["Target R:R", "1 : 1+"],
    ],
  },
];

interface RiskPreferenceStepProps extends StepProps {
  selected: RiskPreference | null;
  onSelect: (risk: RiskPreference) => void;
}

export function RiskPreferenceStep({ translate, heading, selected, onSelect }: RiskPreferenceStepProps) {
  // The fallback for null keeps the group controlled before the first answer; with undefined it
  // would start to keep a choice of its own. The cast holds because the group reports the `tier`
  // of one of the cards.
  return (
    <>
      <StepHeading ref={heading} title={translate("riskTitle", { defaultValue: "What's your risk preference?" })}>
        Drives position sizing when you use execution tools. <Soon />
      </StepHeading>
      <RadioGroup
        aria-label="Risk level"
        value={selected ?? ""}
        onValueChange={(risk) => onSelect(risk as RiskPreference)}
        className="gap-3 md:grid-cols-3"
      >
        {tiers.map((tier) => (
          <RiskCard key={tier.tier} {...tier} selected={tier.tier === selected} />
        ))}
      </RadioGroup>
    </>
  );
}
