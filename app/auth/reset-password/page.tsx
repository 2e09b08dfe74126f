import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Reset" });

export default function ResetPasswordPage() {
  return <h1>Reset</h1>;
}
