import type { Session } from "@supabase/supabase-js";
import { hasExpired, storedSession, watchSessionStore } from "./session-store";

const patience = 5000;

/**
 * Loads the sign-in client, which renews the session in time. It is as heavy as a page, so it comes some seconds later
 * unless the session has expired already.
 */
function keepGood(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const begin = () =>
    import("./sign-in-client").then(
      ({ signInClient }) => signInClient(),
      () => {
        timer = setTimeout(begin, patience);
      },
    );
  timer = setTimeout(begin, hasExpired() ? 0 : patience);
  return () => clearTimeout(timer);
}

/**
 * Calls `tell` with this tab's session at once and whenever it changes, here or in another tab. It reads the session
 * from storage: the client package would wait for the backend first, and can tell of another tab's session before that
 * is stored.
 */
export function followSession(tell: (session: Session | null) => void): () => void {
  let told: Session | null | undefined;
  let stopKeeping: (() => void) | undefined;
  const look = () => {
    const session = storedSession();
    if (session === told) return;
    told = session;
    if (session) stopKeeping ??= keepGood();
    tell(session);
  };
  const stopWatching = watchSessionStore(look);
  look();
  return () => {
    stopWatching();
    stopKeeping?.();
  };
}
