import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Sign in" });

export default function AuthPage() {
  return <h1>Sign in</h1>;
}
