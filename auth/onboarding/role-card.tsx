/*
 * Shows one role as a `ChoiceCard` with a list of what it offers. The ticks before the bullets are
 * decoration and don't depend on the selection; the bullet texts double as React keys, so they
 * must differ within a card.
 */
import { Check, type LucideIcon } from "lucide-react";
import { ChoiceCard } from "./choice-card";
import type { WizardRole } from "./steps";

interface RoleCardProps {
  id: WizardRole;
  icon: LucideIcon;
  title: string;
  subtitle: string;
  bullets: string[];
  selected: boolean;
}

export function RoleCard({ id, bullets, ...card }: RoleCardProps) {
  return (
    <ChoiceCard id={id} tint="brand-tint" note={`Role: ${id}`} {...card}>
      {bullets.map((bullet) => (
        <span key={bullet} className="flex gap-2 text-xs leading-relaxed text-foreground">
          <Check aria-hidden className="mt-0.5 size-3.5 shrink-0 text-buy" />
          {bullet}
        </span>
      ))}
    </ChoiceCard>
  );
}
