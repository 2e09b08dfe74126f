/*
 * Renders the questions about who the provider is: a public alias, a contact email, a country and
 * the years of trading. The component holds no state: values come in through `data`, and each edit
 * goes out through `updateData` under its field's name, so a control changes only once the parent
 * passes the new value back. AnswerField calls its child function with `ties`, which are spread on
 * the control first, so a prop written after them wins on a clash.
 */
import { CalendarClock, Globe, Mail, UserRound } from "lucide-react";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { AnswerField } from "./answer-field";
import { ChoiceAnswer } from "./choice-answer";
import { CountryPicker } from "./country-picker";
import { StepTitle } from "./step-title";
import type { StepProps } from "./wizard-data";

/**
 * The keys are the stored answers and the labels are only shown. The row for staff adds the unit
 * to the key, so "3-5" is sent as "Experience: 3-5 years". Renaming a key leaves an answer kept
 * earlier without a matching choice.
 */
const experience = { "1-2": "1-2 years", "3-5": "3-5 years", "5-10": "5-10 years", "10+": "10+ years" };

export function ProviderIdentityStep({
  data,
  updateData,
  errors,
}: StepProps<"displayName" | "email" | "country" | "yearsExperience">) {
  // Text is passed on exactly as typed, spaces included. Trimming happens later, in the step's
  // rules and in the new row: " Ana " passes and is sent as "Ana", while a name of spaces alone
  // counts as missing.
  return (
    <>
      <StepTitle title="Provider Identity">
        This information appears on your public provider profile. Your email and country don't.
      </StepTitle>
      <div className="flex flex-col gap-6">
        <AnswerField
          icon={UserRound}
          label="Provider / Brand Name"
          isRequired
          hint="Your real name is never shown publicly. Choose a professional trading alias."
          error={errors.displayName}
        >
          {(ties) => (
            <Input
              {...ties}
              maxLength={30}
              placeholder="e.g., AlphaEdge or FX_Momentum"
              className={formFieldStyle}
              value={data.displayName}
              onChange={({ target }) => updateData("displayName", target.value)}
            />
          )}
        </AnswerField>
        <AnswerField
          icon={Mail}
          label="Contact Email"
          isRequired
          hint="For application updates and payout notifications only. Never shared publicly. For now, both go to your account's address, and our reviewers use this one."
          error={errors.email}
        >
          {(ties) => (
            <Input
              {...ties}
              type="email"
              autoComplete="email"
              placeholder="you@example.com"
              className={formFieldStyle}
              value={data.email}
              onChange={({ target }) => updateData("email", target.value)}
            />
          )}
        </AnswerField>
        <AnswerField icon={Globe} label="Country" isRequired error={errors.country}>
          {(ties) => (
            <CountryPicker {...ties} value={data.country} onChange={(country) => updateData("country", country)} />
          )}
        </AnswerField>
        <ChoiceAnswer
          icon={CalendarClock}
          label="Years Trading Live Capital"
          isRequired
          hint="Demo-only experience does not count toward this requirement."
          error={errors.yearsExperience}
          choices={experience}
          placeholder="Select experience level"
          value={data.yearsExperience}
          onChange={(years) => updateData("yearsExperience", years)}
        />
      </div>
    </>
  );
}
