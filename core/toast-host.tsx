import { Toaster } from "sonner";
import { useIsDark } from "~/core/theme/theme";

/** Where the toasts of every page appear. Narrow screens keep them clear of the bottom navigation. */
export function ToastHost() {
  return (
    <Toaster
      theme={useIsDark() ? "dark" : "light"}
      position="top-right"
      offset={{ top: "calc(env(safe-area-inset-top) + 4.25rem)", right: "1rem" }}
      mobileOffset={{ top: "calc(env(safe-area-inset-top) + 4rem)" }}
      closeButton
      richColors
      containerAriaLabel="Notifications"
    />
  );
}
