import { useLocaleRouter } from "./navigation";

/** Leads to the page before, or to the given one: a link that opened a tab of its own has nothing before it. */
export function useWayBack(otherwise: string): () => void {
  const { back, push } = useLocaleRouter();
  return () => (window.history.length > 1 ? back() : push(otherwise));
}
