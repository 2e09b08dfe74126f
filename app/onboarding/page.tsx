/*
 * Names the setup wizard for a new account and keeps it out of search results.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Welcome",
    description: "Finish setting up your Vornacle account in a few quick steps.",
    robots: "noindex, nofollow",
  });

export { OnboardingWizard as default } from "~/auth/onboarding/onboarding-wizard";
