import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { gatherCalls } from "./gather-calls";
import { type LiveRows, useLiveRows } from "./use-live-rows";

/** `isAside` is for reads that nobody waits for, like the number on the bell: they come after the page's own. */
export interface Aside {
  isAside?: boolean;
}

interface Options extends Aside {
  /**
   * False for a channel whose name others use, too, to send something to it. Only one place on the page may then follow
   * it.
   */
  perMount?: boolean;
}

interface LiveQueries {
  /**
   * Whether to read. A read with `isAside` waits until its channel was joined or refused, since joining the channel
   * would repeat it.
   */
  enabled: boolean;
}

/**
 * Keeps the cached reads whose keys begin with one of `queryKeys` current: each change in one of the tables makes them
 * stale. So does joining the channel, which doesn't tell what has happened before. Many changes within a second cause
 * one read. Reads are named by key and not by table, because the channel hears only the rows of its filter.
 */
export function useLiveQueries(
  queryKeys: QueryKey[],
  channel: string | null,
  tables: LiveRows[],
  { isAside = false, perMount = true }: Options = {},
): LiveQueries {
  const queries = useQueryClient();
  const [hasAnswered, setAnswered] = useState(false);
  const [changes] = useState(gatherCalls);
  const refresh = () => {
    for (const queryKey of queryKeys) void queries.invalidateQueries({ queryKey });
  };
  useLiveRows(channel, tables, {
    perMount,
    onChange: () => changes.call(refresh),
    onSubscribed: refresh,
    onStatus: () => setAnswered(true),
  });
  useEffect(() => changes.end, [changes]);
  return { enabled: !isAside || hasAnswered };
}
