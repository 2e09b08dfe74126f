import { createClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { WebSocket } from "ws";
import { type TestBackend, testBackend } from "../../testing/test-backend";

const password = "Right-horse-1";

let backend: TestBackend;

beforeAll(async () => {
  backend = await testBackend();
  await backend.db.service((sql) =>
    sql(`insert into user_bans (user_id, reason, ban_type)
         select id, 'test', 'permanent' from auth.users where email = 'elite@vornacle.test'`),
  );
});
afterAll(() => backend.stop());

/** One more device, signed out. */
const device = () =>
  createClient(backend.url, backend.keys.anon, {
    auth: { flowType: "pkce", persistSession: false, autoRefreshToken: false, detectSessionInUrl: false },
    realtime: { transport: WebSocket as never },
  }).auth;

async function newestLink(to: string) {
  const [mail] = await backend.db.service((sql) =>
    sql("select link from auth.outbox where recipient = $1 order by id desc limit 1", [to]),
  );
  const { origin, pathname, searchParams } = new URL(mail?.link);
  return {
    page: origin + pathname,
    next: searchParams.get("next"),
    token_hash: searchParams.get("token_hash") ?? "",
    type: searchParams.get("type") as "signup",
  };
}

/** Signs up, opens the mailed link and gives the signed-in device. */
async function join(email: string) {
  const auth = device();
  await auth.signUp({ email, password });
  const { token_hash, type } = await newestLink(email);
  const { data, error } = await auth.verifyOtp({ token_hash, type });
  expect(error).toBeNull();
  return { auth, session: data.session as NonNullable<typeof data.session> };
}

const userWith = (accessToken: string) =>
  fetch(`${backend.url}/auth/v1/user`, { headers: { authorization: `Bearer ${accessToken}` } });

it("leads from the sign-up over the mailed link to a session", async () => {
  const auth = device();
  const email = "New.Person@vornacle.test";
  const { data } = await auth.signUp({ email, password, options: { data: { username: "new_person" } } });
  expect(data.session).toBeNull();
  expect(data.user?.identities).toHaveLength(1);
  expect((await auth.signInWithPassword({ email, password })).error?.message).toBe("Email not confirmed");

  const first = await newestLink("new.person@vornacle.test");
  expect(first).toMatchObject({ page: "http://localhost:4400/auth/verify", type: "signup", next: "/" });
  await auth.resend({ type: "signup", email });
  const second = await newestLink("new.person@vornacle.test");
  const open = ({ token_hash }: { token_hash: string }) => auth.verifyOtp({ token_hash, type: "signup" });
  expect((await open(first)).data.session?.user.user_metadata).toEqual({ username: "new_person" });
  for (const used of [first, second]) expect((await open(used)).error?.code).toBe("otp_expired");

  expect((await auth.getUser()).data.user?.email).toBe("new.person@vornacle.test");
  expect((await device().signInWithPassword({ email, password })).error).toBeNull();
});

it.each([
  ["http://localhost:4400/provider/northline?tab=signals", "/provider/northline?tab=signals"],
  ["http://localhost:4400//example.com", "/"],
  ["https://example.com/dashboard", "/"],
])("mails a newcomer who came for %s a link that leads to %s", async (emailRedirectTo, next) => {
  const email = `passer-by-${emailRedirectTo.length}@vornacle.test`;
  await device().signUp({ email, password, options: { emailRedirectTo } });
  expect(await newestLink(email)).toMatchObject({ page: "http://localhost:4400/auth/verify", next });
  await device().resend({ type: "signup", email, options: { emailRedirectTo } });
  expect(await newestLink(email)).toMatchObject({ next });
});

it("lets an address that was never confirmed sign up anew", async () => {
  const email = "again@vornacle.test";
  await device().signUp({ email, password: "Somebody-else-1" });
  const old = await newestLink(email);
  const { auth } = await join(email);
  await auth.updateUser({ password });
  expect((await device().verifyOtp(old)).error).not.toBeNull();
  expect((await device().signInWithPassword({ email, password: "Somebody-else-1" })).error).not.toBeNull();
  expect((await device().signInWithPassword({ email, password })).error).toBeNull();
});

describe("an address with which two people sign up", () => {
  const theirs = "Somebody-else-1";
  const signUpAs = (email: string, secret: string, username: string) =>
    device().signUp({ email, password: secret, options: { data: { username } } });
  const works = async (email: string, secret: string) =>
    (await device().signInWithPassword({ email, password: secret })).error === null;
  const username = async (email: string) => {
    const [row] = await backend.db.service((sql) => sql("select username from profiles where email = $1", [email]));
    return row?.username;
  };

  it("holds neither password, whichever of the links is opened", async () => {
    for (const opened of [0, 1]) {
      const email = `raced-${opened}@vornacle.test`;
      await signUpAs(email, password, `raced_owner_${opened}`);
      const own = await newestLink(email);
      await signUpAs(email, theirs, `raced_stranger_${opened}`);
      const link = [own, await newestLink(email)][opened];
      const { data } = await device().verifyOtp(link as typeof own);
      expect(data.user).toMatchObject({ email, identities: [], user_metadata: {} }); // the page asks for a new one
      expect([await works(email, password), await works(email, theirs)]).toEqual([false, false]);
      expect(await username(email)).toBeNull();
    }
  });

  it("holds neither when the mail is asked for again", async () => {
    const email = "asked-again@vornacle.test";
    await signUpAs(email, password, "asked_owner");
    await signUpAs(email, theirs, "asked_stranger");
    await device().resend({ type: "signup", email });
    expect((await device().verifyOtp(await newestLink(email))).error).toBeNull();
    expect([await works(email, password), await works(email, theirs)]).toEqual([false, false]);
    expect(await username(email)).toBeNull();
  });

  it("lets nobody but the reader of its mails in when no more of them are sent", async () => {
    const email = "flooded@vornacle.test";
    for (let i = 0; i < 5; i++) await signUpAs(email, theirs, "flooding");
    const last = await newestLink(email);
    await signUpAs(email, password, "flooded");
    expect(await newestLink(email)).toEqual(last);
    expect((await device().verifyOtp(last)).error).toBeNull();
    expect([await works(email, theirs), await username(email)]).toEqual([false, null]);
  });
});

it("keeps the password of who signs up twice with the same one, however the link was asked for", async () => {
  const email = "twice@vornacle.test";
  await device().signUp({ email, password });
  await device().signUp({ email, password });
  expect((await device().signInWithPassword({ email, password })).error?.message).toBe("Email not confirmed");
  await device().resend({ type: "signup", email });
  expect((await device().verifyOtp(await newestLink(email))).error).toBeNull();
  expect((await device().signInWithPassword({ email, password })).error).toBeNull();
});

it("drops a password that nobody has confirmed when the owner of the address asks for a new one", async () => {
  const email = "prepared@vornacle.test";
  await device().signUp({ email, password });
  await fetch(`${backend.url}/functions/v1/send-password-reset`, { method: "POST", body: JSON.stringify({ email }) });
  expect((await device().verifyOtp(await newestLink(email))).error).toBeNull();
  expect((await device().signInWithPassword({ email, password })).error?.message).toBe("Invalid login credentials");
});

it("answers a sign-up with a confirmed address like any other, but for the identities", async () => {
  const email = "trader@vornacle.test";
  const real = await device().signUp({ email: "fresh@vornacle.test", password });
  const madeUp = await device().signUp({ email, password });
  expect(madeUp.data.user?.identities).toEqual([]);
  expect(Object.keys(madeUp.data.user ?? {})).toEqual(Object.keys(real.data.user ?? {}));
  await expect(newestLink(email)).rejects.toThrow();
  expect((await device().signInWithPassword({ email, password })).error?.message).toBe("Invalid login credentials");
});

it.each([
  ["a wrong password", "pro@vornacle.test", "wrong", "Invalid login credentials"],
  ["an unknown address", "nobody@vornacle.test", password, "Invalid login credentials"],
  ["a banned user", "elite@vornacle.test", "Vornacle-demo-1", "Your account is suspended"],
])("refuses %s", async (_case, email, typed, message) => {
  expect((await device().signInWithPassword({ email, password: typed })).error?.message).toBe(message);
});

it("renews a session twice within seconds, and ends it when an old token comes back later", async () => {
  const { session } = await join("renewal@vornacle.test");
  const renew = (refresh_token: string) => device().refreshSession({ refresh_token });
  const first = await renew(session.refresh_token);
  const second = await renew(session.refresh_token);
  const next = first.data.session?.refresh_token ?? "";
  expect(next).not.toBe(session.refresh_token);
  expect(second.error).toBeNull();

  await backend.db.service((sql) => sql("update auth.refresh_tokens set used_at = used_at - interval '11 seconds'"));
  expect((await renew(session.refresh_token)).error?.code).toBe("refresh_token_already_used");
  expect((await renew(next)).error?.code).toBe("refresh_token_not_found");
  expect((await userWith(session.access_token)).status).toBe(403);
});

it("ends every session with one sign-out", async () => {
  const { auth, session } = await join("everywhere@vornacle.test");
  const other = device();
  await other.signInWithPassword({ email: "everywhere@vornacle.test", password });
  expect((await userWith(session.access_token)).status).toBe(200);
  expect((await other.signOut()).error).toBeNull();
  const ended = await userWith(session.access_token);
  expect([ended.status, (await ended.json()).code]).toEqual([403, "session_not_found"]);
  expect((await auth.refreshSession()).error).not.toBeNull();
});

it.each([
  ["half a character", { full_name: "a\ud800" }],
  ["a name that is too long", { full_name: "x".repeat(1000) }],
  ["more than fits into a token", { note: "x".repeat(6000) }],
])("refuses a sign-up with %s", async (_case, data) => {
  const { error } = await device().signUp({ email: "odd@vornacle.test", password, options: { data } });
  expect(error?.status).toBe(400);
});

it.each([
  "<reader@vornacle.test>",
  '"reader"@vornacle.test',
  "(me)reader@vornacle.test",
  "\u200breader@vornacle.test",
  "reader@vornacle.test.",
  "reader@ｖornacle.test",
  "reader@mail。vornacle.test",
])("makes no second account of another spelling, %j", async (email) => {
  expect((await device().signUp({ email, password })).error?.message).toBe("Please enter a valid email address");
});

it("believes no forged or expired token", async () => {
  const { session } = await join("forged@vornacle.test");
  const claims = backend.tokens.read(session.access_token);
  const [head = "", body = "", signature] = session.access_token.split(".");
  const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64url");
  const forged = {
    expired: backend.tokens.sign({ ...claims, exp: Math.floor(Date.now() / 1000) }),
    changed: [head, encode({ ...claims, sub: "00000000-0000-0000-0000-000000000000" }), signature].join("."),
    unsigned: [encode({ alg: "none" }), body, ""].join("."),
    "for a file": backend.tokens.sign({ file: "kyc-documents/x" }),
  };
  for (const [how, token] of Object.entries(forged)) expect((await userWith(token)).status, how).toBe(401);
});

it("changes the address only once its link is opened, and tells the old one", async () => {
  const { auth } = await join("old@vornacle.test");
  await fetch(`${backend.url}/functions/v1/send-password-reset`, {
    method: "POST",
    body: JSON.stringify({ email: "old@vornacle.test", redirectUrl: "https://evil.test" }),
  });
  const recovery = await newestLink("old@vornacle.test");
  expect(recovery).toMatchObject({ page: "http://localhost:4400/auth/verify", next: "/reset-password" });

  expect((await auth.updateUser({ email: "moved@vornacle.test" })).data.user?.email).toBe("old@vornacle.test");
  expect(await newestLink("old@vornacle.test")).toEqual(recovery);
  const opened = await device().verifyOtp(await newestLink("moved@vornacle.test"));
  expect(opened.data.user?.email).toBe("moved@vornacle.test");
  expect(await newestLink("old@vornacle.test")).toMatchObject({ page: "http://localhost:4400/contact" });
  expect((await device().verifyOtp(recovery)).error?.code).toBe("otp_expired");

  await auth.updateUser({ email: "a-thiefs@vornacle.test" });
  await auth.updateUser({ password: "Another-one-2" }); // who sees to a stolen session
  expect((await device().verifyOtp(await newestLink("a-thiefs@vornacle.test"))).error).not.toBeNull();

  await auth.updateUser({ email: "trader@vornacle.test" });
  expect((await device().verifyOtp(await newestLink("trader@vornacle.test"))).error).not.toBeNull();
});

it("changes the password of the session's user and ends all other sessions", async () => {
  const { auth, session } = await join("secret@vornacle.test");
  const other = await device().signInWithPassword({ email: "secret@vornacle.test", password });
  expect((await auth.updateUser({ password: "short" })).error?.message).toBe("Password must be at least 8 characters");
  await auth.updateUser({ password: "Another-one-2" });
  const answer = (typed: string) => device().signInWithPassword({ email: "secret@vornacle.test", password: typed });
  expect((await answer(password)).error).not.toBeNull();
  expect((await answer("Another-one-2")).error).toBeNull();
  expect((await userWith(session.access_token)).status).toBe(200);
  expect((await userWith(other.data.session?.access_token ?? "")).status).toBe(403);
});

it("tells of a new password, and of what still opens the account", async () => {
  const email = "told@vornacle.test";
  const { auth, session } = await join(email);
  const letters = () =>
    backend.db.service((sql) =>
      sql("select payload ->> 'text' as text from email_queue where recipient = $1", [email]),
    );
  await auth.updateUser({ data: { full_name: "Tom" } });
  expect(await letters()).toEqual([]);
  await auth.updateUser({ password: "Another-one-2" });
  const [first] = await letters();
  expect(first?.text).toMatch(/^The password of your Vornacle account was changed/);
  expect(first?.text).not.toContain("still work");

  // As a thief leaves them: the labels are theirs.
  await backend.db.service(async (sql) => {
    await sql("update profiles set subscription_tier = 'elite' where user_id = $1::uuid", [session.user.id]);
    await sql(
      `insert into public_api_keys (user_id, key_prefix, label, scopes, is_active)
       values ($1::uuid, 'vn_12345', 'Ask help.evil.test', '{}', true), ($1::uuid, 'vn_67890', 'Ended', '{}', false)`,
      [session.user.id],
    );
    await sql(
      "insert into ea_api_keys (user_id, key_hash, key_prefix, label) values ($1::uuid, 'a', 'ea_12345', 'Desk')",
      [session.user.id],
    );
    await sql(
      `insert into signal_alert_preferences (user_id, webhook_url)
       values ($1::uuid, 'https://me:word@hooks.evil.test/secret?a=b')`,
      [session.user.id],
    );
  });
  await auth.updateUser({ password: "Another-one-3" });
  const [, second] = await letters();
  const site = backend.settings.siteOrigin;
  expect(second?.text).toContain(
    `API keys\n> vn_12345… Ask help. evil. test\nSee and revoke them: ${site}/settings?tab=api_keys`,
  );
  expect(second?.text).toContain(`> ea_12345… Desk\nSee and revoke them: ${site}/ea-setup`);
  expect(second?.text).toContain(`Webhook\n> hooks. evil. test\nSee and remove it: ${site}/alert-settings`);
  expect(second?.text).not.toMatch(/Ended|secret|word@/);
});

it("changes what it is told of the user's data, and keeps the rest", async () => {
  const { auth } = await join("renamed@vornacle.test");
  await auth.updateUser({ data: { full_name: "Ana Ruiz", avatar_url: "/a.png" } });
  await auth.updateUser({ data: { full_name: "Ana Sol" } });
  expect((await auth.getUser()).data.user?.user_metadata).toEqual({ full_name: "Ana Sol", avatar_url: "/a.png" });
});

it("signs in by a link sent to a phone", async () => {
  expect((await device().signInWithOtp({ phone: "+15550001111" })).error).toBeNull();
  const link = await newestLink("+15550001111");
  expect(link).toMatchObject({ type: "magiclink", next: "/auth" });
  expect((await device().verifyOtp(link)).data.user?.phone).toBe("+15550001111");
});
