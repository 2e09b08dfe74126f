/*
 * Calls the backend's functions over HTTP and then reads the database to see what they really did,
 * since many answer with success even when they decline to act. Requests without a session go
 * through call, the others through signed-in clients, and rows prepares and inspects data through
 * the service role. All tests share one database, so they make accounts of their own or compare
 * with a count taken beforehand.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../testing/test-backend";

let backend: TestBackend;

beforeAll(async () => {
  // The advisor file has to carry this address, which takes precedence there over the backend's
  // own origin.
  backend = await testBackend({ publicUrl: "http://127.0.0.1:4499" });
});
afterAll(() => backend.stop());

const rows = (statement: string, values: string[] = []) => backend.db.service((sql) => sql(statement, values));

/** Calls a function without a session, as a page does right after the sign-up. */
async function call(name: string, body: unknown) {
  // A refused request doesn't throw here, so tests can read the status and the message of a
  // failure, too.
  const answer = await fetch(`${backend.url}/functions/v1/${name}`, { method: "POST", body: JSON.stringify(body) });
  return { status: answer.status, body: await answer.json() };
}

/**
 * Writes the account directly, with data standing for what its owner entered at the sign-up.
 */
async function newAccount(email: string, data = {}) {
  const [account] = await rows(
    "insert into auth.users (email, raw_user_meta_data) values ($1, ($2::text)::jsonb) returning id",
    [email, JSON.stringify(data)],
  );
  return account?.id as string;
}

const mailsTo = (recipient: string) => rows("select * from email_queue where recipient = $1", [recipient]);

it("answers an unknown function with an error for the page", async () => {
  // Every plain object inherits a property named constructor, so a careless lookup by name would
  // find something to call.
  expect(await call("constructor", {})).toMatchObject({ status: 404, body: { error: "Unknown function" } });
});

/**
 * Serves as a person's name, to see whether a stranger's text and links can travel in the site's
 * mails.
 */
const lure = "Your account is locked. Unlock it at https://evil.test/?a=b or www.evil.test";

it("welcomes a new account once, without a word of whoever typed the address", async () => {
  const id = await newAccount("welcome@vornacle.test", { full_name: lure, name: lure });
  const order = {
    templateName: "welcome-email",
    recipientEmail: "welcome@vornacle.test",
    idempotencyKey: `welcome-${id}`,
  };
  // Both requests carry the same key at the same moment, and still just one mail may result.
  await Promise.all([call("send-transactional-email", order), call("send-transactional-email", order)]);
  const mails = await mailsTo("welcome@vornacle.test");
  expect(mails).toHaveLength(1);
  expect(JSON.stringify(mails[0])).not.toContain("locked");
  // The link leads to the site, not to the publicUrl set above, and ends with a token of 43
  // characters.
  expect(mails[0]?.payload.unsubscribe).toMatch(/^http:\/\/localhost:4400\/unsubscribe\?token=.{43}$/);
});

it("is no relay for mails to others", async () => {
  const before = (await rows("select from email_queue")).length;
  const id = await newAccount("mine@vornacle.test");
  const order = {
    templateName: "welcome-email",
    recipientEmail: "mine@vornacle.test",
    idempotencyKey: `welcome-${id}`,
  };
  // Starts from a valid order and spoils one thing at a time: an address without an account, the
  // address of another account, a key that doesn't name the account and an unknown template. The
  // last one is empty.
  const attempts = [
    { ...order, recipientEmail: "victim@elsewhere.test" },
    { ...order, recipientEmail: "trader@vornacle.test" },
    { ...order, idempotencyKey: "welcome-1" },
    { ...order, templateName: "constructor" },
    {},
  ];
  // The status is 200 each time, so it doesn't tell the caller which addresses have an account.
  for (const attempt of attempts) expect((await call("send-transactional-email", attempt)).status).toBe(200);
  expect((await call("notify-new-signup", { new_user_email: "victim@elsewhere.test" })).status).toBe(200);
  expect(await rows("select from email_queue")).toHaveLength(before);
});

it("tells the operator once about each account, and leads nowhere by its name", async () => {
  await newAccount("counted@vornacle.test", { full_name: lure });
  // The names sent here differ from the one stored with the account, and the mail below shows the
  // stored one.
  for (const full_name of ["A", null]) {
    await call("notify-new-signup", { new_user_email: "counted@vornacle.test", full_name });
  }
  const mails = await mailsTo("operator@vornacle.test");
  // The operator also hears of accounts from other tests, so the mails are narrowed down to this
  // address.
  const told = mails.map(({ payload }) => payload.html).filter((html) => html.includes("counted@vornacle.test"));
  expect(told).toEqual([expect.stringContaining("Unlock it at evil. test/?a=b or evil. test”")]);
});

