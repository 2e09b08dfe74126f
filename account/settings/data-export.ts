/*
 * Builds the file for one kind of export and returns its name, type and text, leaving the download
 * to the caller. Trades and journal entries are read page by page and go through `csvOf`, while
 * the account is a single profile written as indented JSON. When nothing is stored the result is
 * null, so callers have to test for it.
 */
import { getBackendClient } from "~/core/backend/client";
import { allRows, oneOrNone } from "~/core/backend/rows";
import { csvField } from "~/core/csv-field";
import { signalEntry } from "~/signals/signal-levels";
import { rightNow } from "~/ui/clock";
import { shortPrice } from "~/ui/format/prices";

export type ExportKind = "trades" | "journal" | "account";

type Row = Record<string, unknown>;

interface ExportedFile {
  name: string;
  type: string;
  text: string;
}

/**
 * Null has to be dealt with first: its `typeof` is "object", so it would end up as the text
 * "null". Numbers avoid `String`, which would turn 0.0000001 into "1e-7".
 */
function csvValue(value: unknown): string {
  if (value === null || value === undefined) return "";
  if (typeof value === "number") return shortPrice(value);
  if (typeof value === "string") return csvField(value);
  return typeof value === "boolean" ? String(value) : csvField(JSON.stringify(value));
}

/** A table as the backend sent it: the first row names the columns, and a record or list within a row is one cell. */
export function csvOf(rows: Row[]): string {
  // Cells are looked up by these names, so the key order of later rows doesn't matter and a value
  // they lack leaves an empty cell. Without rows the text is empty.
  const columns = Object.keys(rows[0] ?? {});
  return [columns.join(","), ...rows.map((row) => columns.map((column) => csvValue(row[column])).join(","))].join("\n");
}

async function readTrades(userId: string): Promise<Row[]> {
  // The second sort by id settles equal copy times. Without it, tied rows could change places
  // between two pages, and one might be missed or read twice.
  const copies = await allRows((from, to) =>
    getBackendClient()
      .from("copied_signals")
      .select("*, signals(*)")
      .eq("user_id", userId)
      .order("copied_at", { ascending: false })
      .order("id")
      .range(from, to),
  );
  // `entry_price` stands after the spread so that the value from `signalEntry` replaces the stored
  // one. The signal goes back in last, which makes it the last column.
  return copies.map(({ signals: signal, ...copy }) => ({
    ...copy,
    signals: { ...signal, entry_price: signalEntry(signal) },
  }));
}

const readJournal = (userId: string) =>
  allRows((from, to) =>
    getBackendClient()
      .from("trade_journal")
      .select("*")
      .eq("user_id", userId)
      .order("entry_date", { ascending: false })
      .order("id")
      .range(from, to),
  );

const readProfile = (userId: string) =>
  oneOrNone(getBackendClient().from("profiles").select("*").eq("user_id", userId).maybeSingle());

/** A copy of what the user has stored, or null when there is nothing. */
export async function exportedFile(kind: ExportKind, userId: string): Promise<ExportedFile | null> {
  // The first ten characters of the ISO text are the date in UTC, such as 2027-01-01.
  const today = rightNow().toISOString().slice(0, 10);
  if (kind === "account") {
    const profile = await readProfile(userId);
    const name = `account_data_${today}.json`;
    return profile && { name, type: "application/json", text: JSON.stringify(profile, null, 2) };
  }
  const rows: Row[] = await (kind === "trades" ? readTrades(userId) : readJournal(userId));
  const name = `${kind === "trades" ? "trade_history" : "trade_journal"}_${today}.csv`;
  return rows.length > 0 ? { name, type: "text/csv", text: csvOf(rows) } : null;
}
