import { CircleAlert, CircleCheck, CircleX, Clock } from "lucide-react";
import type { StatusLooks } from "~/ui/status-badge";

export type ApplicationStatus = "pending" | "approved" | "rejected" | "more_info";

/** The looks of each status in a list, with short words. */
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

/** An unknown status counts as pending, so that somebody looks at it. */
export const applicationStatus = (status: string): ApplicationStatus => (isKnown(status) ? status : "pending");
