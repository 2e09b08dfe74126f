/*
 * Reads a user's whole journal page by page and sorts its trades by status and origin. The query
 * and the predicates share one row type, which comes from the database schema.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows } from "~/core/backend/rows";

export type TradeJournalEntry = Tables<"trade_journal">;

/**
 * Not opposites: a trade with some other status is neither closed nor open.
 */
export const isClosed = ({ status }: TradeJournalEntry): boolean => status === "closed";
export const isOpen = ({ status }: TradeJournalEntry): boolean => status === "open";

/** Closed, and taken after a signal. */
export const followedSignal = (trade: TradeJournalEntry): boolean => isClosed(trade) && trade.signal_id !== null;

/**
 * A provider without a signal isn't enough, nor is a trade that is still open.
 */
export const followedProvider = (trade: TradeJournalEntry): boolean =>
  followedSignal(trade) && trade.provider_id !== null;

const readTrades = (userId: string) =>
  allRows<TradeJournalEntry>((from, to) => {
    // Many trades can share an entry date. The id settles their order, without which a trade could
    // turn up on two pages or on none.
    const trades = getBackendClient().from("trade_journal").select("*").eq("user_id", userId);
    return trades.order("entry_date", { ascending: false }).order("id").range(from, to);
  });

/** Every trade in the user's journal, the latest entry first: one read for the journal and its analytics. */
export const tradeJournal = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["trade-journal", userId],
    meta: { shows: ["trade_journal"] },
    queryFn: userId ? () => readTrades(userId) : skipToken,
  });
