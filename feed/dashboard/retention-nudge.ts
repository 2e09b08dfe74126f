/*
 * Picks at most one reminder for a signed-in user and hands the choice to writeDailyNotice as a
 * function. An ended signal without a journal entry goes first; otherwise the age of the newest
 * signal decides. Both checks share one read of the user's ten newest signals.
 */
import type { User } from "@supabase/supabase-js";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, rowsOf } from "~/core/backend/rows";
import { currentTime } from "~/ui/clock";
import { type Notice, writeDailyNotice } from "./daily-notice";

const twoDays = 172_800_000;
const ended = ["closed", "won", "lost"];

async function newestOwnSignals(userId: string) {
  const provider = getBackendClient()
    .from("providers")
    .select("signals (id, status, created_at)")
    .eq("user_id", userId);
  const newest = provider.order("created_at", { referencedTable: "signals", ascending: false });
  // Without a provider row the list is empty, and dueNotice then finds nothing to remind of.
  return (await oneOrNone(newest.limit(10, { referencedTable: "signals" }).maybeSingle()))?.signals ?? [];
}

async function isJournaled(userId: string, signalId: string): Promise<boolean> {
  const trades = getBackendClient().from("trade_journal").select("id").eq("user_id", userId);
  return (await rowsOf(trades.eq("signal_id", signalId).limit(1))).length > 0;
}

async function dueNotice(userId: string): Promise<Notice | null> {
  const signals = await newestOwnSignals(userId);
  // The list runs from the newest creation to the oldest, so this is the ended signal created
  // last. Older ones aren't checked for a journal entry.
  const closed = signals.find(({ status }) => ended.includes(status));
  if (closed && !(await isJournaled(userId, closed.id))) {
    return {
      title: "Review your last trade",
      message: "Your last signal closed. Journal the outcome to track your execution quality.",
      link: `/signals/${closed.id}`,
    };
  }
  const [newest] = signals;
  // Nobody is reminded before their first signal. An age of exactly 172,800,000 ms still counts as
  // recent.
  if (!newest || currentTime() - Date.parse(newest.created_at) <= twoDays) return null;
  return {
    title: "You missed your trading plan today",
    message: "Consistency builds edge. Create a signal to stay on track.",
    link: "/signals",
  };
}

/** Reminds somebody who publishes of a trade without a review, or of two days without a signal. */
export async function checkRetentionNudge(user: Pick<User, "id"> | null): Promise<void> {
  if (user) await writeDailyNotice(user.id, "retention", () => dueNotice(user.id));
}
