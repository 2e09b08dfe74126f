import { JoinReferralRedirect } from "~/auth/referral/join-referral-redirect";
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ robots: "noindex, nofollow" });

export default JoinReferralRedirect;
