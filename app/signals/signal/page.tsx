/*
 * Route for a single signal, with the same metadata whichever signal is opened.
 */
import { pageMeta } from "~/core/page-meta";
import { SignalOutline } from "~/signals/page/signal-outline";

export const meta = () =>
  pageMeta({
    title: "Signal Details",
    description: "Full signal details, analysis, and execution data.",
    robots: "noindex, nofollow",
  });

/**
 * Reachable through useMatches, so the outline can be found from outside the page.
 */
export const handle = { outline: SignalOutline };

export { SignalDetailPage as default } from "~/signals/page/signal-detail-page";
