import { afterEach, beforeEach, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../../testing/test-backend";

const operator = "operator@market.test";
const member = "member@market.test";
const password = "Stranger-pass-1";

/** Grown out of a trial: its sample administrator can't sign in any more. */
let backend: TestBackend;
beforeEach(async () => {
  backend = await testBackend({ sampleData: false, adminEmail: operator });
});
afterEach(() => backend.stop());

const rows = (statement: string, ...values: string[]) => backend.db.service((sql) => sql(statement, values));

async function call(path: string, body: object, token?: string, method = "POST") {
  const headers = token ? { authorization: `Bearer ${token}` } : undefined;
  const answer = await fetch(`${backend.url}/${path}`, { method, headers, body: JSON.stringify(body) });
  return { status: answer.status, ...(await answer.json()) };
}
const signUp = (email: string) => call("auth/v1/signup", { email, password, data: {} });
const signIn = (email: string) => call("auth/v1/token?grant_type=password", { email, password });

/** Opens the newest link that was mailed to an address. */
async function openLink(to: string) {
  const [letter] = await rows("select link from auth.outbox where recipient = $1 order by id desc limit 1", to);
  return call("auth/v1/verify", Object.fromEntries(new URL(letter?.link).searchParams));
}
const administrators = async () =>
  (await rows("select email from user_roles join auth.users on id = user_id where role = 'admin' order by email"))
    .map(({ email }) => email)
    .filter((email) => email !== "admin@vornacle.test");

it("appoints who reads the operator's mails, and leaves a stranger's password no way in", async () => {
  await signUp(operator);
  const { user } = await openLink(operator);
  expect(user.identities).toEqual([]); // the page asks for a password
  expect(await administrators()).toEqual([operator]);
  expect((await signIn(operator)).status).toBe(400);
  expect(await rows("select description from audit_log where admin_id = ($1::text)::uuid", user.id)).toHaveLength(1);
});

it("lets no member move to the operator's address", async () => {
  await signUp(member);
  const { access_token } = await openLink(member);
  await call("auth/v1/user", { email: operator }, access_token, "PUT");
  expect((await openLink(operator)).status).toBe(403);
  expect(await rows("select from auth.users where email = $1", member)).toHaveLength(1);
  expect(await administrators()).toEqual([]);
});

it("ends all that others hold of an account before its reader is appointed, and appoints once", async () => {
  await signUp(member);
  const thief = await openLink(member);
  // As it may be on a site that began without ADMIN_EMAIL.
  await rows(
    `update auth.users set email = $2, phone = '+15550001111', phone_confirmed_at = now(),
       raw_app_meta_data = '{"google_id": "thief"}' where email = $1`,
    member,
    operator,
  );
  await call("auth/v1/user", { email: "thief@market.test" }, thief.access_token, "PUT");
  await rows(
    "insert into public_api_keys (user_id, label, key_prefix, scopes) values (($1::text)::uuid, 'x', 'x', '{x}')",
    thief.user.id,
  );
  expect((await signIn(operator)).status).toBe(200);
  await call("auth/v1/otp", { phone: "+15550001111" });
  expect((await openLink("+15550001111")).status).toBe(200);
  expect(await administrators()).toEqual([]);

  await call("functions/v1/send-password-reset", { email: operator });
  const { user } = await openLink(operator);
  expect([await administrators(), user.identities]).toEqual([[operator], []]);
  expect((await signIn(operator)).status).toBe(400);
  expect((await openLink("thief@market.test")).status).toBe(403);
  const renewed = await call("auth/v1/token?grant_type=refresh_token", { refresh_token: thief.refresh_token });
  expect(renewed.status).toBe(400);
  expect(await rows("select from public_api_keys where user_id = ($1::text)::uuid and is_active", user.id)).toEqual([]);

  await signUp(member);
  const colleague = await openLink(member);
  await rows("insert into staff_members (user_id, staff_role) values (($1::text)::uuid, 'admin')", colleague.user.id);
  await rows("delete from user_roles where user_id = ($1::text)::uuid", user.id);
  await call("functions/v1/send-password-reset", { email: operator });
  expect((await openLink(operator)).status).toBe(200);
  expect(await administrators()).toEqual([]);
});
