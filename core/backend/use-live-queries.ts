import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { type LiveRows, useLiveRows } from "./use-live-rows";

/**
 * Keeps the cached reads whose keys begin with `queryKey` current: a change in one of the tables makes them stale, and
 * so does each joining of the channel, which never tells what happened before. Gives back what does the same by hand.
 */
export function useLiveQueries(queryKey: QueryKey, channel: string | null, tables: LiveRows[]): () => void {
  const queries = useQueryClient();
  const refresh = () => void queries.invalidateQueries({ queryKey });
  useLiveRows(channel, tables, { perMount: true, onChange: refresh, onSubscribed: refresh });
  return refresh;
}
