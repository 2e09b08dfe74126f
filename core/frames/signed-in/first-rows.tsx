import { type Query, type QueryClient, skipToken, useIsFetching, useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useLayoutEffect } from "react";

/** Whether an answer decides what stands where, and never came. */
const isAwaited = ({ state, meta }: Query) => state.data === undefined && !meta?.fillsIn;

export const awaitedReads = (queries: QueryClient) => queries.getQueryCache().findAll({ predicate: isAwaited });

/** Whether a part that was drawn just now seems about to read. */
const isNext = (query: Query) => {
  const { queryFn, enabled }: { queryFn?: unknown; enabled?: unknown } = query.options;
  return query.state.status === "pending" && queryFn !== skipToken && enabled !== false;
};

interface FirstRowsProps {
  /** Reads that were begun before the page was opened, and don't count. */
  earlier?: ReadonlySet<Query>;
  onThere: () => void;
}

/** Tells, perhaps twice, when nothing that decides what stands where is read for the first time any more. */
export function FirstRows({ earlier, onThere }: FirstRowsProps) {
  const queries = useQueryClient();
  const predicate = (query: Query) => isAwaited(query) && !earlier?.has(query);
  const isReading = useIsFetching({ predicate }) > 0;
  const tell = useEffectEvent(onThere);
  const isAnyNext = useEffectEvent(() =>
    queries.getQueryCache().findAll({ predicate, fetchStatus: "idle" }).some(isNext),
  );
  const isAnyRead = useEffectEvent(() => queries.isFetching({ predicate }) > 0);
  // Mostly no such part is there, and the page is shown in the same picture as its rows.
  useLayoutEffect(() => {
    if (!isReading && !isAnyNext()) tell();
  }, [isReading]);
  // It has begun by now, if it reads at all: the page's own effects come before this one.
  useEffect(() => {
    if (!isReading && !isAnyRead()) tell();
  }, [isReading]);
  return null;
}
