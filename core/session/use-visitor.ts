import type { User } from "@supabase/supabase-js";
import { useSyncExternalStore } from "react";
import { followSession } from "~/core/backend/follow-session";

/** Undefined until it is known whether somebody is signed in; null for a visitor. */
export type Visitor = User | null | undefined;

let visitor: Visitor;
const listeners = new Set<() => void>();
let stopFollowing: (() => void) | undefined;

function settle(next: Visitor): void {
  visitor = next;
  for (const changed of listeners) changed();
}

function follow(): () => void {
  const stopFollowing = followSession((session) => settle(session?.user ?? null));
  return () => {
    stopFollowing();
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
