/*
 * Route for a provider's tutorials: noindex, nofollow metadata here, the page re-exported from
 * elsewhere.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Trading Tutorials",
    description: "Share your trading knowledge with your followers.",
    robots: "noindex, nofollow",
  });

export { ProviderTutorialsPage as default } from "~/provider/tutorials/tutorials-page";
