import { isEngaged, wasDismissedLately } from "./invitation-time";
import { sendPushSubscription, subscribeToPushes, wasSentFor } from "./push-subscription";

const testEvery = 5000;

/** Resolves once the user is engaged, or not at all when the wait has ended before. */
function engagement(ended: AbortSignal): Promise<void> {
  return new Promise((engaged) => {
    if (isEngaged()) return engaged();
    const timer = setInterval(() => {
      if (!isEngaged()) return;
      clearInterval(timer);
      engaged();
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
  if (Notification.permission === "granted") {
    await subscribeToPushes(registration);
    return false;
  }
  if (Notification.permission === "denied" || wasDismissedLately()) return false;
  await engagement(ended);
  return !ended.aborted;
}
