/*
 * Builds the query for what a provider should attend to. Three reads of signals and a count of new
 * followers run at the same time; one that fails gives an empty finding and leaves its fault in a
 * shared list. attentionItems then turns the four findings into items, and the list of faults is
 * looked at only when no item came out.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { countOf, rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { attentionItems } from "./attention-items";
import { fresh, newFollowers } from "./home-reads";

const hour = 3_600_000;

async function readAttention(providerId: string) {
  // One instant serves both the 48-hour limit and the follower count, so the two can't drift
  // apart.
  const now = rightNow();
  // Starts a new query on each call, to which each read adds its own order and limit.
  const signals = (status: "pending" | "active" | "closed") =>
    getBackendClient().from("signals").select("asset, result").eq("provider_id", providerId).eq("status", status);

  const faults: unknown[] = [];
  /** Gives `nothing` for a read that fails, so that the others' findings are still shown. */
  const or = <Found>(nothing: Found, read: Promise<Found>) =>
    read.catch((fault) => {
      // Faults are kept in the order in which reads fail, so faults[0] is the earliest failure,
      // whichever read it came from.
      faults.push(fault);
      return nothing;
    });

  const [pending, stale, gained, closed] = await Promise.all([
    or([], rowsOf(signals("pending").order("created_at", { ascending: false }).limit(10))),
    or(
      [],
      rowsOf(
        signals("active")
          .lt("activated_at", new Date(now.getTime() - 48 * hour).toISOString())
          .order("activated_at")
          .limit(10),
      ),
    ),
    or(0, countOf(newFollowers(providerId, now))),
    or([], rowsOf(signals("closed").order("closed_at", { ascending: false, nullsFirst: false }).limit(5))),
  ]);
  const items = attentionItems({ pending, stale, newFollowers: gained, closed });
  // If nothing was found and a read has failed, the failure is shown, and not that all is well.
  if (items.length === 0 && faults.length > 0) throw faults[0];
  return items;
}

export const providerAttention = (providerId: string) =>
  queryOptions({
    ...fresh,
    queryKey: ["provider-attention", providerId],
    meta: { shows: ["signals", "provider_followers"] },
    queryFn: () => readAttention(providerId),
  });
