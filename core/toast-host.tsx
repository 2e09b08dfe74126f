import { type CSSProperties, useEffect, useState } from "react";
import { late, useLate } from "~/core/late";
import { useIsLargeScreen } from "~/core/screen-width";
import { useIsDark } from "~/core/theme/theme";

/** What is said before it is there appears with it, so a page can draw what it was opened for first. */
const pause = 1000;

const toaster = late(() => import("sonner").then(({ Toaster }) => Toaster));

/** Where the toasts of every page appear. */
export function ToastHost() {
  const isDark = useIsDark();
  const isLarge = useIsLargeScreen();
  const [isDue, setDue] = useState(false);
  const { data: Toaster } = useLate(toaster, isDue);

  useEffect(() => {
    const timer = setTimeout(setDue, pause, true);
    return () => clearTimeout(timer);
  }, []);

  if (!Toaster) return null;
  const offset = { bottom: "calc(var(--toast-clearance) + 0.75rem)", left: "1rem", right: "1rem" };
  return (
    <Toaster
      theme={isDark ? "dark" : "light"}
      // On wide screens no page has its buttons there. On narrow ones the heading keeps the top.
      position={isLarge ? "bottom-left" : "bottom-center"}
      offset={offset}
      mobileOffset={offset}
      closeButton
      containerAriaLabel="Notifications"
      toastOptions={{
        classNames: {
          closeButton: "reach",
          success: "**:data-icon:text-success",
          error: "**:data-icon:text-destructive",
          info: "**:data-icon:text-accent",
          warning: "**:data-icon:text-warning",
        },
        actionButtonStyle: { background: "hsl(var(--primary))", color: "hsl(var(--primary-foreground))" },
      }}
      style={
        {
          "--normal-bg": "hsl(var(--card))",
          "--normal-border": "hsl(var(--border))",
          "--normal-text": "hsl(var(--card-foreground))",
          fontFamily: "inherit",
        } as CSSProperties
      }
    />
  );
}
