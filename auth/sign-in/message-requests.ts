import { callFunction } from "~/core/backend/call-function";
import { getBackendClient } from "~/core/backend/client";
import { signInClient } from "~/core/backend/sign-in-client";
import { say } from "~/core/say";
import { mailedReturn } from "~/core/session/return-path";
import { signInRefusal } from "./refusals";

/** Runs a request, and shows a message if it fails with an error. */
async function guarded(name: string, request: () => Promise<boolean>): Promise<boolean> {
  try {
    return await request();
  } catch (error) {
    console.error(name, error);
    say("error", "An unexpected error occurred");
    return false;
  }
}

/** Asks for a mail with a link to choose a new password; true when it is on its way. */
export const requestPasswordReset = (email: string): Promise<boolean> =>
  guarded("Unexpected error:", async () => {
    const body = { email, redirectUrl: `${window.location.origin}/reset-password` };
    const { error } = await getBackendClient().functions.invoke("send-password-reset", { body });
    if (error) {
      console.error("Password reset error:", error);
      say("error", "Failed to send reset email. Please try again.");
      return false;
    }
    say("success", "Reset email sent!");
    return true;
  });

/** Asks staff to lift the ban of somebody who can't sign in; true when they have it. */
export const appealBan = (appeal: { email: string; password: string; reason: string }): Promise<boolean> =>
  callFunction("appeal-ban", appeal, "Failed to send the appeal. Please try again.").then(
    () => true,
    (error: Error) => {
      say("error", signInRefusal(error.message).text);
      return false;
    },
  );

/** Asks for a text message with a link that signs in; true when it is on its way. */
export const requestSmsLink = (phone: string): Promise<boolean> =>
  guarded("Phone sign-in error:", async () => {
    const { error } = await signInClient().signInWithOtp({ phone });
    if (error) {
      say("error", error.message || "Failed to send SMS. Please try again.");
      return false;
    }
    say("success", "SMS link sent! Check your phone.");
    return true;
  });

/** Asks for the mail that confirms a new address once more. */
export const resendVerification = (email: string): Promise<boolean> =>
  guarded("Unexpected error:", async () => {
    const { error } = await signInClient().resend({
      type: "signup",
      email,
      options: { emailRedirectTo: mailedReturn() },
    });
    if (error) say("error", error.message || "Failed to resend email");
    else say("success", "Verification email resent!");
    return !error;
  });
