import { isAuthRetryableFetchError } from "@supabase/auth-js";
import { forgetSession, storedSession } from "./session-store";
import { signInClient } from "./sign-in-client";

/** A backend that refuses the new token, too, would otherwise be asked for another one with each read, without end. */
const pause = 30_000;
/** Two in a row may be right: a session can end soon after it was renewed. */
let lastRenewals = [0, 0];

/**
 * A session can end while its page is open: signed out on another device, or the account is gone. The page learns of
 * it only when the backend refuses its token. A new token settles it, and without one the page is signed out.
 */
export async function settleRefusal(refused: string): Promise<void> {
  // A visitor's request, or one that was on its way while the token changed.
  const isCurrent = () => refused === `Bearer ${storedSession()?.access_token}`;
  if (!isCurrent() || Date.now() - (lastRenewals[0] ?? 0) < pause) return;
  const { error } = await signInClient().refreshSession();
  if (!error) lastRenewals = [...lastRenewals.slice(1), Date.now()];
  if (error && !isAuthRetryableFetchError(error) && isCurrent()) forgetSession();
}
