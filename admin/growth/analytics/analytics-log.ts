import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

export type SystemAnalyticsEvent = Tables<"system_analytics">;

export type AnalyticsTimeRange = "1h" | "24h" | "7d" | "30d";

const hour = 3_600_000;

const rangeStart: Record<AnalyticsTimeRange, (now: Date) => Date> = {
  "1h": (now) => new Date(now.getTime() - hour),
  "24h": (now) => new Date(now.getTime() - 24 * hour),
  "7d": (now) => subDays(now, 7),
  "30d": (now) => subDays(now, 30),
};

export interface LogChoice {
  /** "all" or one of them. */
  type: string;
  range: AnalyticsTimeRange;
}

export const systemEvents = ({ type, range }: LogChoice) =>
  queryOptions({
    queryKey: ["system-analytics", type, range],
    meta: { shows: ["system_analytics"] },
    queryFn: (): Promise<SystemAnalyticsEvent[]> => {
      const rows = getBackendClient()
        .from("system_analytics")
        .select("*")
        .gte("created_at", rangeStart[range](rightNow()).toISOString())
        .order("created_at", { ascending: false })
        .order("id")
        .limit(500);
      return rowsOf(type === "all" ? rows : rows.eq("metric_type", type));
    },
    // Always read anew, since the list of live events only holds what came while another choice was shown.
    staleTime: 0,
    refetchOnMount: "always",
  });

/** The live events that fit the current choice and haven't been read yet, and below them those that have. */
export function mergedLog(
  live: SystemAnalyticsEvent[],
  read: SystemAnalyticsEvent[],
  { type, range }: LogChoice,
  now: Date,
): SystemAnalyticsEvent[] {
  const start = rangeStart[range](now);
  const known = new Set(read.map(({ id }) => id));
  const chosen = live.filter(
    ({ id, metric_type, created_at }) =>
      !known.has(id) && (type === "all" || type === metric_type) && new Date(created_at) >= start,
  );
  return [...chosen, ...read];
}
