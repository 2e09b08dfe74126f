/*
 * Subscribes to two events of the push plug-in: an arrival shows a toast, while a tap goes
 * straight to the page. Both listeners are tied to the caller's signal.
 */
import { PushNotifications } from "@capacitor/push-notifications";
import { toast } from "sonner";
import { pushDataToPath } from "./deep-links";
import { listenUntil } from "./use-shell-listener";

/** Says what arrives while the app is open, and opens the page that a push means. */
export async function handlePushes(open: (path: string) => void, ended: AbortSignal): Promise<void> {
  const arrivals = PushNotifications.addListener("pushNotificationReceived", ({ title, body, data }) => {
    // Null when the push leads nowhere; the toast then appears without its "Open" button.
    const path = pushDataToPath(data);
    toast(title || "Vornacle", {
      description: body ?? "",
      duration: 8000,
      action: path ? { label: "Open", onClick: () => open(path) } : undefined,
    });
  });
  await listenUntil(ended, arrivals);

  const taps = PushNotifications.addListener("pushNotificationActionPerformed", ({ notification }) => {
    const path = pushDataToPath(notification.data);
    if (path) open(path);
  });
  await listenUntil(ended, taps);
}
