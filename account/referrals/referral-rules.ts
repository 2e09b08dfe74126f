/*
 * Judges how far a referral has got and how near a list of them is to the milestone. It works only
 * on its arguments, the rows and a set of activated user ids, so the caller has to read both
 * first. The state of one row and the totals of a list rest on the same two tests and therefore
 * agree.
 */
import type { Tables } from "~/core/backend/database.gen";
import { siteOrigin } from "~/core/settings";

/** Somebody who came through the user's link. */
export type Referral = Pick<Tables<"referrals">, "id" | "referred_id" | "status" | "created_at" | "converted_at">;

export const referralLink = (code: string): string => `${siteOrigin}/join-referral?ref=${encodeURIComponent(code)}`;

const isActivated = ({ referred_id }: Referral, activated: ReadonlySet<string>): boolean =>
  referred_id !== null && activated.has(referred_id);

/**
 * Either sign is enough: a row whose status is "converted" counts through its `converted_at`.
 */
const hasSignedUp = ({ status, converted_at }: Referral): boolean => status === "completed" || Boolean(converted_at);

/**
 * Activation is asked first, so a pending referral whose user is in the set is "Activated".
 */
export const referralState = (referral: Referral, activated: ReadonlySet<string>) =>
  isActivated(referral, activated) ? "Activated" : hasSignedUp(referral) ? "Signed Up" : "Pending";

/** The number of sign-ups that makes the first milestone. */
export const milestone = 10;

export function referralProgress(referrals: Referral[], activated: ReadonlySet<string>) {
  const signedUp = referrals.filter(hasSignedUp).length;
  // Negative beyond the milestone: 12 sign-ups give -2, which reads as reached, while 120 percent
  // is cut to 100.
  const missing = milestone - signedUp;
  return {
    signedUp,
    activated: referrals.filter((referral) => isActivated(referral, activated)).length,
    percent: Math.min((signedUp / milestone) * 100, 100),
    text:
      missing <= 0
        ? "Milestone reached — your progress is locked in. Reward tiers announced soon."
        : `${missing} more ${missing === 1 ? "signup" : "signups"} to reach your first milestone. Keep sharing — your progress is being tracked.`,
  };
}
