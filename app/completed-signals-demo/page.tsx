import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Completed Signals", robots: "noindex, nofollow" });

/** Kept for a demo; there is nothing to see yet. */
function CompletedSignalsPage() {
  return <h1 className="sr-only">Completed Signals</h1>;
}

export { CompletedSignalsPage as default };
