import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Explore Live Signals", robots: "noindex, nofollow" });

/** Kept for a demo; there is nothing to see yet. */
function ExploreLiveSignalsPage() {
  return <h1 className="sr-only">Explore Live Signals</h1>;
}

export { ExploreLiveSignalsPage as default };
