/*
 * Turns audit entries into rows of text for the CSV export, in which the cells of an entry must
 * keep the order of the header.
 */
import { dateText } from "~/ui/format/dates";
import type { AuditEntry } from "./audit-entries";

/**
 * An empty list still gives the header line, and an entry without a target an empty last cell.
 */
export const auditLines = (entries: AuditEntry[]): string[][] => [
  ["Timestamp", "Administrator", "Action Type", "Module", "Description", "Target"],
  ...entries.map((entry) => [
    dateText(entry.created_at, "yyyy-MM-dd HH:mm:ss"),
    entry.administrator,
    entry.action_type,
    entry.module,
    entry.description,
    entry.target_name ?? "",
  ]),
];
