/*
 * Gives each module that staff can be granted a label and a description, and turns them into a
 * list. The keys come from the database's types, so the two can't drift apart unnoticed.
 */
import type { StaffModule } from "~/core/backend/database.gen";

export type StaffModuleKey = StaffModule;

/**
 * `Record` demands an entry for every key, so a new module doesn't compile until it is described
 * here. The order of entries is the order of the catalog, because `Object.entries` keeps it for
 * keys like these.
 */
const words: Record<StaffModuleKey, [label: string, description: string]> = {
  dashboard: ["Dashboard", "Admin overview metrics"],
  analytics: ["Analytics", "Platform analytics + reports"],
  users: ["Users", "View, ban, suspend platform users"],
  roles: ["Roles", "Assign user roles"],
  applications: ["Applications", "Provider applications"],
  kyc: ["KYC", "KYC submissions + verification"],
  content: ["Content", "Forum + feed content management"],
  moderation: ["Moderation", "Moderation queue + actions"],
  appeals: ["Appeals", "Ban + content appeals"],
  announcements: ["Announcements", "Platform-wide announcements"],
  payments: ["Payments", "Payment processing + history"],
  transactions: ["Transactions", "Transaction monitoring"],
  payouts: ["Payouts", "Provider payout requests"],
  campaigns: ["Campaigns", "Marketing campaigns + A/B tests"],
  live_chat: ["Live Chat", "Live chat moderation"],
  reports: ["Reports", "User-submitted reports"],
  audit: ["Audit Log", "View all admin actions"],
  settings: ["Settings", "Platform-wide settings"],
};

/** What a limited member of staff can be granted, in the order in which grants are listed. */
export const staffModuleCatalog = Object.entries(words).map(([module, [label, description]]) => ({
  module: module as StaffModuleKey,
  label,
  description,
}));
