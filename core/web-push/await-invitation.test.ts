// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { decisionKey } from "~/core/chrome/cookie-decision";
import { awaitInvitation } from "./await-invitation";
import { markPushEngagement } from "./mark-push-engagement";

/**
 * Hoisted because `vi.mock` factories run before the rest of the module. Setting `user` to null
 * stands for nobody being signed in.
 */
const backend = vi.hoisted(() => ({ user: "ana" as string | null, subscribe: vi.fn(async () => ({})) }));
vi.mock("~/core/backend/call-function", () => ({ callFunction: backend.subscribe }));
vi.mock("~/core/backend/session-store", () => ({
  storedSession: () => backend.user && { user: { id: backend.user } },
}));

/** A browser with or without a subscription, which it forgets when asked to. */
function browserWith(permission: NotificationPermission, subscribed = false) {
  const subscription = {
    toJSON: () => ({ endpoint: "https://push.example/1", keys: { p256dh: "key", auth: "secret" } }),
    unsubscribe: async () => {
      browser.subscribed = false;
      return true;
    },
  };
  // The one piece of state behind the fake: subscribing and unsubscribing flip it,
  // `getSubscription` reads it at each call, and the tests look at it afterwards.
  const browser = { subscribed };
  const pushManager = {
    getSubscription: async () => (browser.subscribed ? subscription : null),
    subscribe: async () => {
      browser.subscribed = true;
      return subscription;
    },
  };
  vi.stubGlobal("Notification", { permission });
  vi.stubGlobal("navigator", { serviceWorker: { ready: Promise.resolve({ pushManager }) } });
  return browser;
}

const check = (userId = "ana", run = new AbortController()) => awaitInvitation(userId, run.signal);
const day = 24 * 3600_000;

// Fake timers also move `Date.now()`, so the stored times age along with the interval. The cookie
// question counts as answered unless a test removes the answer.
beforeEach(() => {
  vi.useFakeTimers();
  backend.user = "ana";
  localStorage.setItem(decisionKey, "accepted");
});
afterEach(() => {
  localStorage.clear();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.clearAllMocks();
});

it("tells the backend of a subscription once per user", async () => {
  browserWith("granted");
  // The first check for ana subscribes, and the second finds the subscription already sent for
  // her. Ben has the same browser but was not sent yet, so his first check sends it again: two
  // calls in all.
  for (const user of ["ana", "ana", "ben", "ben"]) {
    backend.user = user;
    expect(await check(user)).toBe(false);
  }
  expect(backend.subscribe).toHaveBeenCalledTimes(2);
  expect(backend.subscribe).toHaveBeenCalledWith("push-subscribe", {
    action: "subscribe",
    endpoint: "https://push.example/1",
    p256dh: "key",
    auth: "secret",
  });
});

it("drops a subscription that the backend refused or nobody was signed in for, and tries again", async () => {
  const browser = browserWith("granted");
  backend.subscribe.mockRejectedValueOnce(new Error("refused"));
  await expect(check()).rejects.toThrow("refused");
  // The refused subscription must be gone, or the next check would find one and not subscribe
  // anew.
  expect(browser.subscribed).toBe(false);

  backend.user = null;
  await check();
  expect(browser.subscribed).toBe(false);

  backend.user = "ana";
  await check();
  expect(browser.subscribed).toBe(true);
  // The refused call and the last one; the check without a user sent nothing.
  expect(backend.subscribe).toHaveBeenCalledTimes(2);
});

it("invites at the first test from 45 s after the engagement on", async () => {
  browserWith("default");
  const invited = vi.fn();
  void check().then(invited);
  // Without a stored engagement its age counts as 0, so no amount of waiting makes the invitation
  // due.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(invited).not.toHaveBeenCalled();
  markPushEngagement();
  await vi.advanceTimersByTimeAsync(44_000);
  // A second engagement must not restart the wait. The first was at 60 s, so at the test at 105 s
  // it is 45 s old and due; counted from this one, at 104 s, it would be 1 s old.
  markPushEngagement();
  expect(invited).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(5000);
  expect(invited).toHaveBeenCalledWith(true);
});

it("waits until the question about cookies is answered", async () => {
  browserWith("default");
  localStorage.removeItem(decisionKey);
  markPushEngagement();
  const invited = vi.fn();
  void check().then(invited);
  // The engagement is older than 45 s by now, so only the missing answer holds the invitation
  // back. Any answer will do, even one that allows essential cookies only.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(invited).not.toHaveBeenCalled();
  localStorage.setItem(decisionKey, "essential_only");
  await vi.advanceTimersByTimeAsync(5000);
  expect(invited).toHaveBeenCalledWith(true);
});

it("subscribes who allows notifications elsewhere meanwhile, instead of inviting them", async () => {
  const browser = browserWith("default");
  const invited = check();
  await vi.advanceTimersByTimeAsync(5000);
  // Nobody has engaged here: the wait ends because the permission is no longer `default`, and the
  // next test, at most 5 s later, notices it.
  vi.stubGlobal("Notification", { permission: "granted" });
  await vi.advanceTimersByTimeAsync(5000);
  expect(await invited).toBe(false);
  expect(browser.subscribed).toBe(true);
});

it("stops testing when the user changes", async () => {
  browserWith("default");
  const run = new AbortController();
  // Not awaited, since the promise stays open for good once the run is aborted. The one timer
  // counted below is the interval that tests whether the invitation is due.
  void check("ana", run);
  await vi.advanceTimersByTimeAsync(5000);
  expect(vi.getTimerCount()).toBe(1);
  run.abort();
  expect(vi.getTimerCount()).toBe(0);
});

// The rest after a dismissal is 7 days: an hour less is still too early, exactly 7 days is enough.
// A denied permission rules the invitation out however long ago the dismissal was.
it.each([
  [7 * day - 3600_000, "default", false],
  [7 * day, "default", true],
  [30 * day, "denied", false],
] as const)("%i ms after a dismissal, with the permission %s, invites: %s", async (ago, permission, invites) => {
  browserWith(permission);
  // A text that is no number is read as time 0, so the user counts as engaged long ago and the
  // check resolves without any timer being moved.
  localStorage.setItem("vn_push_engaged_at", "long ago");
  localStorage.setItem("vn_push_dismissed_at", String(Date.now() - ago));
  expect(await check()).toBe(invites);
});
