import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { countOf, countOnly, rowsOf } from "~/core/backend/rows";
import type { EvaluationCycle } from "./engine-summary";

/** The engine works on while somebody looks. Whoever comes back to the window must not read an old age as a standstill. */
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

/** Why no signal ends, though the engine runs. */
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

/** All of them, while the list ends after fifty. */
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
