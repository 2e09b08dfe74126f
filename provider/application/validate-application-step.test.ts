/*
 * Pins down the messages of the steps and which step is found first. Each table case lays a few
 * answers over blank ones and compares the whole result, so an unexpected extra message fails it
 * as well. The confirmations are all unticked there, yet no case reports them, because only the
 * rules of the named step run.
 */
import { expect, it } from "vitest";
import { unclearNumber } from "~/ui/form/typed-number";
import { firstFailure, validateApplicationStep } from "./validate-application-step";
import { blankData, noConfirmations, type ProviderWizardData } from "./wizard-data";
import { type StepKey, stepAt, wizardSteps } from "./wizard-steps";

/**
 * `isValid` is left for each case to add. `as const` keeps the tier from widening to `string`,
 * which the answers' type would refuse.
 */
const verdict = { tier: "silver" as const, notes: [] };
const profile = "HTTP://myfxbook.com/members/ana";
const url = "Please enter a valid MyFXBook URL";
const unchecked = "Please verify your MyFXBook account before proceeding";
const failed = "Your MyFXBook account does not meet the minimum requirements";

it.each<[StepKey, Partial<ProviderWizardData>, object]>([
  [
    "identity",
    { displayName: " ", email: "" },
    {
      displayName: "Provider / Brand Name is required",
      email: "Contact email is required",
      country: "Please select your country",
      yearsExperience: "Please select your experience level",
    },
  ],
  ["verification", {}, { myfxbookUrl: "MyFXBook verification link is required", myfxbookValidation: unchecked }],
  ["verification", { myfxbookUrl: "https://myfxbook.com" }, { myfxbookUrl: url, myfxbookValidation: unchecked }],
  [
    "verification",
    { myfxbookUrl: "https://other.test/myfxbook.com/" },
    { myfxbookUrl: url, myfxbookValidation: unchecked },
  ],
  [
    "verification",
    { myfxbookUrl: profile, myfxbookValidation: { ...verdict, isValid: false } },
    { myfxbookValidation: failed },
  ],
  ["verification", { myfxbookUrl: ` ${profile} `, myfxbookValidation: { ...verdict, isValid: true } }, {}],
  ["monetization", {}, { subscriptionPrice: "Please enter a subscription price or select Free" }],
  ["monetization", { subscriptionPrice: "1,250" }, { subscriptionPrice: unclearNumber }],
  ["monetization", { subscriptionPrice: "-5" }, { subscriptionPrice: unclearNumber }],
  ["monetization", { subscriptionPrice: "29.99" }, {}],
  ["monetization", { isFreeSignal: true }, {}],
])("finds on the %s step with %j: %j", (step, answers, errors) =>
  expect(validateApplicationStep(step, { ...blankData("ana@vornacle.test"), ...answers }, noConfirmations)).toEqual(
    errors,
  ),
);

it("leads from a place kept from a longer list to the step that was never filled in", () => {
  const steps = wizardSteps(false);
  expect(stepAt(steps, 6)).toMatchObject({ id: 5, key: "review" });
  // Only the identity answers are filled in. The markets are still empty, so the profile step is
  // reported although every confirmation is ticked.
  const answers = { ...blankData("ana@vornacle.test"), displayName: "Ana", country: "Peru", yearsExperience: "3-5" };
  const confirmed = { ownsAccount: true, acceptsVerification: true, acceptsTerms: true };
  expect(firstFailure(steps, answers, confirmed)?.step.key).toBe("profile");
});
