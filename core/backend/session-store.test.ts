// @vitest-environment jsdom
import { expect, it } from "vitest";
import { rememberSession, sessionKey, sessionStore, storedSession } from "./session-store";

const sessionOf = (email: string) => JSON.stringify({ user: { email } });

it("keeps a tab's own session, and the device's, apart", () => {
  rememberSession(false);
  sessionStore.setItem(sessionKey, sessionOf("ana@x.test"));
  rememberSession(null);
  localStorage.setItem(sessionKey, sessionOf("ben@x.test")); // another tab
  expect(storedSession()?.user.email).toBe("ana@x.test");

  sessionStore.setItem(sessionKey, sessionOf("ana.renewed@x.test"));
  expect(storedSession()?.user.email).toBe("ana.renewed@x.test");
  expect(localStorage.getItem(sessionKey)).toBe(sessionOf("ben@x.test"));

  // Whoever is signed out here doesn't go on as somebody else.
  sessionStore.removeItem(sessionKey);
  expect(storedSession()).toBeNull();
});

it("takes a broken text for no session", () => {
  localStorage.setItem(sessionKey, "{");
  expect(storedSession()).toBeNull();
});
