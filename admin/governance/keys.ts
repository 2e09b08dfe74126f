/** How the cached reads of these pages begin; `signals/keys.ts` says what for. */
export const governanceKeys = {
  accountManagers: ["admin-elite-users"],
  apiKeys: ["admin-public-api-keys"],
  auditCounts: ["audit-log-stats"],
  auditLog: ["audit-logs"],
  banAppeals: ["admin-appeals"],
  homeActivity: ["admin-recent-activity"],
  homeFigures: ["admin-dashboard-stats"],
  staff: ["admin-staff-members-v2"],
  staffCandidates: ["staff-candidates"],
  staffGrants: ["staff-permissions"],
  userFigures: ["admin-user-stats"],
  userPermissions: ["admin-users-permissions"],
  userRoles: ["admin-users-roles"],
  users: ["admin-users"],
} as const;
