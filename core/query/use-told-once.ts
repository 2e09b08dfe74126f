import { skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";

/**
 * Keeps what the backend tells only once, such as a new key. If the user has left the page before it came, they see it
 * when they return. Once shown, it is forgotten when the page closes.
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
