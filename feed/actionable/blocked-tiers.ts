/** A provider in one of these, by tier or by standing, isn't trusted with anybody's money for now. */
export const blockedTiers = ["under_review", "hard_blocked", "suspended"];
