import { isAuthRetryableFetchError } from "@supabase/auth-js";
import { forgetSession, storedSession } from "./session-store";
import { signInClient } from "./sign-in-client";

/**
 * At most two renewals in this time: a backend that refuses new tokens, too, would otherwise be asked for another one
 * after each read.
 */
const pause = 30_000;
/**
 * When the last two were. A second one soon after the first can be right, since a session can end just after it was
 * renewed.
 */
let lastRenewals = [0, 0];

/**
 * A session can end while its page is open: the user has signed out on another device, or the account is gone. The page
 * learns of it only when the backend refuses its token. Then it asks for a new token, and signs its user out if there
 * is none.
 */
export async function settleRefusal(refused: string): Promise<void> {
  // False for a visitor's request, and for one that was on its way while the token changed.
  const isCurrent = () => refused === `Bearer ${storedSession()?.access_token}`;
  if (!isCurrent() || Date.now() - (lastRenewals[0] ?? 0) < pause) return;
  const { error } = await signInClient().refreshSession();
  if (!error) lastRenewals = [...lastRenewals.slice(1), Date.now()];
  if (error && !isAuthRetryableFetchError(error) && isCurrent()) forgetSession();
}
