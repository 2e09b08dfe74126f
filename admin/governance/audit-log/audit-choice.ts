/** Which entries of the audit log are shown. */
export interface AuditChoice {
  /**
   * Counts from 1: page 1 starts at row 0 of the result.
   */
  page: number;
  /**
   * "all" means no filter here and for `module`; other values are compared with the stored column.
   */
  action: string;
  module: string;
  /**
   * Only the day matters, as `auditEntries` widens it to the day's bounds. Undefined leaves that
   * end open.
   */
  from?: Date;
  to?: Date;
}

/**
 * Both the starting state and what clearing the filters goes back to.
 */
export const everything: AuditChoice = { page: 1, action: "all", module: "all" };

export const actionOptions: [value: string, label: string][] = [
  ["all", "All Actions"],
  ["role_change", "Role Change"],
  ["ban", "Ban/Unban"],
  ["content_moderation", "Content Moderation"],
  ["announcement", "Announcement"],
  ["permission_update", "Permission Update"],
  ["report_review", "Report Review"],
  ["appeal_review", "Appeal Review"],
  ["settings", "Settings Change"],
];

export const moduleOptions: [value: string, label: string][] = [
  ["all", "All Modules"],
  ["users", "Users"],
  ["roles", "Roles & Permissions"],
  ["content", "Content"],
  ["announcements", "Announcements"],
  ["reports", "Reports"],
  ["appeals", "Appeals"],
  ["settings", "Settings"],
];
