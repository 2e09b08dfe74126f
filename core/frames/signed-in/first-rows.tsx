import { type Query, type QueryClient, skipToken, useIsFetching, useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useLayoutEffect } from "react";

/** Whether a read has no answer yet, and the page's layout depends on it. */
const isAwaited = ({ state, meta }: Query) => state.data === undefined && !meta?.fillsIn;

export const awaitedReads = (queries: QueryClient) => queries.getQueryCache().findAll({ predicate: isAwaited });

/** Whether a read is about to begin: a part that was just drawn starts its reads in an effect. */
const isNext = (query: Query) => {
  const { queryFn, enabled }: { queryFn?: unknown; enabled?: unknown } = query.options;
  return query.state.status === "pending" && queryFn !== skipToken && enabled !== false;
};

interface FirstRowsProps {
  /** Reads that were begun before the page was opened, and don't count. */
  earlier?: ReadonlySet<Query>;
  onThere: () => void;
}

/** Calls `onThere`, perhaps twice, when no first read is under way any more on which the page's layout depends. */
export function FirstRows({ earlier, onThere }: FirstRowsProps) {
  const queries = useQueryClient();
  const predicate = (query: Query) => isAwaited(query) && !earlier?.has(query);
  const isReading = useIsFetching({ predicate }) > 0;
  const tell = useEffectEvent(onThere);
  const isAnyNext = useEffectEvent(() =>
    queries.getQueryCache().findAll({ predicate, fetchStatus: "idle" }).some(isNext),
  );
  const isAnyRead = useEffectEvent(() => queries.isFetching({ predicate }) > 0);
  // Before the browser paints, so that the page appears together with its rows. If another read is about to begin, the
  // effect below decides.
  useLayoutEffect(() => {
    if (!isReading && !isAnyNext()) tell();
  }, [isReading]);
  // The page's own effects have run before this one, so a read that was about to begin is under way by now.
  useEffect(() => {
    if (!isReading && !isAnyRead()) tell();
  }, [isReading]);
  return null;
}
