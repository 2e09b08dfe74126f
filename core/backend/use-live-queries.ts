import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { gatherCalls } from "./gather-calls";
import { type LiveRows, useLiveRows } from "./use-live-rows";

/** Reads that nobody waits for, like the number on the bell, let the page go first. */
export interface Aside {
  isAside?: boolean;
}

interface Options extends Aside {
  /** False for a channel whose name is agreed on; only one place may then follow it. */
  perMount?: boolean;
}

interface LiveQueries {
  /**
   * False for what stands aside, until the page has what it came for and the channel was joined or refused: joining it
   * would only repeat an earlier read.
   */
  enabled: boolean;
}

/**
 * Keeps the cached reads whose keys begin with one of `queryKeys` current: a change in one of the tables makes them
 * stale, and so does each joining of the channel, which never tells what happened before. A lively group changes many
 * times a second; it is read once in that time. They are named by key, not by table: a channel hears the rows of its filter
 * only, and other reads of the table have channels of their own.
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
