/*
 * Offers buy and sell as a radio group bound to the form's `direction`. A choice is first written
 * to the field, and then the whole form is checked, because whether the price levels make sense
 * depends on the direction.
 */
import { Check, TrendingDown, TrendingUp } from "lucide-react";
import { RadioGroup } from "radix-ui";
import { useFormContext } from "react-hook-form";
import { cn } from "~/ui/cn";
import { Section } from "./section";
import { FormField } from "./signal-form";
import type { SignalFormInput } from "./signal-form-schema";

/**
 * `value` is what the form stores; `chosen` holds the colours of the selected button. Being `as
 * const`, the values keep their literal types.
 */
const choices = [
  { value: "buy", label: "BUY / LONG", icon: TrendingUp, chosen: "border-buy bg-buy text-buy-foreground" },
  { value: "sell", label: "SELL / SHORT", icon: TrendingDown, chosen: "border-sell bg-sell text-sell-foreground" },
] as const;

export function DirectionChoice() {
  const { trigger } = useFormContext<SignalFormInput>();
  // The click reaches the pressed item first, which changes the field, and then bubbles up to the
  // group, so `trigger` already sees the new direction. Called without a name it checks all
  // fields. Only the selected item gets the field's ref, so a focus set by the form lands on the
  // current choice.
  return (
    <Section title="Direction">
      <FormField
        name="direction"
        render={({ field }) => (
          <RadioGroup.Root
            aria-label="Signal direction"
            value={field.value}
            onValueChange={field.onChange}
            // Checks the levels again after each choice, also when the same direction is pressed again.
            onClick={() => void trigger()}
            className="grid grid-cols-2 gap-2"
          >
            {choices.map(({ value, label, icon: Icon, chosen }) => (
              <RadioGroup.Item
                key={value}
                value={value}
                ref={field.value === value ? field.ref : undefined}
                className={cn(
                  "flex h-11 items-center justify-center gap-2 rounded-md border text-xs font-bold tracking-wide transition-colors",
                  field.value === value
                    ? chosen
                    : "border-dashed text-muted-foreground hover:border-solid hover:bg-muted hover:text-foreground",
                )}
              >
                <Icon className="size-4" aria-hidden />
                {label}
                <RadioGroup.Indicator>
                  <Check className="size-4" strokeWidth={3} aria-hidden />
                </RadioGroup.Indicator>
              </RadioGroup.Item>
            ))}
          </RadioGroup.Root>
        )}
      />
    </Section>
  );
}
