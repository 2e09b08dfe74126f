/*
 * Listens in the phone's shell for links opened from outside and pushes the in-app path they
 * resolve to.
 */
import { useLocaleRouter } from "~/core/locale/navigation";
import { isNativeApp } from "./shell";
import { listenUntil, useShellListener } from "./use-shell-listener";

/** Opens the page of a link that was tapped outside the app. */
export function AppUrlHandler() {
  const { push } = useLocaleRouter();
  useShellListener(isNativeApp, async (ended) => {
    const [{ App }, { resolveDeepLink }] = await Promise.all([import("@capacitor/app"), import("./deep-links")]);
    const opened = App.addListener("appUrlOpen", ({ url }) => {
      // Null for a foreign host or an unknown scheme: such a link leaves a warning and the current
      // page stays.
      const path = resolveDeepLink(url);
      if (path) push(path);
      else console.warn("[AppUrlHandler] ignored unroutable URL:", url);
    });
    await listenUntil(ended, opened);
  });
  return null;
}
