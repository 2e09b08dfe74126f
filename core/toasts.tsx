/*
 * Draws the toasts and keeps them clear of what can be pressed near the window's lower edge. When
 * the id of the first toast or the kind of screen changes, an effect asks `edgeBelow` how many
 * pixels to leave free and keeps the answer in state, from which the toaster's offset is built.
 * While there is a toast, an observer repeats the measurement.
 */
import { type CSSProperties, useLayoutEffect, useState } from "react";
import { Toaster, useSonner } from "sonner";
import { useIsLargeScreen } from "~/core/screen-width";
import { useIsDark } from "~/core/theme/theme";
import { edgeBelow } from "./toast-place";

/** Toasts in the house's colours, at the lower edge of the window. */
export function Toasts() {
  const isDark = useIsDark();
  const isLarge = useIsLargeScreen();
  const newest = useSonner().toasts[0]?.id;
  const [edge, setEdge] = useState(0);
  // The place is worked out anew for each new toast, and whenever a dialog opens or closes.
  useLayoutEffect(() => {
    if (newest === undefined) return;
    const place = () => setEdge(edgeBelow(isLarge));
    place();
    const observer = new MutationObserver(place);
    // Without `subtree`, only direct children of the body count; what changes deeper in the page
    // starts no new measurement.
    observer.observe(document.body, { childList: true });
    return () => observer.disconnect();
  }, [newest, isLarge]);

  // The larger distance wins, so an edge of 0 still leaves `--toast-clearance` and 0.75rem below
  // the toast.
  const offset = { bottom: `calc(max(var(--toast-clearance), ${edge}px) + 0.75rem)`, left: "1rem", right: "1rem" };
  return (
    <Toaster
      theme={isDark ? "dark" : "light"}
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
