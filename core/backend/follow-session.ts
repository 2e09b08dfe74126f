import type { Session } from "@supabase/supabase-js";
import { getBackendClient } from "./client";
import { storedSession } from "./session-store";

/**
 * Tells of this tab's session now and whenever it changes. The client package also passes on what other tabs did, and
 * a session that ends with its tab is that tab's own: so what is told after the start is what lies in storage.
 */
export function followSession(tell: (session: Session | null) => void): () => void {
  const { data } = getBackendClient().auth.onAuthStateChange((event, session) =>
    tell(event === "INITIAL_SESSION" ? session : storedSession()),
  );
  return () => data.subscription.unsubscribe();
}
