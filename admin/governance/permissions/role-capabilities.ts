/*
 * A fixed table of capabilities with the texts and icon to show for each and the roles that have
 * it. It is plain data, with no function that checks a role.
 */
import { BarChart3, FileText, type LucideIcon, Radio, ShieldCheck, UserCog } from "lucide-react";
import type { UserRole } from "~/core/session/roles";

interface Capability {
  key: string;
  label: string;
  description: string;
  icon: LucideIcon;
  /**
   * Roles are listed in full, as none inherits from another here: admin is named in each entry,
   * and moderator has view_analytics and moderate_content but not create_signals. A role that is
   * missing from a list counts as not having the capability.
   */
  roles: UserRole[];
}

/** What a role may do, for staff to read. It grants nothing. */
export const roleCapabilities: Capability[] = [
  {
    key: "create_signals",
    label: "Create Signals",
    description: "Allows user to create and publish new trading signals.",
    icon: Radio,
    roles: ["admin", "provider"],
  },
  {
    key: "view_analytics",
    label: "View Analytics",
    description: "Grants access to detailed performance analytics.",
    icon: BarChart3,
    roles: ["admin", "provider", "moderator"],
  },
  {
    key: "manage_users",
    label: "Manage Users",
    description: "Enables user to add, remove, or edit other users.",
    icon: UserCog,
    roles: ["admin"],
  },
  {
    key: "access_financial",
    label: "Access Financial Reports",
    description: "Allows viewing of sensitive financial data.",
    icon: FileText,
    roles: ["admin"],
  },
  {
    key: "moderate_content",
    label: "Moderate Content",
    description: "Can review and manage user-generated content.",
    icon: ShieldCheck,
    roles: ["admin", "moderator"],
  },
];
