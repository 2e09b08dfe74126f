import { type ComponentType, useEffect, useState } from "react";
import { isNativeApp } from "~/core/native/shell";
import { useAuth } from "~/core/session/use-auth";
import { vapidPublicKey } from "~/core/settings";
import type { InvitationProps } from "./push-invitation";

const hasWorkers = () => "serviceWorker" in navigator;
/** The phone app has pushes of its own. */
const isOffered = () => hasWorkers() && "PushManager" in window && vapidPublicKey !== "" && !isNativeApp();

/** Invites an engaged user to pushes. Few are ever invited, so the card and its rules load on demand. */
export function PushNotificationPrompt() {
  const userId = useAuth().user?.id;
  const [invited, setInvited] = useState<{ userId: string; Card: ComponentType<InvitationProps> } | null>(null);

  useEffect(() => {
    if (!hasWorkers()) return;
    navigator.serviceWorker
      .register("/service-worker.js", { scope: "/" })
      .catch((error) => console.warn("[Vornacle] Service worker registration failed:", error));
  }, []);

  useEffect(() => {
    if (!userId || !isOffered()) return;
    const run = new AbortController();
    const invite = async () => {
      const { awaitInvitation } = await import("./await-invitation");
      if (!(await awaitInvitation(userId, run.signal))) return;
      const { PushInvitation } = await import("./push-invitation");
      setInvited({ userId, Card: PushInvitation });
    };
    // Users needn't hear of a failure here, since the next visit tries again.
    invite().catch(() => {});
    return () => run.abort();
  }, [userId]);

  if (!invited || invited.userId !== userId) return null;
  return <invited.Card onClose={() => setInvited(null)} />;
}
