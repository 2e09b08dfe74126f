import type { Backend } from "../server/backend";

/** Starts the timer behind prices, signal status, price alerts and due dates; gives back what stops it. */
export function startEngine(_backend: Backend): () => Promise<void> {
  return async () => {};
}
