import { hasCookieDecision } from "~/core/chrome/cookie-decision";
import { isEngaged, wasDismissedLately } from "./invitation-time";
import { sendPushSubscription, subscribeToPushes, wasSentFor } from "./push-subscription";

const testEvery = 5000;

/**
 * The invitation waits until the question about cookies is answered, since both stand at the same place. The wait also
 * ends when the browser has an answer: the first steps of a new user ask for the same permission.
 */
const isDue = () => (isEngaged() && hasCookieDecision()) || Notification.permission !== "default";

/** Resolves when `isDue`, or never if `ended` comes first. */
function dueTime(ended: AbortSignal): Promise<void> {
  return new Promise((due) => {
    if (isDue()) return due();
    const timer = setInterval(() => {
      if (!isDue()) return;
      clearInterval(timer);
      due();
    }, testEvery);
    ended.addEventListener("abort", () => clearInterval(timer), { once: true });
  });
}

/**
 * Resolves to true when the user is to be invited to pushes, which may be never. Users who have allowed notifications
 * elsewhere, and new users of a subscribed browser, are subscribed without being asked.
 */
export async function awaitInvitation(userId: string, ended: AbortSignal): Promise<boolean> {
  const registration = await navigator.serviceWorker.ready;
  const subscription = await registration.pushManager.getSubscription();
  if (ended.aborted) return false;
  if (subscription) {
    if (!wasSentFor(userId)) await sendPushSubscription(subscription);
    return false;
  }
  if (Notification.permission === "default") {
    if (wasDismissedLately()) return false;
    await dueTime(ended);
  }
  if (Notification.permission === "granted") await subscribeToPushes(registration);
  return Notification.permission === "default";
}
