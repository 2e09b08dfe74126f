import type { User } from "@supabase/supabase-js";
import { useSyncExternalStore } from "react";
import { hasStoredSession, watchStoredSession } from "~/core/backend/session-store";

/** Undefined until it is known whether somebody is signed in; null for a visitor. */
export type Visitor = User | null | undefined;

let visitor: Visitor;
const listeners = new Set<() => void>();
let stopFollowing: (() => void) | undefined;

function settle(next: Visitor): void {
  visitor = next;
  for (const changed of listeners) changed();
}

/**
 * Follows the session. A device without a stored session belongs to a visitor, so the backend client, the heaviest
 * script of a public page, is loaded only once there is one.
 */
function follow(): () => void {
  let ended = false;
  let client: Promise<(() => void) | undefined> | undefined;

  const followClient = async () => {
    const { followSession } = await import("~/core/backend/follow-session");
    return ended ? undefined : followSession((session) => settle(session?.user ?? null));
  };
  const look = () => {
    if (!hasStoredSession()) return settle(null);
    client ??= followClient().catch(() => {
      client = undefined;
      settle(null);
      return undefined;
    });
  };

  const stopWatching = watchStoredSession(look);
  look();
  return () => {
    ended = true;
    stopWatching();
    void client?.then((unsubscribe) => unsubscribe?.());
    visitor = undefined;
  };
}

function subscribe(changed: () => void): () => void {
  listeners.add(changed);
  stopFollowing ??= follow();
  return () => {
    listeners.delete(changed);
    if (listeners.size > 0) return;
    stopFollowing?.();
    stopFollowing = undefined;
  };
}

/** Who is looking at a public page. Costs the page nothing while nobody is signed in. */
export const useVisitor = (): Visitor =>
  useSyncExternalStore(
    subscribe,
    () => visitor,
    () => undefined,
  );
