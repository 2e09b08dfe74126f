/*
 * Invalidates the client's queries when the page becomes visible or the phone's shell reports the
 * app active, so that those in use are fetched again. Both signals go through one refresh and
 * share its timestamp, so a return that sets off both counts once.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useCallback, useEffect, useRef } from "react";
import { isNativeApp } from "./shell";
import { listenUntil, useShellListener } from "./use-shell-listener";

const pause = 30_000;

/** Reads what is shown once more when the app or the page comes back, at most every half minute. */
export function AppResumeRefresher() {
  const queries = useQueryClient();
  const lastRefresh = useRef(0);

  const refresh = useCallback(() => {
    if (Date.now() - lastRefresh.current < pause) return;
    lastRefresh.current = Date.now();
    void queries.invalidateQueries();
  }, [queries]);

  useEffect(() => {
    // Mounting counts as a refresh: the ref starts at 0, and the first return would otherwise pass
    // the test however soon it came.
    lastRefresh.current = Date.now();
    const seen = () => {
      if (document.visibilityState === "visible") refresh();
    };
    document.addEventListener("visibilitychange", seen);
    return () => document.removeEventListener("visibilitychange", seen);
  }, [refresh]);

  useShellListener(isNativeApp, async (ended) => {
    const { App } = await import("@capacitor/app");
    const changes = App.addListener("appStateChange", ({ isActive }) => {
      if (isActive) refresh();
    });
    await listenUntil(ended, changes);
  });
  return null;
}
