import { type QueryClient, useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";

/** A page may pause for so many milliseconds between a read and the next one that depends on it. */
const pause = 200;
const patience = 5000;

/** Resolves when no first read is under way any more, and after `patience` in any case. */
const settled = (queries: QueryClient) =>
  new Promise<void>((resolve) => {
    const isReading = () => queries.isFetching({ predicate: ({ state }) => state.data === undefined }) > 0;
    let quiet: ReturnType<typeof setTimeout>;
    const end = () => {
      clearTimeout(quiet);
      clearTimeout(latest);
      stopWatching();
      resolve();
    };
    const look = () => {
      clearTimeout(quiet);
      if (!isReading()) quiet = setTimeout(end, pause);
    };
    const latest = setTimeout(end, patience);
    const stopWatching = queries.getQueryCache().subscribe(look);
    look();
  });

const pages = new WeakMap<QueryClient, Promise<void>>();

/**
 * Further pages of the frame wait for this alone: they can come from the cache, and are drawn before anything that can
 * wait.
 */
const drawn = () => new Promise<void>((resolve) => setTimeout(resolve, pause));

/**
 * Whether the page has read what it shows. Whatever nobody has asked for yet waits until then, since on a slow line it
 * would delay what the user is waiting for. Once true, it stays so on the frame's further pages.
 */
export function useSettledPage(): boolean {
  const queries = useQueryClient();
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    let isHere = true;
    const known = pages.get(queries);
    const page = known ?? settled(queries);
    pages.set(queries, page);
    void page.then(() => known && drawn()).then(() => isHere && setSettled(true));
    return () => {
      isHere = false;
    };
  }, [queries]);
  return isSettled;
}
