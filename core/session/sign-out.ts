import { accessToken } from "~/core/backend/access-token";
import { forgetSession, storedSession } from "~/core/backend/session-store";
import { forget } from "~/core/storage";
import { forgetReturnPath } from "./return-path";

const patience = 5000;

async function endEverywhere(token: string): Promise<boolean> {
  const { signInClient } = await import("~/core/backend/sign-in-client");
  const { error } = await signInClient().admin.signOut(token, "global");
  return !error;
}

/**
 * Ends every session of the user on every device, and tells whether the backend has done so. This device is signed out
 * in any case. The token is read first, since the request needs it. Then the stored session is removed before the
 * request is sent, since the sign-in page would otherwise take the user for signed in.
 */
export async function signOut(): Promise<boolean> {
  const tooLate = new Promise<null>((resolve) => setTimeout(resolve, patience, null));
  await Promise.race([accessToken(), tooLate]);
  const token = storedSession()?.access_token;
  forgetSession();
  forget("vornacle_user_intent");
  // Somebody who signs out on purpose needn't return to this page, and the next to sign in here may be somebody else.
  forgetReturnPath();
  const ended = token && (await Promise.race([endEverywhere(token), tooLate]).catch(() => false));
  return Boolean(ended);
}
