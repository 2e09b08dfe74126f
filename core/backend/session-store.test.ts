// @vitest-environment jsdom
import { afterEach, expect, it, vi } from "vitest";
import {
  correctUser,
  forgetSession,
  hasExpired,
  rememberSession,
  sessionKey,
  sessionStore,
  storedSession,
} from "./session-store";

/**
 * Users are compared by id, so a renewed email must come with the old id.
 */
const sessionOf = (email: string, id = email) => JSON.stringify({ user: { id, email } });

afterEach(() => {
  // Clearing storage leaves the place chosen by rememberSession as it was, so a test must undo its
  // own choice.
  localStorage.clear();
  sessionStorage.clear();
});

it("keeps a tab's own session, and the device's, apart", () => {
  rememberSession(false);
  sessionStore.setItem(sessionKey, sessionOf("ana@x.test"));
  // With no place chosen, the next write goes where a session already lies, here the tab.
  rememberSession(null);
  localStorage.setItem(sessionKey, sessionOf("ben@x.test")); // another tab
  expect(storedSession()?.user.email).toBe("ana@x.test");

  sessionStore.setItem(sessionKey, sessionOf("ana.renewed@x.test", "ana@x.test"));
  expect(storedSession()?.user.email).toBe("ana.renewed@x.test");
  expect(localStorage.getItem(sessionKey)).toBe(sessionOf("ben@x.test"));

  // Signing out of this tab neither ends the device's session, which is another user's, nor goes on with it.
  sessionStore.removeItem(sessionKey);
  // The removal left the text "null" in the tab, since the device holds ben's session. That mark
  // isn't ben either, so this second removal spares his session too.
  forgetSession();
  expect(storedSession()).toBeNull();
  expect(localStorage.getItem(sessionKey)).toBe(sessionOf("ben@x.test"));

  // The mark counts as no session, so cleo's goes to the device and replaces ben's.
  sessionStore.setItem(sessionKey, sessionOf("cleo@x.test"));
  expect(storedSession()?.user.email).toBe("cleo@x.test");
});

it("takes the user's new name over, and nobody else's", () => {
  const session = {
    access_token: "a",
    user: { id: "ana", user_metadata: { full_name: "Ana Ruiz", avatar_url: "/a" } },
  };
  sessionStore.setItem(sessionKey, JSON.stringify(session));
  correctUser("ben", { full_name: "Ben" });
  // The null is filtered out, so the old avatar stays.
  correctUser("ana", { full_name: "Ana Sol", avatar_url: null });
  const user_metadata = { full_name: "Ana Sol", avatar_url: "/a" };
  expect(storedSession()).toEqual({ access_token: "a", user: { id: "ana", user_metadata } });
});

it("lets a session last as long as it is good, whatever the device's clock says", () => {
  const now = Date.now();
  // Two hours ahead, the named end is already an hour past; storing counts 3600 seconds from this
  // clock instead.
  vi.useFakeTimers({ now: now + 7_200_000 });
  const session = { access_token: "a", expires_in: 3600, expires_at: Math.round(now / 1000) + 3600 };
  // Within one second, the backend gives two sessions the same access token.
  for (const refresh_token of ["first", "second"]) {
    sessionStore.setItem(sessionKey, JSON.stringify({ ...session, refresh_token }));
    expect(hasExpired()).toBe(false);
  }
  vi.advanceTimersByTime(1_800_000);
  // The refresh token is the same, so the end stays put. Counted anew, it would lie half an hour
  // beyond the last check.
  sessionStore.setItem(sessionKey, JSON.stringify({ ...storedSession(), user: { id: "ana" } }));
  vi.advanceTimersByTime(1_800_000);
  expect(hasExpired()).toBe(true);
  vi.useRealTimers();
});

it("signs a user out of both places", () => {
  sessionStorage.setItem(sessionKey, sessionOf("ana@x.test"));
  localStorage.setItem(sessionKey, sessionOf("ana@x.test"));
  // Both places hold the same user, so the device's copy goes too.
  forgetSession();
  expect(localStorage.getItem(sessionKey)).toBeNull();
});

it("takes a broken text for no session", () => {
  localStorage.setItem(sessionKey, "{");
  expect(storedSession()).toBeNull();
});
