import { SupabaseClient } from "@supabase/supabase-js";
import { backendPublicKey, backendUrl } from "~/core/settings";
import type { Database } from "./database.gen";
import { watchfulFetch } from "./ended-session";
import { watchSessionStore } from "./session-store";
import { accessToken, signInClient } from "./sign-in-client";

class BackendClient extends SupabaseClient<Database> {
  constructor() {
    super(backendUrl, backendPublicKey, { accessToken, global: { fetch: watchfulFetch } });
    // With a token of ours the package has no sign-in of its own, and tells its channels of no change either.
    this.auth = signInClient();
    watchSessionStore(() => void this.realtime.setAuth());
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
