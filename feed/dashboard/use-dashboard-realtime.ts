import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { useAuth } from "~/core/session/use-auth";
import { journalKeys } from "~/journal/keys";
import { signalKeys } from "~/signals/keys";

/** What other pages have read from a table, and read again when they open after a change. */
const staleAfter = (userId: string | undefined): Record<string, QueryKey[]> => ({
  trade_journal: [["dashboard-trades", userId]],
  copied_signals: [["dashboard-signal-copies", userId]],
  provider_followers: [["dashboard-follows", userId]],
  price_alerts: [["dashboard-alerts", userId]],
  signals: [
    signalKeys.signals,
    ["live-signals"],
    signalKeys.own,
    signalKeys.saved,
    journalKeys.activePositions,
    ["recent-signals-discover"],
  ],
});

/** Tells the other pages what has changed while the dashboard was open. */
export function useDashboardRealtime() {
  const userId = useAuth().user?.id;
  const queries = useQueryClient();
  const isVisible = useRef(true);
  const [isConnected, setConnected] = useState(true);

  useEffect(() => {
    const follow = () => {
      isVisible.current = document.visibilityState === "visible";
    };
    document.addEventListener("visibilitychange", follow);
    return () => document.removeEventListener("visibilitychange", follow);
  }, []);

  const stale = staleAfter(userId);
  const markStale = (keys: QueryKey[] = []) => {
    for (const queryKey of keys) void queries.invalidateQueries({ queryKey });
  };
  useLiveRows(
    userId ? "dashboard-combined-realtime" : null,
    Object.keys(stale).map((table) => (table === "signals" ? { table } : { table, filter: `user_id=eq.${userId}` })),
    {
      onChange: ({ table }) => {
        if (isVisible.current) markStale(stale[table]);
      },
      onSubscribed: () => markStale(Object.values(stale).flat()),
      onStatus: (status) => setConnected(status === "SUBSCRIBED"),
    },
  );
  return { isConnected };
}
