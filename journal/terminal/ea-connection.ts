import { useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { oneOrNone } from "~/core/backend/rows";
import { currentTime } from "~/ui/clock";

export type EaAccountSnapshot = Pick<
  Tables<"ea_account_snapshots">,
  "account_login" | "account_server" | "balance" | "equity" | "currency" | "open_positions_count" | "snapshot_at"
>;

export type EaConnectionState = "connected" | "reconnecting" | "offline";

/** What the age of the terminal's last report says; null when it has never reported. */
export function deriveEaConnectionState(
  snapshot: Pick<EaAccountSnapshot, "snapshot_at"> | null | undefined,
  now = currentTime(),
): EaConnectionState | null {
  if (!snapshot) return null;
  const age = (now - Date.parse(snapshot.snapshot_at)) / 1000;
  return age < 60 ? "connected" : age < 300 ? "reconnecting" : "offline";
}

const readLastSnapshot = (): Promise<EaAccountSnapshot | null> =>
  oneOrNone(
    getBackendClient()
      .from("ea_account_snapshots")
      .select("account_login, account_server, balance, equity, currency, open_positions_count, snapshot_at")
      .order("snapshot_at", { ascending: false })
      .limit(1)
      .maybeSingle(),
  );

/** The terminal's last report, and what it says about the connection. */
export function useEaConnectionStatus(userId: string) {
  const query = useQuery({
    queryKey: ["ea-connection-status", userId],
    meta: { shows: ["ea_account_snapshots"] },
    queryFn: readLastSnapshot,
    refetchInterval: 15_000,
    refetchOnMount: "always",
    // Users set up the terminal in another window and then come back to this page.
    refetchOnWindowFocus: "always",
    // The page is drawn after each read, even if its answer is the same: only the age of the last report shows that the
    // terminal has gone silent.
    notifyOnChangeProps: "all",
  });
  return { ...query, state: deriveEaConnectionState(query.data) };
}

export type EaConnection = ReturnType<typeof useEaConnectionStatus>;
