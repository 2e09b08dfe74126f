import type { Filling } from "./filling";
import { nameOf, user } from "./people";
import { idOf, sampleIds } from "./sample-ids";

const { admin, seniorAdmin, kycViewer, formerStaff } = sampleIds.users;

const deeds: [who: string, daysAgo: number, action: string, module: string, text: string, target?: string][] = [
  [admin, 0.1, "update", "settings", "Changed the payout threshold from 20 to 10 dollars"],
  [seniorAdmin, 0.6, "approve", "payouts", "Approved a payout of 120 dollars", "provider"],
  [seniorAdmin, 1.2, "ban", "users", "Banned for promising returns in direct messages", "petrov"],
  [admin, 2, "view", "audit", "Exported the audit log of last month"],
  [seniorAdmin, 4, "reject", "applications", "Rejected a provider application", "mbeki"],
  [seniorAdmin, 6, "request_info", "applications", "Asked an applicant for a newer statement", "nakamura"],
  [admin, 9, "approve", "kyc", "Approved an identity check", "kessler"],
  [admin, 14, "create", "announcements", "Published the announcement about the journal"],
  [admin, 38, "deactivate", "roles", "Ended the access of a staff member", "former-staff"],
  [admin, 120, "create", "roles", "Hired a staff member for identity checks", "kyc-viewer"],
];

export async function addStaff({ ago, insert }: Filling) {
  const member = (user_id: string, staff_role: string, job_title: string, department: string, days: number) => ({
    id: idOf(`staff/${user_id}`),
    user_id,
    staff_role,
    job_title,
    department,
    is_active: user_id !== formerStaff,
    hired_at: ago(days),
  });
  await insert("staff_members", [
    member(seniorAdmin, "admin", "Head of Operations", "Operations", 250),
    member(kycViewer, "moderator", "Identity Analyst", "Compliance", 118),
    member(formerStaff, "moderator", "Support Agent", "Support", 240),
  ]);
  await insert("staff_permissions", [
    { staff_id: idOf(`staff/${kycViewer}`), module: "kyc", can_view: true },
    { staff_id: idOf(`staff/${formerStaff}`), module: "live_chat", can_view: true, can_edit: true },
  ]);
  await insert(
    "audit_log",
    deeds.map(([admin_id, days, action_type, module, description, target]) => ({
      admin_id,
      action_type,
      module,
      description,
      target_type: target && "user",
      target_id: target && user(target),
      target_name: target && nameOf(user(target)),
      created_at: ago(days),
    })),
  );
}
