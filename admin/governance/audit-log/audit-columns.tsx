/*
 * Describes the columns of the audit log table, each cell being built from one `AuditEntry`. The
 * same list also shapes the loading table, so both have the same heads.
 */
import { Ban, Bell, FileText, type LucideIcon, MessageSquare, Settings, Shield, UserCog } from "lucide-react";
import { Badge, type BadgeVariant } from "~/ui/badge";
import type { Column } from "~/ui/data-table";
import { dateText } from "~/ui/format/dates";
import type { AuditEntry } from "./audit-entries";

/**
 * Keyed by the stored `action_type`. An action without an entry here still gets a badge, with the
 * neutral look chosen in `ActionBadge`.
 */
const looks: Record<string, [variant: BadgeVariant, icon: LucideIcon]> = {
  ban: ["destructive", Ban],
  role_change: ["default", UserCog],
  permission_update: ["default", UserCog],
  content_moderation: ["secondary", MessageSquare],
  report_review: ["secondary", Shield],
  appeal_review: ["outline", Shield],
  announcement: ["outline", Bell],
  settings: ["outline", Settings],
};

function ActionBadge({ action }: { action: string }) {
  // `Object.hasOwn` keeps out names that each object inherits: for an action called "constructor",
  // `looks[action]` alone would give a function, and taking it apart as a pair would throw.
  const [variant, Icon] = (Object.hasOwn(looks, action) && looks[action]) || (["outline", FileText] as const);
  return (
    <Badge variant={variant} className="max-sm:text-xs max-sm:wrap-anywhere sm:whitespace-nowrap">
      <Icon aria-hidden className="size-3" />
      {action.replace("_", " ")}
    </Badge>
  );
}

export const auditColumns: Column<AuditEntry>[] = [
  {
    head: "Timestamp",
    // `dateTime` carries the full timestamp for machines, while the reader sees day and time as
    // two blocks, side by side on small screens.
    cell: ({ created_at }) => (
      <time dateTime={created_at} className="block font-mono whitespace-nowrap max-sm:flex max-sm:gap-2">
        <span className="block text-foreground">{dateText(created_at, "yyyy-MM-dd")}</span>
        <span className="block text-muted-foreground">{dateText(created_at, "HH:mm:ss")}</span>
      </time>
    ),
  },
  { head: "Administrator", cell: ({ administrator }) => administrator },
  { head: "Action Type", cell: ({ action_type }) => <ActionBadge action={action_type} /> },
  { head: "Module", cell: ({ module }) => <span className="capitalize">{module}</span>, from: "md" },
  {
    head: "Description",
    // The text is cut to one line, so the whole of it is kept in the tooltip.
    cell: ({ description }) => (
      <p title={description} className="line-clamp-1 max-w-md">
        {description}
      </p>
    ),
  },
  { head: "Target", cell: ({ target_name }) => target_name || "-", from: "lg" },
];
