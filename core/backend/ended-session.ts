import { isAuthRetryableFetchError } from "@supabase/supabase-js";
import { answerOf } from "./answer-of";
import { forgetSession, storedSession } from "./session-store";
import { signInClient } from "./sign-in-client";

const bearerOf = (request: RequestInit | undefined) => new Headers(request?.headers).get("authorization");

/**
 * A session can end while its page is open: signed out on another device, or the account is gone. The page learns of
 * it only when the backend refuses its token. A new token settles it, and without one the page is signed out.
 */
async function settle(refused: string): Promise<void> {
  // A visitor's request, or one that was on its way while the token changed.
  const isCurrent = () => refused === `Bearer ${storedSession()?.access_token}`;
  if (!isCurrent()) return;
  const { error } = await signInClient().refreshSession();
  if (error && !isAuthRetryableFetchError(error) && isCurrent()) forgetSession();
}

let isSettling = false;

/** The browser's `fetch` for a backend client, with an eye on refused tokens. */
export const watchfulFetch: typeof fetch = async (address, request) => {
  const answer = await answerOf(address, request);
  const refused = answer.status === 401 && bearerOf(request);
  if (refused && !isSettling) {
    isSettling = true;
    void settle(refused)
      .catch(() => {})
      .finally(() => {
        isSettling = false;
      });
  }
  return answer;
};
