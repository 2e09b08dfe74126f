/*
 * Keeps the referral redirect out of search results, without a title.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () => pageMeta({ robots: "noindex, nofollow" });

export { JoinReferralRedirect as default } from "~/auth/referral/join-referral-redirect";
