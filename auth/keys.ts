/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const accountKeys = {
  followCounts: ["user-profile-stats"],
  onboardingCompleted: ["onboarding-completed"],
  profile: ["user-profile"],
} as const;
