import { setImmediate as otherWork, setTimeout as wait } from "node:timers/promises";

/**
 * Does a piece of work again and again: at once while it says that there is more, else so many milliseconds after it has
 * ended. Two never overlap, and what is given back stops it once the piece that is being done is over.
 */
export function repeat(pause: number, work: () => Promise<unknown>): () => Promise<void> {
  const stopping = new AbortController();
  async function run(): Promise<void> {
    while (!stopping.signal.aborted) {
      const isMore = (await work()) === true;
      // The embedded database answers in the same turn: without a break nobody else would ever get theirs.
      if (isMore) await otherWork();
      else await wait(pause, null, { signal: stopping.signal }).catch(() => {});
    }
  }
  const running = run();
  return async () => {
    stopping.abort();
    await running;
  };
}
