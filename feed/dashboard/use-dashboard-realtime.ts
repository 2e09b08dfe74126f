import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import type { Table } from "~/core/backend/database.gen";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { readsOf } from "~/core/query/reads-of";
import { useAuth } from "~/core/session/use-auth";

/** Tables of which the user's own rows matter. */
const own: Table[] = ["trade_journal", "copied_signals", "provider_followers", "price_alerts"];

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

  // Read again when their page opens: what the dashboard itself shows has channels and a rhythm of its own.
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
