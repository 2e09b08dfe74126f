import type { Session } from "@supabase/supabase-js";
import { backendUrl } from "~/core/settings";
import { forget, readStored, store, storedKeys } from "~/core/storage";

/** The name under which the session is stored. `entry-redirect.ts` recognises it by its beginning and end. */
export const sessionKey = `sb-${new URL(backendUrl).hostname.split(".")[0]}-auth-token`;

/** Everything the client keeps for sign-in. */
const isSignInKey = (key: string) => key.startsWith("sb-") && key.includes("auth");

/** Values that the device couldn't store: they keep a user signed in for as long as the page lives. */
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

function sessionIn(text: string | null): Session | null {
  try {
    return JSON.parse(text ?? "null");
  } catch {
    return null;
  }
}

/**
 * Stored in a tab that was signed out while the device keeps another user's session, so that the tab doesn't go on as
 * that user.
 */
const nobody = "null";

const userIn = (text: string | null): string | undefined => sessionIn(text)?.user?.id;

/** Whether the device keeps the session of another user than a tab does. */
function isSharedWithAnother(own: string | null): boolean {
  const user = userIn(readStored(sessionKey));
  return own !== null && user !== undefined && user !== userIn(own);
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
 * Counts the end of a new session from the device's own clock, by which it is checked later. If that clock is ahead,
 * the time that the backend names would be over at once, for each new session again.
 */
function endingByOwnClock(value: string): string {
  const session = sessionIn(value);
  if (!session?.expires_in || session.refresh_token === storedSession()?.refresh_token) return value;
  return JSON.stringify({ ...session, expires_at: Math.round(Date.now() / 1000) + session.expires_in });
}

/**
 * Where the backend client keeps its session. A session that began in one tab stays in that tab when its token is
 * renewed, and the tab prefers it to the device's, which another tab may have stored since.
 */
export const sessionStore = {
  getItem: (key: string) => unstored.get(key) ?? readStored(key, "session") ?? readStored(key),
  setItem(key: string, text: string) {
    const value = key === sessionKey ? endingByOwnClock(text) : text;
    const kind = chosen ?? ([null, nobody].includes(readStored(key, "session")) ? "local" : "session");
    store(key, value, kind);
    if (kind === "local") forget(key, "session");
    else if (chosen && !isSharedWithAnother(value)) forget(key);
    unstored.delete(key);
    if (readStored(key, kind) !== value) {
      forget(key, kind); // full storage keeps the old value
      unstored.set(key, value);
    }
    tellWatchers();
  },
  removeItem: (key: string) => forgetAll((stored) => stored === key),
};

/** Removes this tab's session and everything else the client keeps for sign-in. */
export const forgetSession = (): void => forgetAll(isSignInKey);

function forgetAll(isMeant: (key: string) => boolean): void {
  const staysOnDevice = isSharedWithAnother(readStored(sessionKey, "session"));
  for (const key of storedKeys("session").filter(isMeant)) forget(key, "session");
  if (staysOnDevice) store(sessionKey, nobody, "session");
  else for (const key of storedKeys().filter(isMeant)) forget(key);
  for (const key of [...unstored.keys()].filter(isMeant)) unstored.delete(key);
  tellWatchers();
}

/**
 * Corrects what the session says of its user, who may have changed it on another device since the last renewal. Empty
 * facts change nothing.
 */
export function correctUser(userId: string, facts: Record<string, string | null>): void {
  const session = storedSession();
  if (session?.user.id !== userId) return;
  const { user } = session;
  const changed = Object.entries(facts).filter(([name, fact]) => fact && fact !== user.user_metadata[name]);
  if (changed.length === 0) return;
  const user_metadata = { ...user.user_metadata, ...Object.fromEntries(changed) };
  sessionStore.setItem(sessionKey, JSON.stringify({ ...session, user: { ...user, user_metadata } }));
}

let known: { text: string | null; session: Session | null } = { text: null, session: null };

/** The session that this tab's requests are sent with; the same object as long as it doesn't change. */
export function storedSession(): Session | null {
  const text = sessionStore.getItem(sessionKey);
  if (text !== known.text) known = { text, session: sessionIn(text) };
  return known.session;
}

export const hasExpired = (): boolean =>
  (storedSession()?.expires_at ?? Number.POSITIVE_INFINITY) * 1000 < Date.now() + 30_000;
