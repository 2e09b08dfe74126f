import { say } from "~/core/say";

export const pushPermission = (): NotificationPermission | "unsupported" =>
  "Notification" in window ? Notification.permission : "unsupported";

/**
 * Has the browser ask the user, and tells whether pushes may be shown. Nothing is said if they close the question
 * without an answer.
 */
export async function askForPush(): Promise<boolean> {
  if (pushPermission() === "unsupported") return false;
  const answer = await Notification.requestPermission().catch(() => null);
  if (answer === "granted") say("success", "Push notifications enabled. You'll get them once we send them.");
  if (answer === "denied") say("info", "You can enable push anytime in your browser settings");
  return answer === "granted";
}
