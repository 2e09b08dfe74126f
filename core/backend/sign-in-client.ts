import { GoTrueClient } from "@supabase/auth-js";
import { backendPublicKey, backendUrl } from "~/core/settings";
import { answerOf } from "./answer-of";
import { renew } from "./renewal";
import { sessionKey, sessionStore } from "./session-store";

let client: GoTrueClient | undefined;

/** Signs in and, from its first use on, keeps the session good. */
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