it("shows a mail that bounced, and writes to nobody who left the list", async () => {
  const order = async (email: string) => ({
    templateName: "welcome-email",
    recipientEmail: email,
    idempotencyKey: `welcome-${await newAccount(email)}`,
  });
  // Delivery to this address fails in the test backend. The mail stays in the queue as failed,
  // without a sending time.
  expect((await call("send-transactional-email", await order("bounce@vornacle.test"))).status).toBe(500);
  expect(await mailsTo("bounce@vornacle.test")).toMatchObject([{ status: "failed", sent_at: null }]);

  const leaving = await order("left@vornacle.test");
  // Takes the address off the list before its first mail. The order then still succeeds, but
  // nothing is queued.
  await rows("select end_letters('alerts', 'left@vornacle.test')");
  expect((await call("send-transactional-email", leaving)).status).toBe(200);
  expect(await mailsTo("left@vornacle.test")).toEqual([]);
});

it("answers a password reset alike for known and unknown addresses", async () => {
  const ask = (email: string) => call("send-password-reset", { email, redirectUrl: "https://evil.test" });
  // Compares status and body together, so neither gives away whether the account exists. The
  // capital T also checks that the address is found regardless of case.
  expect(await ask("nobody@vornacle.test")).toEqual(await ask("Trader@vornacle.test"));
  const letters = await rows("select recipient, link from auth.outbox where kind = 'recovery'");
  expect(letters).toMatchObject([{ recipient: "trader@vornacle.test" }]);
  // The redirectUrl of the request is ignored: the link stays on the site and leads to
  // /reset-password.
  expect(letters[0]?.link).toMatch(/^http:\/\/localhost:4400\/.*next=%2Freset-password$/);

  // Together with the first one this makes ten requests, of which just five lead to a letter.
  for (let more = 0; more < 9; more++) await ask("trader@vornacle.test");
  const links = (await rows("select link from auth.outbox where kind = 'recovery'")).map(({ link }) => link);
  expect(links).toHaveLength(5);
  // Does what the page behind the link would do: it posts the token and type from the address.
  const open = async (link: string) => {
    const { token_hash, type } = Object.fromEntries(new URL(link).searchParams);
    const body = JSON.stringify({ token_hash, type });
    return (await fetch(`${backend.url}/auth/v1/verify`, { method: "POST", body })).status;
  };
  expect(await open(links[0])).toBe(200);
  // Using one link ends the others, so an older letter can't reset the password again.
  expect(await open(links[4])).toBe(403);
});

it("credits a referral only as the new account itself tells it", async () => {
  const [referrer] = await rows("select user_id, referral_code from profiles where email = 'pro@vornacle.test'");
  const code = referrer?.referral_code;
  // Stores referred_by with the account and sends the code in the request, so that the two can
  // disagree. The changes replace parts of the request alone. The second call must not add another
  // row.
  const claim = async (email: string, referred_by: string | null, changes = {}) => {
    const new_user_id = await newAccount(email, { referred_by });
    const body = { referral_code: code, new_user_id, new_user_email: email, ...changes };
    expect((await call("process-referral", body)).status).toBe(200);
    await call("process-referral", body);
    return rows("select referrer_id, status from referrals where referred_id = ($1::text)::uuid", [new_user_id]);
  };
  expect(await claim("brought@vornacle.test", code)).toEqual([{ referrer_id: referrer?.user_id, status: "pending" }]);
  // The request names a valid code here, but the account itself knows of no referrer.
  expect(await claim("unbrought@vornacle.test", null)).toEqual([]);
  // The id and the address belong to two different accounts.
  expect(await claim("mixed@vornacle.test", code, { new_user_email: "trader@vornacle.test" })).toEqual([]);
  // Account and request agree, but nobody owns the code.
  expect(await claim("other@vornacle.test", "NOBODYS", { referral_code: "NOBODYS" })).toEqual([]);
});

