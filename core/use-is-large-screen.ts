import { useSyncExternalStore } from "react";

const large = "(min-width: 64rem)";

function onChange(changed: () => void) {
  const media = window.matchMedia(large);
  media.addEventListener("change", changed);
  return () => media.removeEventListener("change", changed);
}

/** For lists that are too long to be drawn twice; anything small leaves the choice to its styles. */
export const useIsLargeScreen = (): boolean =>
  useSyncExternalStore(
    onChange,
    () => window.matchMedia(large).matches,
    () => false,
  );
