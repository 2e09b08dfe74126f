/** How the cached reads of these pages begin; `signals/keys.ts` says what for. */
export const governanceKeys = {
  accountManagers: ["admin-elite-users"],
  apiKeys: ["admin-public-api-keys"],
  auditCounts: ["audit-log-stats"],
  auditLog: ["audit-logs"],
  staff: ["admin-staff-members-v2"],
  staffCandidates: ["staff-candidates"],
  staffGrants: ["staff-permissions"],
} as const;
