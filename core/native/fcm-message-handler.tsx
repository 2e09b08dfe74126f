import { useLocaleRouter } from "~/core/locale/navigation";
import { isAndroidShell, isNativeApp } from "./shell";
import { useShellListener } from "./use-shell-listener";

/** Shows the pushes that arrive while the app is open, and opens the page of a tapped one. */
export function FcmMessageHandler() {
  const { push } = useLocaleRouter();
  useShellListener(
    () => isNativeApp() && isAndroidShell(),
    async (ended) => {
      const { handlePushes } = await import("./handle-pushes");
      await handlePushes(push, ended);
    },
    (error) => console.warn("[FcmMessageHandler] setup failed:", error),
  );
  return null;
}
