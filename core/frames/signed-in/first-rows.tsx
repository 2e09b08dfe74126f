import { type Query, skipToken, useIsFetching, useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useLayoutEffect } from "react";

/** Whether an answer decides what stands where, and never came. */
const predicate = ({ state, meta }: Query) => state.data === undefined && !meta?.fillsIn;

/** Whether a part that was drawn just now seems about to read. */
const isNext = (query: Query) => {
  const { queryFn, enabled }: { queryFn?: unknown; enabled?: unknown } = query.options;
  return query.state.status === "pending" && queryFn !== skipToken && enabled !== false;
};

/** Tells, perhaps twice, when nothing that decides what stands where is read for the first time any more. */
export function FirstRows({ onThere }: { onThere: () => void }) {
  const queries = useQueryClient();
  const isReading = useIsFetching({ predicate }) > 0;
  const tell = useEffectEvent(onThere);
  // Mostly no such part is there, and the page is shown in the same picture as its rows.
  useLayoutEffect(() => {
    const idle = queries.getQueryCache().findAll({ predicate, fetchStatus: "idle" });
    if (!isReading && !idle.some(isNext)) tell();
  }, [isReading, queries]);
  // It has begun by now, if it reads at all: the page's own effects come before this one.
  useEffect(() => {
    if (!isReading && queries.isFetching({ predicate }) === 0) tell();
  }, [isReading, queries]);
  return null;
}
