import { callFunction } from "~/core/backend/call-function";
import { storedSession } from "~/core/backend/session-store";
import { vapidPublicKey } from "~/core/settings";
import { readStored, store } from "~/core/storage";

const sentForKey = "vn_push_sent_for";

/** Whether the backend knows this browser's subscription as this user's. */
export const wasSentFor = (userId: string): boolean => readStored(sentForKey) === userId;

/**
 * Tells the backend where to send this browser's pushes; false without a session. A subscription that the backend
 * doesn't know is dropped, because its mere presence would keep the next visit from trying again.
 */
export async function sendPushSubscription(subscription: PushSubscription): Promise<boolean> {
  const drop = () => subscription.unsubscribe().catch(() => false);
  try {
    const session = storedSession();
    if (!session) {
      await drop();
      return false;
    }
    const { endpoint, keys } = subscription.toJSON();
    await callFunction("push-subscribe", { action: "subscribe", endpoint, p256dh: keys?.p256dh, auth: keys?.auth });
    store(sentForKey, session.user.id);
    return true;
  } catch (error) {
    await drop();
    throw error;
  }
}

/** The bytes of a key in URL-safe base64. */
function bytesOf(key: string): Uint8Array<ArrayBuffer> {
  const text = atob(key.replaceAll("-", "+").replaceAll("_", "/"));
  return Uint8Array.from(text, (character) => character.charCodeAt(0));
}

/** Subscribes the browser, whose user has allowed it, and tells the backend; false without a session. */
export async function subscribeToPushes(registration: ServiceWorkerRegistration): Promise<boolean> {
  const subscription = await registration.pushManager.subscribe({
    userVisibleOnly: true,
    applicationServerKey: bytesOf(vapidPublicKey),
  });
  return sendPushSubscription(subscription);
}
