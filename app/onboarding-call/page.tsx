/*
 * Names the booking page for the onboarding call, which is a page apart from the onboarding wizard
 * itself.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Book Onboarding Call",
    description:
      "Book your 1:1 Elite onboarding call with the Vornacle team — provider selection, risk setup, API walkthrough.",
    robots: "noindex, nofollow",
  });

export { OnboardingCallPage as default } from "~/account/onboarding-call/onboarding-call-page";
