import type { CSSProperties } from "react";
import { late, useLate } from "~/core/late";
import { useIsDark } from "~/core/theme/theme";
import { useIsLargeScreen } from "~/core/use-is-large-screen";

/** Nothing can be said before the first paint, so no page waits for this script. */
const toaster = late(() => import("sonner").then(({ Toaster }) => Toaster));

/** Where the toasts of every page appear. */
export function ToastHost() {
  const isDark = useIsDark();
  const isLarge = useIsLargeScreen();
  const { data: Toaster } = useLate(toaster);

  if (!Toaster) return null;
  return (
    <Toaster
      theme={isDark ? "dark" : "light"}
      // On wide screens no page has its buttons there; on narrow ones the bottom belongs to the main action.
      position={isLarge ? "bottom-left" : "top-center"}
      offset={{ top: "calc(env(safe-area-inset-top) + 4.25rem)", bottom: "1rem", left: "1rem" }}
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
