/*
 * Gives the user's newest alerts with the number of unread ones, and the means to mark them as
 * read. New rows arrive through a live subscription that listens for inserts only. Changes made
 * here are therefore followed by a refresh, which makes the cached reads of the alerts table
 * stale.
 */
import { queryOptions, skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf, savedRow } from "~/core/backend/rows";
import { type Aside, useLiveQueries } from "~/core/backend/use-live-queries";
import { readsOf } from "~/core/query/reads-of";
import { useAuth } from "~/core/session/use-auth";
import { rightNow } from "~/ui/clock";

export type SignalAlert = Tables<"signal_alerts">;

/**
 * A function, so that each request starts from a builder of its own.
 */
const alerts = () => getBackendClient().from("signal_alerts");

/**
 * The limit is part of the key, so callers with different limits have separate lists.
 */
const newestAlerts = (userId: string | undefined, limit: number) =>
  queryOptions({
    queryKey: ["signal-alerts", userId, limit],
    meta: { shows: ["signal_alerts"] },
    queryFn: userId
      ? () => rowsOf(alerts().select("*").eq("user_id", userId).order("created_at", { ascending: false }).limit(limit))
      : skipToken,
    staleTime: 15_000,
  });

/**
 * One shared array for the time without data. A new `[]` on each render would look like changed
 * alerts to effects that depend on the list, as the one in `useOwnNews` does.
 */
const none: SignalAlert[] = [];

/**
 * The user's newest alerts, kept current. The read marks reject when the backend refuses them; whoever calls them
 * decides what to say.
 */
export function useSignalAlerts({ limit = 50, ...aside }: { limit?: number } & Aside = {}) {
  const userId = useAuth().user?.id;
  const queries = useQueryClient();
  // Goes by table and not by key, so lists with other limits are refreshed as well.
  const refresh = () => void queries.invalidateQueries(readsOf("signal_alerts"));
  const { enabled } = useLiveQueries(
    [newestAlerts(userId, limit).queryKey],
    userId ? `signal-alerts:${userId}` : null,
    [{ table: "signal_alerts", event: "INSERT", filter: `user_id=eq.${userId}` }],
    aside,
  );
  const { data = none, isPending, isLoading, error, refetch } = useQuery({ ...newestAlerts(userId, limit), enabled });

  // The unread count covers only the alerts that were read: with the usual limit it can't exceed
  // 50.
  return {
    alerts: data,
    unreadCount: data.filter((alert) => !alert.is_read).length,
    isPending,
    isLoading,
    error,
    refetch,
    async markRead(alertId: string): Promise<void> {
      // Marking a single alert also records when it was clicked; marking all of them leaves that
      // time alone.
      const read = { is_read: true, clicked_at: rightNow().toISOString() };
      // Asks for the id back, so that the answer tells whether a row was updated. A rejection
      // skips the refresh.
      await savedRow(
        alerts().update(read).eq("id", alertId).select("id").maybeSingle(),
        "Failed to mark alert as read",
      );
      refresh();
    },
    async markAllRead(): Promise<void> {
      // Does nothing for a guest, and doesn't reject either.
      if (!userId) return;
      // Alerts that are already read aren't written again. This reaches all of the user's unread
      // alerts, including those beyond the limit.
      await rowsOf(alerts().update({ is_read: true }).eq("user_id", userId).eq("is_read", false));
      refresh();
    },
  };
}
