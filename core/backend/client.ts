import { SupabaseClient } from "@supabase/supabase-js";
import { backendPublicKey, backendUrl } from "~/core/settings";
import type { Database } from "./database.gen";
import { watchfulFetch } from "./ended-session";
import { sessionStore } from "./session-store";

class BackendClient extends SupabaseClient<Database> {
  constructor() {
    super(backendUrl, backendPublicKey, {
      auth: {
        flowType: "pkce",
        // Invite links carry a `code` of their own, which the client would take for a sign-in.
        detectSessionInUrl: false,
        persistSession: true,
        autoRefreshToken: true,
        storage: sessionStore,
      },
      global: { fetch: watchfulFetch(getBackendClient) },
    });
    // The query cache repeats a failed read once. Two layers of repeats would keep a dead backend waiting for 20 s.
    this.rest.retry = false;
  }
}

let client: BackendClient | undefined;

/** The page's one backend client, made at its first use. Call it in effects and handlers only, never while rendering. */
export function getBackendClient(): BackendClient {
  client ??= new BackendClient();
  return client;
}
