import type { User } from "@supabase/supabase-js";
import { useSyncExternalStore } from "react";
import { storedSession, watchSessionStore } from "~/core/backend/session-store";

/** Undefined until it is known whether somebody is signed in; null for a visitor. */
export type Visitor = User | null | undefined;

let visitor: Visitor;
const listeners = new Set<() => void>();
let stopFollowing: (() => void) | undefined;

function settle(next: Visitor): void {
  visitor = next;
  for (const changed of listeners) changed();
}

/** Reads the session from storage. The client that keeps it good is the heaviest script of a public page. */
function follow(): () => void {
  const look = () => {
    settle(storedSession()?.user ?? null);
    // Without it the user just stays signed in until another page asks the backend.
    if (visitor) import("~/core/backend/sign-in-client").then(({ signInClient }) => signInClient()).catch(() => {});
  };
  const stopWatching = watchSessionStore(look);
  look();
  return () => {
    stopWatching();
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
