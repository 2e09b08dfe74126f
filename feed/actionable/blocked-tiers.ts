/** Tiers and standings of providers whom nobody should trust with their money for now. */
export const blockedTiers = ["under_review", "hard_blocked", "suspended"];
