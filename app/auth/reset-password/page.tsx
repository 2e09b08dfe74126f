import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Reset Password",
    description: "Set a new password for your Vornacle account.",
    robots: "noindex, nofollow",
  });

export { ResetPasswordPage as default } from "~/auth/reset-password/reset-password-page";
