/*
 * Asks how the applicant wants to charge, as one step of the wizard. It keeps no state: answers
 * come in as data, and each change goes out through updateData under the name of its field. The
 * choice between free and paid also decides whether the price question is there at all.
 */
import { DollarSign } from "lucide-react";
import { formFieldStyle } from "~/ui/field-style";
import { NumberTextInput } from "~/ui/form/number-input";
import { Soon } from "~/ui/soon";
import { AnswerField } from "./answer-field";
import { CheckCard } from "./check-card";
import { ChoiceCards } from "./choice-cards";
import { StepTitle } from "./step-title";
import type { StepProps } from "./wizard-data";

/**
 * These values exist only for the cards, since the data holds a boolean. The step turns true into
 * "free" and false into "paid", and compares with "free" on the way back, so a renamed value has
 * to change there too.
 */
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

/**
 * Choosing "free" hides the price field but leaves subscriptionPrice alone, so this step doesn't
 * discard a price of "29.99" when somebody switches to free and back. The price is passed on as
 * the input reports it; this step doesn't check it and only shows the error it is given.
 */
export function MonetizationStep({
  data,
  updateData,
  errors,
}: StepProps<"subscriptionPrice" | "isFreeSignal" | "offerLaunchDiscount" | "includesCommentary">) {
  return (
    <>
      <StepTitle title="Monetization">
        Set your initial pricing. This can be changed anytime after approval. Nobody can subscribe yet.
      </StepTitle>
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
              <NumberTextInput
                {...ties}
                placeholder="29.99"
                className={formFieldStyle}
                value={data.subscriptionPrice}
                onTextChange={(price) => updateData("subscriptionPrice", price)}
              />
            )}
          </AnswerField>
        )}
        <fieldset className="flex flex-col gap-2">
          <legend className="mb-2 text-xs font-medium">
            Optional Offerings <Soon className="ml-1" />
          </legend>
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
