import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { type LiveRows, useLiveRows } from "./use-live-rows";

/**
 * Keeps the cached reads whose keys begin with one of `queryKeys` current: a change in one of the tables makes them
 * stale, and so does each joining of the channel, which never tells what happened before. Gives back what does the same
 * by hand.
 */
export function useLiveQueries(queryKeys: QueryKey[], channel: string | null, tables: LiveRows[]): () => void {
  const queries = useQueryClient();
  const refresh = () => {
    for (const queryKey of queryKeys) void queries.invalidateQueries({ queryKey });
  };
  useLiveRows(channel, tables, { perMount: true, onChange: refresh, onSubscribed: refresh });
  return refresh;
}
