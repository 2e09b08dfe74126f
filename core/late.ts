import { useEffect, useSyncExternalStore } from "react";

interface Arrival<T> {
  data: T | undefined;
  error: unknown;
}

/** Something whose script is fetched after the page's own. */
export interface Late<T> {
  now: () => Arrival<T>;
  fetch: () => void;
  subscribe: (changed: () => void) => () => void;
}

const patience = 3000;
const onItsWay: Arrival<never> = { data: undefined, error: null };

/** Wraps an import whose script is fetched later, and once for the whole page. */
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
        // Tries again as long as a component is waiting for it.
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
 * Fetches something late as soon as it is wanted, and answers like a query: `data` is undefined until it is there, and
 * a `QueryView` can show that it loads or has failed.
 */
export function useLate<T>(thing: Late<T>, isWanted = true) {
  const arrival = useSyncExternalStore(isWanted ? thing.subscribe : nobodyWaits, thing.now, () => onItsWay);
  useEffect(() => {
    if (isWanted) thing.fetch();
  }, [thing, isWanted]);
  return { ...arrival, refetch: thing.fetch };
}
