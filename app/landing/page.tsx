import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({});

export default function LandingPage() {
  return <h1>Vornacle</h1>;
}
