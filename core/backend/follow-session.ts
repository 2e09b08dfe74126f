import type { Session } from "@supabase/supabase-js";
import { hasExpired, storedSession, watchSessionStore } from "./session-store";

const patience = 5000;

/** Whatever keeps a session good is as heavy as a page. A good session can wait for it. */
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
 * Tells of this tab's session at once and whenever it changes, here or in another tab. What is told is what lies in
 * storage: the client package would wait for the backend first, and its word from another tab can come before the
 * session itself.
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
