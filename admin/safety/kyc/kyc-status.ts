/*
 * Gives the label and the badge look for each status.
 */
import type { StatusLooks } from "~/ui/status-badge";

export const kycLooks: StatusLooks = {
  not_started: ["Not Started", "muted"],
  pending: ["Pending", "medium"],
  approved: ["Approved", "success"],
  rejected: ["Rejected", "destructive"],
};
