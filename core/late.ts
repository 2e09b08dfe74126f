import { useEffect, useSyncExternalStore } from "react";

interface Arrival<T> {
  data: T | undefined;
  error: unknown;
}

/** Something whose script a page does without at first. */
export interface Late<T> {
  now: () => Arrival<T>;
  fetch: () => void;
  subscribe: (changed: () => void) => () => void;
}

const patience = 3000;
const onItsWay: Arrival<never> = { data: undefined, error: null };

/** Names a script that comes later, and what is wanted of it. It is fetched once for the whole page. */
export function late<T>(load: () => Promise<T>): Late<T> {
  let arrival: Arrival<T> = onItsWay;
  let isComing = false;
  const waiting = new Set<() => void>();

  const settle = (next: Arrival<T>) => {
    arrival = next;
    isComing = false;
    for (const changed of waiting) changed();
  };
  const fetch = () => {
    if (isComing || arrival.data !== undefined) return;
    isComing = true;
    load().then(
      (data) => settle({ data, error: null }),
      (error) => {
        settle({ data: undefined, error });
        // A lost connection only delays what somebody is waiting for.
        setTimeout(() => waiting.size > 0 && fetch(), patience);
      },
    );
  };
  const subscribe = (changed: () => void) => {
    waiting.add(changed);
    return () => waiting.delete(changed);
  };
  return { now: () => arrival, fetch, subscribe };
}

const nobodyWaits = () => () => {};

/**
 * Fetches what comes late as soon as it is wanted, and answers like a query: `data` is undefined until it is there, and
 * a `QueryView` can show the wait and the failure.
 */
export function useLate<T>(thing: Late<T>, isWanted = true) {
  const arrival = useSyncExternalStore(isWanted ? thing.subscribe : nobodyWaits, thing.now, () => onItsWay);
  useEffect(() => {
    if (isWanted) thing.fetch();
  }, [thing, isWanted]);
  return { ...arrival, refetch: thing.fetch };
}
