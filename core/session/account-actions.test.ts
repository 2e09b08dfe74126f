/*
 * Runs the account actions against a test backend, with a stubbed `fetch` that notes each address
 * and can play a dead network. A page load is imitated by importing the modules anew, so pages
 * share the two storages but no module state. The backend is started once and keeps its data from
 * test to test, while storages, noted requests and blocked paths are emptied after each one. Much
 * of what follows a registration isn't awaited by the actions, so the tests poll for it.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { type TestBackend, testBackend } from "~/backend/testing/test-backend";
import { openTestWindow } from "~/core/test-window";

const password = "Vornacle-demo-1";
const sessionKey = /^sb-.+-auth-token$/;

let backend: TestBackend;
let localStorage: Storage;
let sessionStorage: Storage;
/** A freshly loaded page on the device whose storage the test runs in. */
let page: Awaited<ReturnType<typeof openPage>>;

async function openPage() {
  // Without this the imports would return the modules of the page before, along with the client
  // and the session it holds in memory.
  vi.resetModules();
  const [actions, { signOut }, { getBackendClient }, { signInClient }, sessionStore] = await Promise.all([
    import("./account-actions"),
    import("./sign-out"),
    import("~/core/backend/client"),
    import("~/core/backend/sign-in-client"),
    import("~/core/backend/session-store"),
  ]);
  return { ...actions, ...sessionStore, signOut, client: getBackendClient(), auth: signInClient() };
}

const storedIn = () => ({
  local: Object.keys(localStorage).some((key) => sessionKey.test(key)),
  session: Object.keys(sessionStorage).some((key) => sessionKey.test(key)),
});

/** Requests to these paths find no network. */
const unreachable: RegExp[] = [];
const requests: string[] = [];

beforeAll(async () => {
  backend = await testBackend();
  ({ localStorage, sessionStorage } = openTestWindow(backend.url));
  // Taken before the stub replaces it; otherwise the stub would call itself without end.
  const { fetch } = globalThis;
  vi.stubGlobal("fetch", async (input: RequestInfo | URL, init?: RequestInit) => {
    const address = input instanceof Request ? input.url : String(input);
    requests.push(address);
    // Browsers report a failed connection as a `TypeError` too. The address is noted before this,
    // so blocked requests can also be found in `requests`.
    if (unreachable.some((path) => path.test(address))) throw new TypeError("Failed to fetch");
    return fetch(input, init);
  });
});
afterAll(() => backend.stop());
beforeEach(async () => {
  page = await openPage();
});
afterEach(async () => {
  // Both lists are emptied in place, since the stub keeps using these same arrays.
  unreachable.length = 0;
  requests.length = 0;
  // The client of the old page has to stop its timer, or it could renew a session in the middle of
  // the next test.
  await page.auth.stopAutoRefresh();
  localStorage.clear();
  sessionStorage.clear();
});

it.each([
  [true, { local: true, session: false }],
  [false, { local: false, session: true }],
])("with remember %s the session lies in %j, also once renewed on a later page", async (remember, place) => {
  // A refused sign-in comes first, to show that it leaves no session in either storage.
  expect(await page.signIn("follower@vornacle.test", "wrong", remember)).toEqual({
    error: new Error("Invalid login credentials"),
  });
  expect(storedIn()).toEqual({ local: false, session: false });
  expect(await page.signIn("follower@vornacle.test", password, remember)).toEqual({ error: null });
  expect(storedIn()).toEqual(place);

  // The new page isn't told `remember` again, so the renewed session has to stay where the old one
  // was found.
  page = await openPage();
  expect((await page.auth.refreshSession()).error).toBeNull();
  expect(storedIn()).toEqual(place);
});

it("signs out every device, and is gone from this one before the backend has answered", async () => {
  await page.signIn("trader@vornacle.test", password);
  const { data } = await page.auth.getSession();
  // Signs in past the page's client, which gives the same user a second session that this device
  // knows nothing about.
  const otherDevice = await fetch(`${backend.url}/auth/v1/token?grant_type=password`, {
    method: "POST",
    headers: { apikey: "vornacle-public-key" },
    body: JSON.stringify({ email: "trader@vornacle.test", password }),
  }).then((answer) => answer.json());
  // An entry other than the session, so that the empty storage below proves more than the removal
  // of the token.
  localStorage.setItem("vornacle_user_intent", "follow");

  const ended = page.signOut();
  const answered = vi.fn();
  void ended.then(answered);
  // One turn of the timer queue is enough for the local part of signing out, while the backend's
  // answer is still to come.
  await new Promise((resolve) => setTimeout(resolve));
  expect(localStorage).toHaveLength(0);
  expect(answered).not.toHaveBeenCalled();
  expect(await ended).toBe(true);
  for (const token of [data.session?.access_token, otherDevice.access_token]) {
    const answer = await fetch(`${backend.url}/auth/v1/user`, { headers: { authorization: `Bearer ${token}` } });
    expect((await answer.json()).code).toBe("session_not_found");
  }
});

