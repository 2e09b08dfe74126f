import { pageMeta } from "~/core/page-meta";
import { SignalsExplorer } from "~/signals/explorer/signals-explorer";

export const meta = () =>
  pageMeta({
    title: "Signals Explorer",
    description: "Browse and filter all live trading signals across your followed providers.",
    robots: "noindex",
  });

export default SignalsExplorer;
