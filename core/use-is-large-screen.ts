import { useSyncExternalStore } from "react";

const large = "(min-width: 64rem)";

function onChange(changed: () => void) {
  const media = window.matchMedia(large);
  media.addEventListener("change", changed);
  return () => media.removeEventListener("change", changed);
}

/** Whether the sidebar stands beside the page. Where styles alone can tell the widths apart, they do. */
export const useIsLargeScreen = (): boolean =>
  useSyncExternalStore(
    onChange,
    () => window.matchMedia(large).matches,
    () => false,
  );
