import { skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";

/**
 * For what the backend tells a single time, such as a new key. It waits for somebody who has left the page before it came,
 * and is forgotten with the page that has shown it.
 */
export function useToldOnce(name: string, userId: string) {
  const queries = useQueryClient();
  const queryKey = ["told-once", name, userId];
  const { data: waiting = "" } = useQuery<string>({
    queryKey,
    meta: { shows: [] },
    queryFn: skipToken,
    gcTime: Number.POSITIVE_INFINITY,
  });
  const [told, show] = useState("");
  if (waiting && waiting !== told) show(waiting);
  const keep = (value: string) => void queries.setQueryData(queryKey, value);
  useEffect(() => {
    if (waiting) keep("");
  });
  return { told, keep, forget: () => show("") };
}
