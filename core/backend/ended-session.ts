import { isAuthRetryableFetchError, type SupabaseClient } from "@supabase/supabase-js";
import { answerOf } from "./answer-of";
import { forgetSession } from "./session-store";

const bearerOf = (request: RequestInit | undefined) => new Headers(request?.headers).get("authorization");

/**
 * A session can end while its page is open: signed out on another device, or the account is gone. The page learns of
 * it only when the backend refuses its token. A new token settles it, and without one the page is signed out.
 */
async function settle({ auth }: Pick<SupabaseClient, "auth">, refused: string): Promise<void> {
  const { data } = await auth.getSession();
  // A visitor's request, or one that was on its way while the token changed.
  if (refused !== `Bearer ${data.session?.access_token}`) return;
  const { error } = await auth.refreshSession();
  if (!error || isAuthRetryableFetchError(error)) return;
  forgetSession();
  await auth.signOut({ scope: "local" });
}

/** The browser's `fetch` for a backend client, with an eye on refused tokens. */
export function watchfulFetch(client: () => Pick<SupabaseClient, "auth">): typeof fetch {
  let isSettling = false;
  return async (address, request) => {
    const answer = await answerOf(address, request);
    const refused = answer.status === 401 && bearerOf(request);
    // The sign-in service's own refusals are answers to the client package.
    if (refused && !isSettling && !String(address).includes("/auth/v1/")) {
      isSettling = true;
      void settle(client(), refused)
        .catch(() => {})
        .finally(() => {
          isSettling = false;
        });
    }
    return answer;
  };
}
