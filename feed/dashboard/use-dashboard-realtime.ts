import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import type { Table } from "~/core/backend/database.gen";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { readsOf } from "~/core/query/reads-of";
import { useAuth } from "~/core/session/use-auth";

/** Tables of which only the user's own rows are followed. */
const own: Table[] = ["trade_journal", "copied_signals", "provider_followers", "price_alerts"];

/** Marks what other pages show as stale when it changes while the dashboard is open. */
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

  // Stale reads are repeated when their page opens, and not now: what the dashboard itself shows is kept current
  // elsewhere.
  const markStale = (...tables: Table[]) =>
    void queries.invalidateQueries({ ...readsOf(...tables), refetchType: "none" });
  useLiveRows(
    userId ? "dashboard-combined-realtime" : null,
    [{ table: "signals" }, ...own.map((table) => ({ table, filter: `user_id=eq.${userId}` }))],
    {
      onChange: ({ table }) => {
        if (isVisible.current) markStale(table);
      },
      onSubscribed: () => markStale("signals", ...own),
      onStatus: (status) => setConnected(status === "SUBSCRIBED"),
    },
  );
  return { isConnected };
}
