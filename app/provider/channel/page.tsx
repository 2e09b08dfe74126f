import { pageMeta } from "~/core/page-meta";
import { ProviderChannelRedirect } from "~/discovery/channel/provider-channel-redirect";

export const meta = () => pageMeta({ title: "Your Channel", robots: "noindex, nofollow" });

export default ProviderChannelRedirect;
