import { type CSSProperties, useEffect } from "react";
import { useIsDark } from "~/core/theme/theme";
import { useOnDemand } from "~/core/use-on-demand";

const loadToaster = () => import("sonner").then(({ Toaster }) => Toaster);

/** Where the toasts of every page appear. Narrow screens keep them clear of the bottom navigation. */
export function ToastHost() {
  const isDark = useIsDark();
  const [Toaster, fetchToaster] = useOnDemand(loadToaster);

  // Nothing can be said before the first paint, so no page waits for this script.
  useEffect(fetchToaster, [fetchToaster]);

  if (!Toaster) return null;
  return (
    <Toaster
      theme={isDark ? "dark" : "light"}
      position="top-right"
      offset={{ top: "calc(env(safe-area-inset-top) + 4.25rem)", right: "1rem" }}
      mobileOffset={{ top: "calc(env(safe-area-inset-top) + 4rem)" }}
      closeButton
      richColors
      containerAriaLabel="Notifications"
      // The package's own green and red are too light to read on a light ground.
      style={
        {
          "--success-text": "hsl(var(--success))",
          "--error-text": "hsl(var(--destructive-ink))",
          fontFamily: "inherit",
        } as CSSProperties
      }
    />
  );
}
