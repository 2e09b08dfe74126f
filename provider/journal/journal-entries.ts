/*
 * Reads and writes a provider's journal in the backend. Two query descriptions list the journal's
 * entries and the closed signals, both fetched in ranges by `allRows`. `createEntry` and
 * `changeEntry` each write one row and return it as stored, with a message for the user if that
 * fails.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, savedRow } from "~/core/backend/rows";
import type { TradeJournalEntry } from "~/journal/trade-journal";
import { rightNow } from "~/ui/clock";
import { journalRow, type NewJournalEntry } from "./journal-row";

const trades = () => getBackendClient().from("trade_journal");

/** The user's trades that belong to a signal, the latest entry first. Copied signals enter by themselves when they end. */
export const journalEntries = (userId: string, providerId: string) =>
  queryOptions({
    queryKey: ["provider-journal", providerId],
    meta: { shows: ["trade_journal"] },
    // `allRows` asks for one range after another, so the order has to be total. The id settles
    // ties between equal times; without it, a row could show up in two ranges or in none.
    queryFn: () =>
      allRows<TradeJournalEntry>((from, to) =>
        trades()
          .select("*")
          .eq("user_id", userId)
          .not("signal_id", "is", null)
          .order("created_at", { ascending: false })
          .order("id")
          .range(from, to),
      ),
  });

/**
 * Signals that closed without ever being activated are left out, as there was no trade to write
 * about.
 */
const readClosedSignals = (providerId: string) =>
  allRows((from, to) =>
    getBackendClient()
      .from("signals")
      .select("id, asset, direction, result, pnl_percentage, created_at")
      .eq("provider_id", providerId)
      .eq("status", "closed")
      .not("activated_at", "is", null)
      .order("created_at", { ascending: false })
      .order("id")
      .range(from, to),
  );

/**
 * Derived from the query, so a column added to or dropped from the `select` above changes this
 * type too.
 */
export type ClosedSignal = Awaited<ReturnType<typeof readClosedSignals>>[number];

/** What a provider can write a journal entry about, the newest signal first. */
export const closedSignals = (providerId: string) =>
  queryOptions({
    queryKey: ["provider-unjournaled-signals", providerId],
    meta: { shows: ["signals"] },
    queryFn: () => readClosedSignals(providerId),
    // Read at each visit, since signals close by themselves.
    refetchOnMount: "always",
  });

export type EntryChange = Pick<Tables<"trade_journal">, "id"> &
  Partial<Pick<Tables<"trade_journal">, "notes" | "lessons_learned" | "is_public">>;

/**
 * The id is split off to pick the row and isn't among the written columns. Columns missing from
 * the change keep their value.
 */
export function changeEntry({ id, ...columns }: EntryChange): Promise<TradeJournalEntry> {
  const change = { ...columns, updated_at: rightNow().toISOString() };
  return savedRow(trades().update(change).eq("id", id).select("*").maybeSingle(), "This entry can't be changed");
}

/**
 * Reads the signal before writing, because the entry stores its own copy of the prices and result,
 * and the list of closed signals doesn't carry all of them.
 */
export async function createEntry(
  userId: string,
  providerId: string,
  entry: NewJournalEntry,
): Promise<TradeJournalEntry> {
  const signal = await savedRow(
    getBackendClient()
      .from("signals")
      .select(
        "asset, direction, entry_price, fill_price, exit_price, stop_loss, take_profit_1, pnl_percentage, result, status",
      )
      .eq("id", entry.signal_id)
      .maybeSingle(),
    "This signal is gone",
  );
  const row = journalRow(signal, entry);
  const added = trades().insert({ ...row, user_id: userId, provider_id: providerId });
  return savedRow(added.select("*").maybeSingle(), "The entry was not stored").catch((error) => {
    // 23505 is PostgreSQL's code for a violated unique constraint. Other errors pass through
    // unchanged.
    throw error.code === "23505" ? new Error("This signal is in your journal already") : error;
  });
}
