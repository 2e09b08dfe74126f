import { AuthPage } from "~/auth/sign-in/auth-page";
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Sign in",
    description: "Sign in or create your Vornacle account.",
    robots: "noindex, nofollow",
  });

export default AuthPage;
