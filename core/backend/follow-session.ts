import type { Session } from "@supabase/supabase-js";
import { storedSession, watchSessionStore } from "./session-store";
import { signInClient } from "./sign-in-client";

/**
 * Tells of this tab's session at once and whenever it changes, here or in another tab. What is told is what lies in
 * storage: the client package would wait for the backend first, and its word from another tab can come before the
 * session itself.
 */
export function followSession(tell: (session: Session | null) => void): () => void {
  signInClient();
  let told: Session | null | undefined;
  const look = () => {
    const session = storedSession();
    if (session === told) return;
    told = session;
    tell(session);
  };
  const stopWatching = watchSessionStore(look);
  look();
  return stopWatching;
}
