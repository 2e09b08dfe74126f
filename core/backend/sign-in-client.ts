import { GoTrueClient } from "@supabase/supabase-js";
import { backendPublicKey, backendUrl } from "~/core/settings";
import { answerOf } from "./answer-of";
import { outOfReach, renew } from "./renewal";
import { sessionKey, sessionStore, storedSession } from "./session-store";

let client: GoTrueClient | undefined;

/** The part of the page's backend client that signs in and, from its first use on, keeps the session good. */
export function signInClient(): GoTrueClient {
  client ??= new GoTrueClient({
    url: `${backendUrl}/auth/v1`,
    // Capital letters as the package writes them: it puts the user's token in the same place.
    headers: { apikey: backendPublicKey, Authorization: `Bearer ${backendPublicKey}` },
    flowType: "pkce",
    // Invite links carry a `code` of their own, which the client would take for a sign-in.
    detectSessionInUrl: false,
    persistSession: true,
    autoRefreshToken: true,
    storage: sessionStore,
    storageKey: sessionKey,
    fetch: (address, request) =>
      String(address).includes("grant_type=refresh_token") ? renew(address, request) : answerOf(address, request),
  });
  return client;
}

const hasExpired = (expiry = Number.POSITIVE_INFINITY) => expiry * 1000 < Date.now() + 30_000;

/**
 * What a request is sent with. An expired token is renewed first. While the backend is out of reach it goes as it is,
 * so that the request finds no answer either, and says so.
 */
export async function accessToken(): Promise<string> {
  if (hasExpired(storedSession()?.expires_at)) {
    await Promise.race([signInClient().getSession(), outOfReach()]).catch(() => {});
  }
  return storedSession()?.access_token ?? backendPublicKey;
}