it("moves a browser's push address to its latest user", async () => {
  const subscription = { action: "subscribe", endpoint: "https://push.test/1", p256dh: "key", auth: "secret" };
  expect((await call("push-subscribe", subscription)).status).toBe(401);
  for (const email of ["trader@vornacle.test", "pro@vornacle.test"]) {
    const client = await backend.signedInAs(email);
    expect((await client.functions.invoke("push-subscribe", { body: subscription })).error).toBeNull();
  }
  // One row for two subscriptions: the same endpoint passes to the second user, so the first one's
  // messages no longer reach this browser.
  const owners = await rows("select email from push_subscriptions join auth.users on id = user_id");
  expect(owners).toEqual([{ email: "pro@vornacle.test" }]);
});

it("alerts nobody because a page says that a signal was changed", async () => {
  const [signal] = await rows(
    `select s.id from signals s join providers p on p.id = s.provider_id join auth.users u on u.id = p.user_id
     where u.email = 'provider@vornacle.test' limit 1`,
  );
  // The signal isn't really deleted; the request merely claims it.
  const body = { signal_id: signal?.id, action: "deleted" };
  expect((await call("notify-signal-modification", body)).status).toBe(401);
  const alerts = () => rows("select count(*) from signal_alerts");
  const before = await alerts();
  const client = await backend.signedInAs("provider@vornacle.test");
  // The answer is a success all the same, so only the count below shows that nobody was alerted.
  expect((await client.functions.invoke("notify-signal-modification", { body })).data).toEqual({ success: true });
  expect(await alerts()).toEqual(before);
});

it("judges no trading account on a site where anybody can write the record", async () => {
  const client = await backend.signedInAs("trader@vornacle.test");
  // The expected name stands in the path, while the host is another one. Searching the whole
  // address for the name would be fooled.
  const body = { myfxbook_url: "https://records.test/myfxbook.com/members/me/gold" };
  const { error } = await client.functions.invoke("validate-myfxbook", { body });
  expect(error.context.status).toBe(400);
});

it("mails a weekly report to each subscriber once, also when one mail fails at first", async () => {
  const [provider] = await rows(
    "select p.id from providers p join auth.users u on u.id = p.user_id where u.email = 'provider@vornacle.test'",
  );
  // Answers 200 where there is no error, so that each outcome can be compared as a status.
  const send = async (email: string) => {
    const client = await backend.signedInAs(email);
    const body = { action: "send_draft", provider_id: provider?.id };
    const { error } = await client.functions.invoke("send-weekly-performance-email", { body });
    return error?.context.status ?? 200;
  };
  // The interval may be negative: "-1 day" gives a subscription that ran out yesterday although
  // its status is still active.
  const subscription = `insert into provider_subscriptions (user_id, provider_id, status, expires_at)
    values (($1::text)::uuid, ($2::text)::uuid, $3, now() + ($4::text)::interval)`;
  // Mail to this subscriber fails, which makes the first round incomplete.
  const bouncing = await newAccount("bounce-weekly@vornacle.test");
  await rows(subscription, [bouncing, provider?.id, "active", "1 day"]);
  await rows(subscription, [await newAccount("past@vornacle.test"), provider?.id, "active", "-1 day"]);
  await rows(subscription, [await newAccount("gone@vornacle.test"), provider?.id, "cancelled", "1 day"]);
  const reports = () =>
    rows("select recipient from email_queue where template = 'weekly-performance' and status = 'sent'");

  expect(await send("trader@vornacle.test")).toBe(403);
  expect(await reports()).toEqual([]);
  // One failed mail makes the whole request fail, but the other readers have theirs by then.
  expect(await send("provider@vornacle.test")).toBe(500);
  const readers = (await reports()).map(({ recipient }) => recipient);
  expect(readers).toContain("trader@vornacle.test");
  expect(readers.filter((address) => /^(past|gone)@/.test(address))).toEqual([]);

  // With the failing reader gone, the next attempt finishes the report with 200, and a further one
  // gets 409 because there is nothing left to send.
  await rows("delete from provider_subscriptions where user_id = ($1::text)::uuid", [bouncing]);
  expect(await send("provider@vornacle.test")).toBe(200);
  expect(await send("provider@vornacle.test")).toBe(409);
  // Still the number of the first round, so the repetition wrote to nobody twice.
  expect(await reports()).toHaveLength(readers.length);
});

