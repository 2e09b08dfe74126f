/*
 * Route for browsing signals, with noindex metadata and a re-exported page.
 */
import { pageMeta } from "~/core/page-meta";
import { ExplorerOutline } from "~/signals/explorer/explorer-outline";

export const meta = () =>
  pageMeta({
    title: "Signals Explorer",
    description: "Browse and filter all live trading signals across your followed providers.",
    robots: "noindex",
  });

/**
 * React Router exposes handle through useMatches, so code outside the page can find this outline.
 */
export const handle = { outline: ExplorerOutline };

export { SignalsExplorer as default } from "~/signals/explorer/signals-explorer";
