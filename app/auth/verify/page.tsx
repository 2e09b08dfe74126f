import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({ title: "Verify your email", description: "Sign in or create your Vornacle account." });

export { VerifyEmailPage as default } from "~/auth/verify/verify-email-page";
