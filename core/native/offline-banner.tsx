/*
 * Shows a bar while the browser reports no network; the online and offline events only tell React
 * to read navigator.onLine again.
 */
import { WifiOff } from "lucide-react";
import { useSyncExternalStore } from "react";

function subscribe(changed: () => void): () => void {
  window.addEventListener("online", changed);
  window.addEventListener("offline", changed);
  return () => {
    window.removeEventListener("online", changed);
    window.removeEventListener("offline", changed);
  };
}

/** A bar above everything while the device has no network. */
export function OfflineBanner() {
  // The last function answers on the server and during hydration, where both must draw the same:
  // online, so no bar.
  const online = useSyncExternalStore(
    subscribe,
    () => navigator.onLine,
    () => true,
  );
  if (online) return null;
  return (
    <div
      role="status"
      aria-live="polite"
      data-offline
      className="fixed inset-x-0 top-0 z-[100] flex h-(--top-inset) items-center justify-center gap-2 bg-destructive px-4 pt-[env(safe-area-inset-top)] text-xs font-medium text-destructive-foreground"
    >
      <WifiOff aria-hidden className="size-4" />
      You're offline. Some features may not work.
    </div>
  );
}
