import { OnboardingCallPage } from "~/account/onboarding-call/onboarding-call-page";
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Book Onboarding Call",
    description:
      "Book your 1:1 Elite onboarding call with the Vornacle team — provider selection, risk setup, API walkthrough.",
    robots: "noindex, nofollow",
  });

export default OnboardingCallPage;
