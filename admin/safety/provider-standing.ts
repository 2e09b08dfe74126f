import { asWords } from "~/ui/format/capitalized";
import type { StatusLooks } from "~/ui/status-badge";

/** A provider without a stored standing is in good standing. */
export const standingText = (status: string | null): string => asWords(status || "good_standing");

/** How the platform treats a provider, by `standingText`. */
export const standingLooks: StatusLooks = {
  active: ["active", "success"],
  "under review": ["under review", "forex"],
  "visibility restricted": ["visibility restricted", "warning"],
  demoted: ["demoted", "high"],
  suspended: ["suspended", "destructive"],
};
