import { ResetPasswordPage } from "~/auth/reset-password/reset-password-page";
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Reset Password",
    description: "Set a new password for your Vornacle account.",
    robots: "noindex, nofollow",
  });

export default ResetPasswordPage;
