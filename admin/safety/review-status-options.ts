/** What a list of reviewed things can be narrowed to. */
export const reviewStatusOptions: [string, string][] = [
  ["all", "All Status"],
  ["pending", "Pending"],
  ["approved", "Approved"],
  ["rejected", "Rejected"],
];
