/*
 * Queries the referral programs and pairs each type of reward with the label shown for it.
 */
import { newestRows } from "~/admin/newest-rows";
import type { Tables } from "~/core/backend/database.gen";

export type ReferralProgram = Tables<"referral_programs">;

export const referralPrograms = newestRows("referral_programs", ["referral-programs"]);

/**
 * The details dialog has its own formatting for these same keys, so a new type needs an entry
 * there as well.
 */
export const rewardTypes = { credits: "Credits", percentage: "Percentage Off", fixed: "Fixed Amount" };
