import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Audit Log");

export { AuditLogPage as default } from "~/admin/governance/audit-log/audit-log-page";
