/*
 * Builds the client on the first call and hands the same one to later callers, renewing its token
 * whenever the stored session changes.
 */
import { RealtimeClient } from "@supabase/realtime-js";
import { backendPublicKey, backendUrl } from "~/core/settings";
import { accessToken } from "./access-token";
import { watchSessionStore } from "./session-store";

let client: RealtimeClient | undefined;

/** The page's one connection for live rows. */
export function liveClient(): RealtimeClient {
  if (client) return client;
  // Only the first "http" is replaced, so https becomes wss.
  const live = new RealtimeClient(`${backendUrl.replace("http", "ws")}/realtime/v1`, {
    params: { apikey: backendPublicKey },
    accessToken,
  });
  watchSessionStore(() => void live.setAuth());
  client = live;
  return live;
}
