/** What a limited member of staff can be granted, in the order in which grants are listed. */
export const staffModuleCatalog = [
  { module: "dashboard", label: "Dashboard", description: "Admin overview metrics" },
  { module: "analytics", label: "Analytics", description: "Platform analytics + reports" },
  { module: "users", label: "Users", description: "View, ban, suspend platform users" },
  { module: "roles", label: "Roles", description: "Assign user roles" },
  { module: "applications", label: "Applications", description: "Provider applications" },
  { module: "kyc", label: "KYC", description: "KYC submissions + verification" },
  { module: "content", label: "Content", description: "Forum + feed content management" },
  { module: "moderation", label: "Moderation", description: "Moderation queue + actions" },
  { module: "appeals", label: "Appeals", description: "Ban + content appeals" },
  { module: "announcements", label: "Announcements", description: "Platform-wide announcements" },
  { module: "payments", label: "Payments", description: "Payment processing + history" },
  { module: "transactions", label: "Transactions", description: "Transaction monitoring" },
  { module: "payouts", label: "Payouts", description: "Provider payout requests" },
  { module: "campaigns", label: "Campaigns", description: "Marketing campaigns + A/B tests" },
  { module: "live_chat", label: "Live Chat", description: "Live chat moderation" },
  { module: "reports", label: "Reports", description: "User-submitted reports" },
  { module: "audit", label: "Audit Log", description: "View all admin actions" },
  { module: "settings", label: "Settings", description: "Platform-wide settings" },
] as const;

export type StaffModuleKey = (typeof staffModuleCatalog)[number]["module"];
