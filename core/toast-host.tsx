import { useEffect, useState } from "react";
import { useIsDark } from "~/core/theme/theme";

/** Where the toasts of every page appear. Narrow screens keep them clear of the bottom navigation. */
export function ToastHost() {
  const isDark = useIsDark();
  const [Toaster, setToaster] = useState<typeof import("sonner").Toaster | null>(null);

  // Nothing can be said before the first paint, so no page waits for this script.
  useEffect(() => {
    import("sonner").then(
      (toasts) => setToaster(() => toasts.Toaster),
      () => {},
    );
  }, []);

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
    />
  );
}
