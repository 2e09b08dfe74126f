import type { Tables } from "~/core/backend/database.gen";

/** The role among staff, which has nothing to do with the person's role on the platform. */
export type StaffRole = Tables<"staff_members">["staff_role"];

export const staffRoleOptions = [
  {
    value: "moderator",
    label: "Staff (default)",
    description:
      "Sees only the modules you explicitly grant below. Use this for every hire — support agents, content reviewers, finance staff, etc.",
  },
  {
    value: "admin",
    label: "Senior Admin",
    description:
      "Full access to every module without explicit grants. Use sparingly — only for trusted second-in-command.",
  },
  {
    value: "ceo",
    label: "Super Admin",
    description:
      "Reserved for the platform owner. Full unrestricted access. Cannot be granted from this UI — set directly in the database.",
  },
] as const satisfies { value: StaffRole; label: string; description: string }[];

export const roleLabels = Object.fromEntries(staffRoleOptions.map(({ value, label }) => [value, label])) as Record<
  StaffRole,
  string
>;

/** Whether the role may do everything, whatever rights are stored. */
export const hasFullAccess = (role: StaffRole | null): boolean => role === "admin" || role === "ceo";
