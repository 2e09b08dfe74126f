import type { StatusLooks } from "~/ui/status-badge";

export const kycLooks: StatusLooks = {
  not_started: ["Not Started", "muted"],
  pending: ["Pending", "medium"],
  approved: ["Approved", "success"],
  rejected: ["Rejected", "destructive"],
};

/** A day of the calendar, the same in every time zone. */
export const calendarDay = (date: string): Date => new Date(`${date}T00:00`);
