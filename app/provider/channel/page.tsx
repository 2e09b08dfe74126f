/*
 * Gives the channel route its noindex metadata and leaves the rest to a redirect component.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ title: "Your Channel", robots: "noindex, nofollow" });

export { ProviderChannelRedirect as default } from "~/discovery/channel/provider-channel-redirect";
