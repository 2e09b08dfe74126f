import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Sign in",
    description: "Sign in or create your Vornacle account.",
    robots: "noindex, nofollow",
  });

export { AuthPage as default } from "~/auth/sign-in/auth-page";
