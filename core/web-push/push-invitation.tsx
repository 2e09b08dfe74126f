/*
 * Draws the card that invites to push notifications and carries out the user's choice. Enabling
 * asks the browser for the permission, subscribes through the ready service worker and tells the
 * outcome in a toast. The card closes only after a success, so a failed try can be repeated at
 * once. Dismissing it stores the time first, which holds the next invitation back for seven days.
 */
import { Bell, LoaderCircle, X } from "lucide-react";
import { useId, useState } from "react";
import { toast } from "sonner";
import { Button } from "~/ui/button";
import { Soon } from "~/ui/soon";
import { dismissInvitation } from "./invitation-time";
import { subscribeToPushes } from "./push-subscription";

/**
 * The card doesn't hide itself: whoever renders it has to remove it when `onClose` is called.
 */
export interface InvitationProps {
  onClose: () => void;
}

/** Asks for the permission and subscribes; true when the backend knows where to send pushes. */
async function enablePushes(): Promise<boolean> {
  // Every failure ends as `false` instead of a rejection, so the caller always gets to enable its
  // button again.
  try {
    // A prompt that was closed without an answer gives `default`, which ends here as well.
    if ((await Notification.requestPermission()) !== "granted") {
      toast.error("Notification permission denied. You can enable it in browser settings.");
      return false;
    }
    // A `false` from subscribing is thrown so that it shares the log entry and the toast of the
    // other failures.
    if (!(await subscribeToPushes(await navigator.serviceWorker.ready))) throw new Error("Nobody is signed in");
    toast.success("Push notifications enabled! You'll receive signal alerts once we send them.");
    return true;
  } catch (error) {
    console.error("[Vornacle] Push subscription failed:", error);
    toast.error("Failed to enable notifications. Please try again.");
    return false;
  }
}

export function PushInvitation({ onClose }: InvitationProps) {
  const [busy, setBusy] = useState(false);
  // Ties the section to its heading, which gives it its accessible name.
  const id = useId();

  const enable = async () => {
    // Set before anything is awaited, so a second click can't start another request meanwhile.
    setBusy(true);
    const enabled = await enablePushes();
    setBusy(false);
    if (enabled) onClose();
  };
  const dismiss = () => {
    dismissInvitation();
    onClose();
  };

  return (
    <section
      aria-labelledby={id}
      className="fixed inset-x-2 bottom-[calc(var(--mobile-nav-height)+0.5rem)] z-40 flex gap-3 rounded-lg border bg-popover p-4 text-popover-foreground shadow-xl shadow-black/25 transition duration-300 md:right-4 md:bottom-4 md:left-auto md:w-100 starting:translate-y-6 starting:opacity-0"
    >
      <div className="flex size-9 shrink-0 items-center justify-center rounded-md brand-tint">
        <Bell aria-hidden className="size-4" />
      </div>
      <div className="min-w-0 flex-1">
        <h2 id={id} className="pr-7 text-sm font-semibold">
          Get instant signal alerts <Soon className="ml-1" />
        </h2>
        <p className="mt-1 text-xs leading-relaxed text-muted-foreground">
          Receive push notifications when providers post signals, when your trades hit TP/SL, and when signals activate.
          Never miss a trade.
        </p>
        <div className="mt-3 flex flex-wrap gap-2">
          <Button size="lg" disabled={busy} onClick={enable}>
            {busy ? <LoaderCircle aria-hidden className="animate-spin" /> : <Bell aria-hidden />}
            Enable Notifications
          </Button>
          <Button size="lg" variant="ghost" onClick={dismiss}>
            Not now
          </Button>
        </div>
      </div>
      <Button
        variant="ghost"
        size="icon-sm"
        aria-label="Dismiss"
        onClick={dismiss}
        className="absolute top-2.5 right-2.5"
      >
        <X aria-hidden />
      </Button>
    </section>
  );
}