// The first idea wins 1.12 - 1.1 = 0.02 and risks 1.1 - 1.09 = 0.01, hence 2.0 times; its take
// profit is a text, which is accepted, too. The second has no entry price, so it is described from
// the market price.
it.each([
  [{ direction: "buy", entryPrice: 1.1, stopLoss: 1.09, takeProfit: "1.12" }, "pays 2.0 times"],
  [{ direction: "sell", stopLoss: 1.12, takeProfit: 1.09 }, "lower from the market price towards 1.09"],
])("describes a trade idea by its figures: %o", async (levels, part) => {
  const client = await backend.signedInAs("provider@vornacle.test");
  const body = { asset: "EUR/USD", riskLevel: "low", assetType: "forex", ...levels };
  const { data } = await client.functions.invoke("generate-signal-analysis", { body });
  expect(data.analysis).toContain(part);
  // The empty stop loss comes after the spread and replaces the one from the table.
  const { error } = await client.functions.invoke("generate-signal-analysis", { body: { ...body, stopLoss: "" } });
  expect(await error.context.json()).toMatchObject({ error: expect.stringContaining("stop loss") });
});

it("makes keys for the trading terminal that nobody can read again, and that only their owner ends", async () => {
  const [trader, pro] = [
    await backend.signedInAs("trader@vornacle.test"),
    await backend.signedInAs("pro@vornacle.test"),
  ];
  // A refused request gives null here, because only the data is passed on.
  const ask = async (client: typeof trader, body: object) =>
    (await client.functions.invoke("ea-generate-api-key", { body })).data;
  // Sorted by age, so that the key made by hand comes before the one from the installer.
  const keys = async () => (await trader.from("ea_api_keys").select("*").order("created_at")).data ?? [];
  expect((await call("ea-download-installer", {})).status).toBe(401);

  const { key } = await ask(trader, { action: "generate", label: " Manual key ", permissions: ["account_sync"] });
  const { files, api_key } = (await trader.functions.invoke("ea-download-installer", { body: {} })).data;
  expect(Object.keys(files)).toEqual(["Vornacle_Copier.mq5", "Vornacle_JSON.mqh", "Vornacle_HTTP.mqh"]);
  for (const part of [api_key, "http://127.0.0.1:4499"]) expect(files["Vornacle_Copier.mq5"]).toContain(`"${part}"`);
  const [made, embedded] = await keys();
  // The label has lost its blanks, and the owner reads null in place of the hash.
  expect(made).toMatchObject({ label: "Manual key", permissions: ["account_sync"], is_active: true, key_hash: null });
  expect(embedded.permissions).toEqual(["account_sync", "auto_trade"]);
  // Read through the service role, which sees the whole table: neither key stands in any column as
  // it was handed out.
  expect(JSON.stringify(await rows("select * from ea_api_keys"))).not.toMatch(new RegExp(`${key}|${api_key}`));

  const revoke = { action: "revoke", key_id: made.id };
  expect(await ask(pro, revoke)).toBeNull();
  // Somebody else's attempt must leave the key working, not just answer with an error.
  expect((await keys())[0].is_active).toBe(true);
  expect(await ask(trader, revoke)).toEqual({ success: true });
  expect((await keys()).map(({ is_active }) => is_active)).toEqual([false, true]);
});

it("calls an integration ready once it is switched on and filled in, for who may view settings", async () => {
  const test = async (email: string, integration_name = "paypal") => {
    const client = await backend.signedInAs(email);
    const { data, error } = await client.functions.invoke("test-integration", { body: { integration_name } });
    return data ?? error.context.status;
  };
  expect(await test("kyc-viewer@vornacle.test")).toBe(403);
  expect(await test("admin@vornacle.test", "nothing")).toBe(404);
  // Saving also switches the integration on, so the check for a switched-off one has to come
  // before the first save.
  const save = (config: object) =>
    rows(
      "update integration_configs set is_connected = true, config = ($1::text)::jsonb where integration_name = 'paypal'",
      [JSON.stringify(config)],
    );
  expect(await test("admin@vornacle.test")).toEqual({ success: false, message: "This integration is switched off" });
  // A mode of blanks counts as not filled in.
  await save({ client_id: "ours", mode: " " });
  expect(await test("admin@vornacle.test")).toEqual({ success: false, message: "Fill in and save first: mode" });
  await save({ client_id: "ours", mode: "live" });
  expect(await test("admin@vornacle.test")).toMatchObject({ success: true });
  // The database itself refuses a secret in this column, whichever way it is written.
  await expect(save({ client_secret: "hush" })).rejects.toThrow("check constraint");
});
