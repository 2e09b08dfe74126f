import { isAndroidShell } from "./shell";
import { useShellListener } from "./use-shell-listener";

/** The Android app comes from the site itself, so it looks for its own updates. */
export function UpdateChecker() {
  useShellListener(
    isAndroidShell,
    async (ended) => {
      const { offerUpdates } = await import("./offer-updates");
      await offerUpdates(ended);
    },
    (error) => console.warn("[update-checker]", error),
  );
  return null;
}
