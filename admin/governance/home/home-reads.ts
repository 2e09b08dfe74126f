/*
 * Reads what the admin start page shows: four totals, and the newest signals and forum topics
 * merged into one list. The merging is a plain function without any reading, so it can be tested
 * alone.
 */
import { queryOptions } from "@tanstack/react-query";
import { readEach } from "~/admin/read-each";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { countOf, countOnly, rowsOf } from "~/core/backend/rows";

/**
 * Read again on every mount, even if the cached figures are still fresh; the activity below is
 * read again on mount only once it is stale.
 */
export const homeFigures = queryOptions({
  queryKey: ["admin-dashboard-stats"],
  meta: { shows: ["profiles", "providers", "signals"] },
  refetchOnMount: "always",
  queryFn: () => {
    const client = getBackendClient();
    return readEach({
      totalUsers: () => countOf(client.from("profiles").select("*", countOnly)),
      totalProviders: () => countOf(client.from("providers").select("*", countOnly)),
      premiumUsers: () => countOf(client.from("profiles").select("*", countOnly).eq("is_premium", true)),
      // Comes from a database function, while the other three totals are counted on their tables.
      totalSignals: () => rowsOf(client.rpc("count_signals")),
    });
  },
});

/**
 * Follows from what queryFn resolves to, so a figure added there is known to the tiles at once.
 */
export type HomeFigures = Awaited<ReturnType<NonNullable<typeof homeFigures.queryFn>>>;

interface Activity {
  type: "signal" | "topic";
  id: string;
  description: string;
  created_at: string;
}

/**
 * These columns must match the ones that homeActivity selects.
 */
type NewSignal = Pick<Tables<"signals">, "id" | "asset" | "direction" | "created_at">;
type NewTopic = Pick<Tables<"forum_topics">, "id" | "title" | "created_at">;

/** The latest of both, eight at most. */
export const latestActivity = (signals: NewSignal[], topics: NewTopic[]): Activity[] =>
  [
    ...signals.map(({ id, asset, direction, created_at }) => ({
      type: "signal" as const,
      id,
      description: `New ${direction} signal for ${asset}`,
      created_at,
    })),
    ...topics.map(({ id, title, created_at }) => ({
      type: "topic" as const,
      id,
      description: `New topic: ${title.slice(0, 50)}`,
      created_at,
    })),
  ]
    .sort((one, other) => Date.parse(other.created_at) - Date.parse(one.created_at))
    .slice(0, 8);

export const homeActivity = queryOptions({
  queryKey: ["admin-recent-activity"],
  meta: { shows: ["signals", "forum_topics"] },
  refetchOnMount: true,
  // Both reads run at the same time, and if either fails the whole list fails.
  queryFn: async () => {
    const client = getBackendClient();
    const newest = { ascending: false };
    const [signals, topics] = await Promise.all([
      rowsOf(client.from("signals").select("id, asset, direction, created_at").order("created_at", newest).limit(5)),
      rowsOf(client.from("forum_topics").select("id, title, created_at").order("created_at", newest).limit(5)),
    ]);
    // Signals go in first. Sorting is stable, so a signal stays ahead of a topic with the same
    // time.
    return latestActivity(signals, topics);
  },
});
