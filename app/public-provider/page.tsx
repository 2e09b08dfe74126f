/*
 * Route for a provider's public profile. Its metadata takes no arguments, so the title is alike
 * for every provider.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Provider Profile",
    description:
      "What this signal provider trades, how active they have been over the last six months, and what they write.",
  });

export { PublicProviderPage as default } from "~/discovery/public-provider/public-provider-page";
