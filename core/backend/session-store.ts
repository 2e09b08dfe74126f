import type { Session } from "@supabase/supabase-js";
import { backendUrl } from "~/core/settings";
import { forget, readStored, store, storedKeys } from "~/core/storage";

/** Where the session lies. The site's root knows it by its beginning and end. */
export const sessionKey = `sb-${new URL(backendUrl).hostname.split(".")[0]}-auth-token`;

/** Everything the client keeps for sign-in. */
const isSignInKey = (key: string) => key.startsWith("sb-") && key.includes("auth");

/** A device that stores nothing still keeps its user signed in for as long as the page lives. */
const unstored = new Map<string, string>();

const watchers = new Set<() => void>();
const tellWatchers = () => {
  for (const changed of watchers) changed();
};

/** Calls back when something is stored or removed, on this page or in another tab. Needs no backend client. */
export function watchSessionStore(changed: () => void): () => void {
  watchers.add(changed);
  window.addEventListener("storage", changed);
  return () => {
    watchers.delete(changed);
    window.removeEventListener("storage", changed);
  };
}

let chosen: "local" | "session" | null = null;

/**
 * Decides where the session of a sign-in is kept: on the device, or until the tab closes. Null leaves a session
 * where it lies.
 */
export function rememberSession(remember: boolean | null): void {
  chosen = remember === null ? null : remember ? "local" : "session";
}

/**
 * Where the backend client keeps its session. One that began in a tab stays there when its token is renewed, and goes
 * before the device's, which another tab may have made since.
 */
export const sessionStore = {
  getItem: (key: string) => unstored.get(key) ?? readStored(key, "session") ?? readStored(key),
  setItem(key: string, value: string) {
    const kind = chosen ?? (readStored(key, "session") === null ? "local" : "session");
    store(key, value, kind);
    if (chosen) forget(key, chosen === "local" ? "session" : "local");
    unstored.delete(key);
    if (readStored(key, kind) !== value) {
      forget(key, kind); // full storage keeps the old value
      unstored.set(key, value);
    }
    tellWatchers();
  },
  /** In both places: a tab whose own session has ended must not go on as whoever the device belongs to. */
  removeItem(key: string) {
    forget(key);
    forget(key, "session");
    unstored.delete(key);
    tellWatchers();
  },
};

/** Removes the session and everything else the client keeps for sign-in. */
export function forgetSession(): void {
  for (const kind of ["local", "session"] as const) {
    for (const key of storedKeys(kind)) if (isSignInKey(key)) forget(key, kind);
  }
  unstored.clear();
  tellWatchers();
}

function sessionIn(text: string | null): Session | null {
  try {
    return JSON.parse(text ?? "null");
  } catch {
    return null;
  }
}

let known: { text: string | null; session: Session | null } = { text: null, session: null };

/** The session that this tab's requests are sent with; the same object as long as it doesn't change. */
export function storedSession(): Session | null {
  const text = sessionStore.getItem(sessionKey);
  if (text !== known.text) known = { text, session: sessionIn(text) };
  return known.session;
}
