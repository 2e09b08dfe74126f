/*
 * Names the page that ranks followed providers for one user, and keeps it out of search results.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Provider & Signal Fit",
    description:
      "Ranks the signal providers you follow by how well their signals have actually worked for your trading style.",
    robots: "noindex, nofollow",
  });

export { ProviderFitPage as default } from "~/journal/provider-fit/provider-fit-page";
