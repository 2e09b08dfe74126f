import { DollarSign } from "lucide-react";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { AnswerField } from "./answer-field";
import { CheckCard } from "./check-card";
import { ChoiceCards } from "./choice-cards";
import { StepTitle } from "./step-title";
import type { StepProps } from "./wizard-data";

const prices = [
  {
    value: "free",
    title: "Free Signals",
    text: "Build your follower base and track record before monetizing.",
  },
  {
    value: "paid",
    title: "Paid Subscription",
    text: "Charge a monthly subscription for access to your signals.",
  },
];

export function MonetizationStep({
  data,
  updateData,
  errors,
}: StepProps<"subscriptionPrice" | "isFreeSignal" | "offerLaunchDiscount" | "includesCommentary">) {
  return (
    <>
      <StepTitle title="Monetization">Set your initial pricing. This can be changed anytime after approval.</StepTitle>
      <div className="flex flex-col gap-6">
        <ChoiceCards
          aria-label="Pricing"
          choices={prices}
          value={data.isFreeSignal ? "free" : "paid"}
          onChange={(price) => updateData("isFreeSignal", price === "free")}
        />
        {!data.isFreeSignal && (
          <AnswerField
            icon={DollarSign}
            label="Monthly Price (USD)"
            isRequired
            hint="Pricing can be changed anytime after approval."
            error={errors.subscriptionPrice}
          >
            {(ties) => (
              <Input
                {...ties}
                type="number"
                inputMode="decimal"
                min={1}
                max={999}
                step="any"
                placeholder="29.99"
                className={cn(formFieldStyle, "font-mono [&::-webkit-inner-spin-button]:appearance-none")}
                value={data.subscriptionPrice}
                onChange={({ target }) => updateData("subscriptionPrice", target.value)}
              />
            )}
          </AnswerField>
        )}
        <fieldset className="flex flex-col gap-2">
          <legend className="mb-2 text-xs font-medium">Optional Offerings</legend>
          <CheckCard
            title="Launch Discount"
            text="Offer early subscribers a discounted rate."
            isChecked={data.offerLaunchDiscount}
            onChange={(offers) => updateData("offerLaunchDiscount", offers)}
          />
          <CheckCard
            title="Include Commentary"
            text="Provide trade rationale and market analysis with your signals."
            isChecked={data.includesCommentary}
            onChange={(includes) => updateData("includesCommentary", includes)}
          />
        </fieldset>
      </div>
    </>
  );
}
