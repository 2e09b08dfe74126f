import { useSyncExternalStore } from "react";

const neverChanges = () => () => {};

/** False only while a prebuilt page comes to life: that render must draw what was prebuilt. */
export const useHydrated = (): boolean =>
  useSyncExternalStore(
    neverChanges,
    () => true,
    () => false,
  );
