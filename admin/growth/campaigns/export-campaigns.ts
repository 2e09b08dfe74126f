/*
 * Turns the given campaigns into a CSV download and confirms it with a message; an empty list does
 * neither.
 */
import { downloadCsv } from "~/core/download-csv";
import { say } from "~/core/say";
import { rightNow } from "~/ui/clock";
import type { Campaign } from "./campaigns";

/** Exports all given campaigns with all their columns, whatever the page shows of them. */
export function exportCampaignsCsv(campaigns: Campaign[]): void {
  if (campaigns.length === 0) return;
  // The order must match the header row below. Null becomes an empty cell, so unknown uses stay
  // distinct from "0".
  const lines = campaigns.map(({ id, name, type, status, start_date, end_date, current_uses }) => [
    id,
    name,
    type,
    status,
    start_date ?? "",
    end_date ?? "",
    String(current_uses ?? ""),
  ]);
  downloadCsv(
    `campaigns-${rightNow().toISOString().slice(0, 10)}.csv`,
    [["ID", "Name", "Type", "Status", "Start Date", "End Date", "Uses"], ...lines],
    ["Name"],
  );
  say("success", "Campaigns exported");
}
