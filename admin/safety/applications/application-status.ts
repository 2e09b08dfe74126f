import { CircleAlert, CircleCheck, CircleX, Clock } from "lucide-react";
import type { StatusLooks } from "~/ui/status-badge";

export type ApplicationStatus = "pending" | "approved" | "rejected" | "more_info";

/** In a list, where there is little room. */
export const applicationLooks = {
  pending: ["Pending", "warning", Clock],
  approved: ["Approved", "success", CircleCheck],
  rejected: ["Rejected", "high", CircleX],
  more_info: ["More Info", "forex", CircleAlert],
} satisfies StatusLooks;

export const applicationLooksInFull = {
  ...applicationLooks,
  more_info: ["More Info Requested", "forex", CircleAlert],
} satisfies StatusLooks;

const isKnown = (status: string): status is ApplicationStatus => Object.hasOwn(applicationLooks, status);

/** What isn't known here waits for somebody to look at it. */
export const applicationStatus = (status: string): ApplicationStatus => (isKnown(status) ? status : "pending");