it("signs out of a dead backend", async () => {
  await page.signIn("pro@vornacle.test", password);
  // Matches every address, so from here on no request gets through.
  unreachable.push(/./);
  expect(await page.signOut()).toBe(false);
  expect(localStorage).toHaveLength(0);
});

it("signs out a page whose session was ended elsewhere, and leaves one in peace whose token was only refused", async () => {
  await page.signIn("elite@vornacle.test", password);
  const { data } = await page.auth.getSession();
  // Has a client of its own but the same storage, like a second tab.
  const secondPage = await openPage();
  const read = () => secondPage.client.from("profiles").select("user_id").limit(1);
  const stale = `Bearer ${data.session?.access_token}`;
  const key = Object.keys(localStorage).find((name) => sessionKey.test(name)) ?? "";
  // Only the token is replaced, by one with an expiry one second into 1970. The copied
  // `expires_at` still lies ahead, so the client can't tell from the session that the token is
  // stale and learns it from the refusal.
  localStorage.setItem(key, JSON.stringify({ ...data.session, access_token: backend.tokens.sign({ exp: 1 }) }));
  // The result is ignored, since this read may be refused. What counts is that a later one
  // succeeds.
  await read();
  await vi.waitFor(async () => expect((await read()).error).toBeNull());

  // Ends the session with the token read before the stored copy was replaced, and without the
  // second page taking part.
  await fetch(`${backend.url}/auth/v1/logout?scope=global`, { method: "POST", headers: { authorization: stale } });
  expect((await read()).error?.message).toBe("The session has ended");
  await vi.waitFor(() => expect(storedIn()).toEqual({ local: false, session: false }));
  // The hook after each test stops only the client of `page`.
  await secondPage.auth.stopAutoRefresh();
});

it("keeps the user signed in on a device that stores nothing", async () => {
  const full = vi.spyOn(Object.getPrototypeOf(localStorage), "setItem").mockImplementation(() => {
    throw new Error("The quota has been exceeded");
  });
  await page.signIn("follower@vornacle.test", password);
  // Restored before the checks, so that signing out and the tests after this one have a working
  // storage again.
  full.mockRestore();
  expect(localStorage).toHaveLength(0);
  // The storage is empty, so this session can only come from the memory of the page.
  expect((await page.auth.getSession()).data.session?.user.email).toBe("follower@vornacle.test");
  await page.signOut();
  expect((await page.auth.getSession()).data.session).toBeNull();
});

const referrerOf = (email: string) =>
  backend.db.service((sql) =>
    sql(
      `select p.referral_code from referrals r join profiles p on p.user_id = r.referrer_id
       join auth.users u on u.id = r.referred_id where u.email = $1`,
      [email],
    ),
  );

/**
 * Takes the code of an existing profile and stores it as if the user had followed an invitation.
 */
async function someReferralCode(): Promise<string> {
  const find = "select referral_code from profiles where email = 'provider@vornacle.test'";
  const [profile] = await backend.db.service((sql) => sql(find));
  localStorage.setItem("vornacle_referral", profile?.referral_code);
  return profile?.referral_code;
}

it("credits the referrer of a new account and tells the operator", async () => {
  const referral_code = await someReferralCode();
  expect(await page.signUp("new@vornacle.test", "Right-horse-1", "", " New_One ")).toEqual({ error: null });
  // `signUp` doesn't wait for the referral call, so the code may still be there when it returns.
  await vi.waitFor(() => expect(localStorage.getItem("vornacle_referral")).toBeNull());
  expect(await referrerOf("new@vornacle.test")).toEqual([{ referral_code }]);

  const find = "select raw_user_meta_data ->> 'username' as username from auth.users where email = 'new@vornacle.test'";
  expect(await backend.db.service((sql) => sql(find))).toEqual([{ username: "new_one" }]);
  const mails = "select template from email_queue where template in ('new-signup', 'welcome-email') order by 1";
  // Counts the whole queue, one mail of each template. A test that registers an account before
  // this one would change the number.
  await vi.waitFor(async () => expect(await backend.db.service((sql) => sql(mails))).toHaveLength(2));
});

it("keeps the referral code when its call never arrived", async () => {
  const code = await someReferralCode();
  unreachable.push(/process-referral/);
  expect(await page.signUp("offline@vornacle.test", "Right-horse-1", "Off Line", "")).toEqual({ error: null });
  // `announceAccount` starts the referral call after the two for the mails, so its address is the
  // last one noted.
  await vi.waitFor(() => expect(requests.at(-1)).toContain("process-referral"));
  // Leaves time for the failure to be handled; checked at once, the code would be there even if it
  // were dropped a moment later.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(localStorage.getItem("vornacle_referral")).toBe(code);
});

it("says that an address has an account, and calls nothing", async () => {
  const { error } = await page.signUp("provider@vornacle.test", "Right-horse-1", "Somebody", "");
  expect(error?.message).toBe("An account with this email already exists. Please sign in instead.");
  // The messages after a registration all go to `/functions/`, so none of them was sent.
  expect(requests.filter((address) => address.includes("/functions/"))).toEqual([]);
});
