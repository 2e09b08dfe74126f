import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { countOf, countOnly, rowsOf } from "~/core/backend/rows";
import type { EvaluationCycle } from "./engine-summary";

/**
 * Read again every 30 seconds, and when somebody comes back to the window: an old age of the last cycle would look like
 * a standstill.
 */
const polled = { refetchInterval: 30_000, staleTime: 10_000, refetchOnWindowFocus: true };

const mostCycles = 100;

export const engineCycles = queryOptions({
  queryKey: ["engine-cycles", mostCycles],
  meta: { shows: ["evaluation_cycles"] },
  queryFn: (): Promise<EvaluationCycle[]> =>
    rowsOf(
      getBackendClient()
        .from("evaluation_cycles")
        .select("*")
        .order("started_at", { ascending: false })
        .limit(mostCycles),
    ),
  ...polled,
});

/** The alert that no prices arrive. It explains why no signal ends although the engine runs. */
export const silentFeed = queryOptions({
  queryKey: ["silent-feed"],
  meta: { shows: ["system_alerts"] },
  queryFn: () =>
    rowsOf(
      getBackendClient()
        .from("system_alerts")
        .select("id, title, description")
        .eq("error_code", "PRICE_FEED_SILENT")
        .neq("status", "resolved"),
    ),
  ...polled,
});

const failures = () => getBackendClient().from("signal_dispatch_failures");

/** Counts all of them, while the list shows only fifty. */
export const lostDispatchCount = queryOptions({
  queryKey: ["dispatch-failures-open"],
  meta: { shows: ["signal_dispatch_failures"] },
  queryFn: () => countOf(failures().select("*", countOnly).is("replayed_at", null)),
  ...polled,
});

export type LostDispatch = Pick<
  Tables<"signal_dispatch_failures">,
  "id" | "signal_id" | "destination" | "attempt_count" | "last_error" | "created_at"
>;

export const lostDispatches = queryOptions({
  queryKey: ["dispatch-failures-list"],
  meta: { shows: ["signal_dispatch_failures"] },
  queryFn: (): Promise<LostDispatch[]> =>
    rowsOf(
      failures()
        .select("id, signal_id, destination, attempt_count, last_error, created_at")
        .is("replayed_at", null)
        .order("created_at", { ascending: false })
        .limit(50),
    ),
  ...polled,
});
