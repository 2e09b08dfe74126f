/*
 * Asks whether the user comes as a follower or as a provider. It only reports the pick; the wizard
 * keeps it, and the answer later decides whether the risk question is shown and which feature
 * texts appear.
 */
import { Megaphone, TrendingUp } from "lucide-react";
import { RadioGroup } from "~/ui/radio-group";
import { StepHeading } from "~/ui/step-heading";
import { RoleCard } from "./role-card";
import type { StepProps } from "./step-props";
import type { WizardRole } from "./steps";

/**
 * `as const` keeps each `id` a literal type. Without it the type would widen to `string` and no
 * longer fit `RoleCard`, whose `id` is a `WizardRole`.
 */
const roles = [
  {
    id: "follower" as const,
    icon: TrendingUp,
    title: "Signal Trader",
    subtitle: "Follow verified providers and copy their trades",
    bullets: [
      "Browse ranked providers with full track records",
      "Real-time alerts near entry (Trader+), on trigger, on TP/SL",
      "Optional auto-copy to your broker (Pro+, soon)",
    ],
  },
  {
    id: "provider" as const,
    icon: Megaphone,
    title: "Signal Provider",
    subtitle: "Publish signals and grow a following",
    bullets: [
      "Post buy/sell setups with entry, SL, TP",
      "Your own broadcast channel for followers",
      "Get paid when followers subscribe to you (soon)",
    ],
  },
];

interface RoleStepProps extends StepProps {
  /**
   * Null when no role is chosen, in which case neither card is marked.
   */
  selected: WizardRole | null;
  onSelect: (role: WizardRole) => void;
}

export function RoleStep({ translate, heading, selected, onSelect }: RoleStepProps) {
  return (
    <>
      <StepHeading ref={heading} title={translate("roleTitle", { defaultValue: "How will you use Vornacle?" })}>
        You can switch views anytime from your avatar menu.
      </StepHeading>
      <RadioGroup
        aria-label="Choose your role"
        value={selected ?? ""}
        onValueChange={(role) => onSelect(role as WizardRole)}
        className="gap-3 sm:grid-cols-2"
      >
        {roles.map((role) => (
          <RoleCard key={role.id} {...role} selected={role.id === selected} />
        ))}
      </RadioGroup>
    </>
  );
}
