import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Verify" });

export default function VerifyPage() {
  return <h1>Verify</h1>;
}
