import { getBackendClient } from "~/core/backend/client";
import type { Json } from "~/core/backend/database.gen";
import { signInClient } from "~/core/backend/sign-in-client";

/** The usual actions. Others are given as plain text. */
export const AdminActionType = {
  ROLE_CHANGE: "role_change",
  BAN_USER: "ban",
  UNBAN_USER: "unban",
  REPORT_REVIEW: "report_review",
  APPEAL_REVIEW: "appeal_review",
  CONTENT_MODERATION: "content_moderation",
  ANNOUNCEMENT_CREATE: "announcement",
  ANNOUNCEMENT_UPDATE: "announcement",
  SETTINGS_CHANGE: "settings",
  PERMISSION_UPDATE: "permission_update",
} as const;

export const AdminModule = {
  USERS: "users",
  ROLES: "roles",
  REPORTS: "reports",
  APPEALS: "appeals",
  CONTENT: "content",
  ANNOUNCEMENTS: "announcements",
  SETTINGS: "settings",
} as const;

interface AdminAction {
  actionType: string;
  module: string;
  /** A sentence that staff read in the audit log. */
  description: string;
  targetType?: string;
  targetId?: string;
  targetName?: string;
  metadata?: { [key: string]: Json | undefined };
}

/** Adds what staff did to the audit log. Nobody waits for it, and a failure never undoes the action itself. */
export async function logAdminAction(action: AdminAction): Promise<void> {
  try {
    const { data } = await signInClient().getUser();
    const { error } = await getBackendClient().from("audit_log").insert({
      admin_id: data.user?.id,
      action_type: action.actionType,
      module: action.module,
      description: action.description,
      target_type: action.targetType,
      target_id: action.targetId,
      target_name: action.targetName,
      metadata: action.metadata,
    });
    if (error) console.error("Failed to log admin action:", error);
  } catch (error) {
    console.error("Error logging admin action:", error);
  }
}
