import { consoleMeta } from "~/admin/console-meta";
import { AuditLogPage } from "~/admin/governance/audit-log/audit-log-page";

export const meta = () => consoleMeta("Audit Log");

export default AuditLogPage;
