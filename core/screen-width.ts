import { useSyncExternalStore } from "react";

/** For widths that the code has to know. Use styles alone where they are enough. */
function screenFrom(width: string): () => boolean {
  const query = `(min-width: ${width})`;
  const isMet = () => window.matchMedia(query).matches;
  const onChange = (changed: () => void) => {
    const media = window.matchMedia(query);
    media.addEventListener("change", changed);
    return () => media.removeEventListener("change", changed);
  };
  return () => useSyncExternalStore(onChange, isMet, () => false);
}

/** Whether cards have room for their wide layout. */
export const useIsWideScreen = screenFrom("40rem");

/** Whether the sidebar stands beside the page. */
export const useIsLargeScreen = screenFrom("64rem");
