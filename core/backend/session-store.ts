import { forget, readStored, store, storedKeys } from "~/core/storage";

const isSessionKey = (key: string) => key.startsWith("sb-") && key.includes("auth");

let rememberNext = true;

/** Decides where the session of the next sign-in is kept: on the device, or until the browser closes. */
export function rememberSession(remember: boolean): void {
  rememberNext = remember;
}

/**
 * Where the backend client keeps its session. A session that began in session storage stays there when its
 * token is renewed; nothing ever lies in both.
 */
export const sessionStore = {
  getItem: (key: string) => readStored(key) ?? readStored(key, "session"),
  setItem(key: string, value: string) {
    const staysInSession = readStored(key) === null && readStored(key, "session") !== null;
    const kind = staysInSession || !rememberNext ? "session" : "local";
    store(key, value, kind);
    forget(key, kind === "local" ? "session" : "local");
  },
  removeItem(key: string) {
    forget(key);
    forget(key, "session");
  },
};

/** Removes the session and everything else the client keeps for sign-in. */
export function forgetSession(): void {
  for (const kind of ["local", "session"] as const) {
    for (const key of storedKeys(kind)) if (isSessionKey(key)) forget(key, kind);
  }
}
