import { hasCookieDecision } from "~/core/chrome/cookie-decision";
import { isEngaged, wasDismissedLately } from "./invitation-time";
import { sendPushSubscription, subscribeToPushes, wasSentFor } from "./push-subscription";

const testEvery = 5000;

/**
 * The first steps of a new user ask for the permission too, and this wait goes on beside them. One question at a time:
 * the one about cookies stands at the same place.
 */
const isDue = () => (isEngaged() && hasCookieDecision()) || Notification.permission !== "default";

/** Resolves once there is something to do for the user, or not at all when the wait has ended before. */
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
 * Resolves when the user is to be invited to pushes, which may be never. Who has allowed notifications elsewhere, or
 * is a new user of a subscribed browser, is subscribed without a word.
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
