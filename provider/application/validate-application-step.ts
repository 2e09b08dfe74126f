/*
 * Decides whether a step may be left and, if not, which message belongs to which field. A table
 * holds the rules by step; one function applies those of a single step, and the other goes through
 * a list of steps in order and reports the first with an error. Neither changes the answers it is
 * given. Success is an empty object for one step and `undefined` for a list.
 */
import { typedNumber, unclearNumber } from "~/ui/form/typed-number";
import { isMyfxbookUrl } from "./verify-myfxbook-account";
import type { ProviderWizardConfirmations, ProviderWizardData, StepErrors } from "./wizard-data";
import type { ProviderWizardStep, StepKey } from "./wizard-steps";

/**
 * Answers and confirmations are merged so that one kind of rule can read both. Their names must
 * not overlap, since a confirmation would replace the answer.
 */
type Answers = ProviderWizardData & ProviderWizardConfirmations;
/**
 * `fails` returns true for a wrong answer, the reverse of a validity test. It gets all answers, so
 * a rule may depend on several: a price is checked only if the signal isn't free. That rule is
 * written `!(n >= 0)` instead of `n < 0` because NaN makes both comparisons false and has to count
 * as wrong.
 */
type Rule = [field: keyof Answers, fails: (answers: Answers) => boolean, message: string];

/** The rules of each step. Of several for one field, the first that fails gives the message. */
const rules: Record<StepKey, Rule[]> = {
  identity: [
    ["displayName", ({ displayName }) => !displayName.trim(), "Provider / Brand Name is required"],
    ["email", ({ email }) => !email.trim(), "Contact email is required"],
    ["country", ({ country }) => !country, "Please select your country"],
    ["yearsExperience", ({ yearsExperience }) => !yearsExperience, "Please select your experience level"],
  ],
  profile: [["markets", ({ markets }) => markets.length === 0, "Please select at least one market"]],
  verification: [
    ["myfxbookUrl", ({ myfxbookUrl }) => !myfxbookUrl.trim(), "MyFXBook verification link is required"],
    ["myfxbookUrl", ({ myfxbookUrl }) => !isMyfxbookUrl(myfxbookUrl), "Please enter a valid MyFXBook URL"],
    [
      "myfxbookValidation",
      ({ myfxbookValidation }) => !myfxbookValidation,
      "Please verify your MyFXBook account before proceeding",
    ],
    [
      "myfxbookValidation",
      ({ myfxbookValidation }) => !myfxbookValidation?.isValid,
      "Your MyFXBook account does not meet the minimum requirements",
    ],
  ],
  strategy: [
    ["strategyType", ({ strategyType }) => !strategyType, "Please select your trading style"],
    ["maxDrawdown", ({ maxDrawdown }) => !maxDrawdown, "Please select your max historical drawdown"],
  ],
  monetization: [
    [
      "subscriptionPrice",
      ({ isFreeSignal, subscriptionPrice }) => !isFreeSignal && !subscriptionPrice,
      "Please enter a subscription price or select Free",
    ],
    [
      "subscriptionPrice",
      ({ isFreeSignal, subscriptionPrice }) => !isFreeSignal && !(Number(typedNumber(subscriptionPrice)) >= 0),
      unclearNumber,
    ],
  ],
  // These have no messages, since the main button is disabled until all three are ticked.
  review: [
    ["ownsAccount", ({ ownsAccount }) => !ownsAccount, ""],
    ["acceptsVerification", ({ acceptsVerification }) => !acceptsVerification, ""],
    ["acceptsTerms", ({ acceptsTerms }) => !acceptsTerms, ""],
  ],
};

/** Everything that is wrong on a step; a step that passes has no errors. */
export function validateApplicationStep(
  step: StepKey,
  data: ProviderWizardData,
  confirmations: ProviderWizardConfirmations,
): StepErrors {
  const answers = { ...data, ...confirmations };
  const errors: StepErrors = {};
  for (const [field, fails, message] of rules[step]) {
    // Tests for the key and not for the message, as an unticked confirmation has an empty one.
    // Once a field has failed, its later rules are skipped: a blank address keeps "is required"
    // and never gets "valid MyFXBook URL".
    if (!(field in errors) && fails(answers)) errors[field] = message;
  }
  return errors;
}

/** The first of some steps that doesn't pass, and why. */
export function firstFailure(
  steps: ProviderWizardStep[],
  data: ProviderWizardData,
  confirmations: ProviderWizardConfirmations,
): { step: ProviderWizardStep; errors: StepErrors } | undefined {
  // Counts fields instead of looking at messages, so a failure with an empty message still stops
  // the user. If the second and fourth steps fail, the second is returned.
  return steps
    .map((step) => ({ step, errors: validateApplicationStep(step.key, data, confirmations) }))
    .find(({ errors }) => Object.keys(errors).length > 0);
}
