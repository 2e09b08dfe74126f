/*
 * Route for referrals: noindex, nofollow metadata here, the page re-exported from the account
 * code.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "My Referrals",
    description: "Invite traders to Vornacle and see who has joined through your link.",
    robots: "noindex, nofollow",
  });

export { ReferralsPage as default } from "~/account/referrals/referrals-page";
