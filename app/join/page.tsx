/*
 * Names the page that a referral link opens, and keeps it unindexed.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({ title: "Join Vornacle", description: "Join Vornacle via a referral link.", robots: "noindex, nofollow" });

export { JoinReferralPage as default } from "~/auth/referral/join-referral-page";
