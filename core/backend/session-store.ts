import type { Session } from "@supabase/supabase-js";
import { forget, readStored, store, storedKeys } from "~/core/storage";

/** Everything the client keeps for sign-in; the session itself lies under the key that ends in "-auth-token". */
const isSignInKey = (key: string) => key.startsWith("sb-") && key.includes("auth");

/** A device that stores nothing still keeps its user signed in for as long as the page lives. */
const unstored = new Map<string, string>();

const sessionKey = (): string | undefined =>
  [...storedKeys("local"), ...storedKeys("session"), ...unstored.keys()].find(
    (key) => isSignInKey(key) && key.endsWith("-auth-token"),
  );

/** True while a session is stored; says nothing about whether it is still good. */
export const hasStoredSession = (): boolean => sessionKey() !== undefined;

/** The session that this tab's requests are sent with. */
export function storedSession(): Session | null {
  const key = sessionKey();
  return key ? JSON.parse(sessionStore.getItem(key) ?? "null") : null;
}

const watchers = new Set<() => void>();
const tellWatchers = () => {
  for (const changed of watchers) changed();
};

/** Calls back when a session is stored or removed, on this page or in another tab. Needs no backend client. */
export function watchStoredSession(changed: () => void): () => void {
  watchers.add(changed);
  window.addEventListener("storage", changed);
  return () => {
    watchers.delete(changed);
    window.removeEventListener("storage", changed);
  };
}

let chosen: "local" | "session" | null = null;

/**
 * Decides where the session of a sign-in is kept: on the device, or until the browser closes. Null leaves a session
 * where it lies.
 */
export function rememberSession(remember: boolean | null): void {
  chosen = remember === null ? null : remember ? "local" : "session";
}

/**
 * Where the backend client keeps its session. A session that began in session storage stays there when its
 * token is renewed; nothing ever lies in both.
 */
export const sessionStore = {
  getItem: (key: string) => readStored(key) ?? readStored(key, "session") ?? unstored.get(key) ?? null,
  setItem(key: string, value: string) {
    const liesInSession = readStored(key) === null && readStored(key, "session") !== null;
    const kind = chosen ?? (liesInSession ? "session" : "local");
    store(key, value, kind);
    forget(key, kind === "local" ? "session" : "local");
    unstored.delete(key);
    if (readStored(key, kind) !== value) {
      forget(key, kind); // full storage keeps the old value
      unstored.set(key, value);
    }
    tellWatchers();
  },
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
