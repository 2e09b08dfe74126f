import type { PushNotificationsPlugin } from "@capacitor/push-notifications";
import { toast } from "sonner";
import { getBackendClient } from "~/core/backend/client";
import { rightNow } from "~/ui/clock";
import { listenUntil } from "./use-shell-listener";

const patience = 30_000;
const shortestToken = 50;

const reasonOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
const complain = (text: string, duration = 12_000) => void toast.error(text, { duration });

async function isAllowed(pushes: PushNotificationsPlugin): Promise<boolean> {
  const { receive } = await pushes.checkPermissions();
  return receive === "granted" || (await pushes.requestPermissions()).receive === "granted";
}

/**
 * Stores the phone's token for this user. If somebody else has used the same phone before, their row becomes this
 * user's.
 */
async function saveToken(token: string, userId: string): Promise<void> {
  const { userAgentData } = navigator as { userAgentData?: { mobile?: boolean } };
  try {
    const { error } = await getBackendClient()
      .from("fcm_device_tokens")
      .upsert(
        {
          token,
          user_id: userId,
          platform: "android",
          device_model: userAgentData?.mobile ? "android-mobile" : null,
          last_seen_at: rightNow().toISOString(),
        },
        { onConflict: "token" },
      );
    if (!error) return;
    complain(`Couldn't save push registration: ${error.message}`);
    console.error("[FcmRegistrar] upsert error:", error);
  } catch (error) {
    complain(`Push registration failed: ${reasonOf(error)}`);
    console.error("[FcmRegistrar] upsert threw:", error);
  }
}

async function listenAndRegister(pushes: PushNotificationsPlugin, userId: string, ended: AbortSignal): Promise<void> {
  let answered = false;

  const tokens = pushes.addListener("registration", async (registration) => {
    answered = true;
    if (ended.aborted) return;
    const token = registration.value ?? "";
    if (token.length >= shortestToken) await saveToken(token, userId);
    else complain(`Push registration returned an invalid token (length ${token.length}). Please reinstall.`);
  });
  await listenUntil(ended, tokens);

  const refusals = pushes.addListener("registrationError", ({ error }) => {
    answered = true;
    if (ended.aborted) return;
    complain(`Push registration error: ${error}`);
    console.warn("[FcmRegistrar] registrationError:", error);
  });
  await listenUntil(ended, refusals);

  if (ended.aborted) return;
  const timer = setTimeout(() => {
    if (answered) return;
    complain(
      "Push registration timed out. Your Play Services may be outdated — try updating it and reopening Vornacle.",
      15_000,
    );
    console.warn("[FcmRegistrar] timeout — no event in 30s");
  }, patience);
  ended.addEventListener("abort", () => clearTimeout(timer), { once: true });
  try {
    await pushes.register();
  } catch (error) {
    answered = true;
    throw error;
  }
}

/** Asks the phone for its push address and keeps it for the user, until the run for this user ends. */
export async function registerDevice(userId: string, ended: AbortSignal): Promise<void> {
  try {
    const { PushNotifications } = await import("@capacitor/push-notifications");
    if (!(await isAllowed(PushNotifications))) {
      console.info("[FcmRegistrar] notification permission denied");
      return;
    }
    if (!ended.aborted) await listenAndRegister(PushNotifications, userId, ended);
  } catch (error) {
    if (ended.aborted) return;
    complain(`Push setup failed: ${reasonOf(error)}`);
    console.warn("[FcmRegistrar] setup failed:", error);
  }
}
