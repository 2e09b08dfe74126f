/*
 * Starts one backend for the whole file, signs in a member, and sends over HTTP requests that are
 * too big, too many or too costly, expecting each to be turned down with a fitting status and
 * message. The tests share that backend, its database and the member's token, so rows and used-up
 * allowances from one test are still there in the next. Where a limit needs more data than
 * requests could bring in, the tests write it straight into the database and then ask over HTTP.
 * The comparison filters alone are tested without the backend, on the SQL they are turned into.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { Table } from "./server/rest/catalogue";
import { comparison } from "./server/rest/conditions";
import { conditionsSql, Statement } from "./server/rest/statement";
import { usualDemoPassword } from "./server/sample-accounts";
import { type TestBackend, testBackend } from "./testing/test-backend";

/**
 * Requests that once kept everybody waiting. The tests look at what refuses or bounds each one, and don't measure time.
 */
let backend: TestBackend;
/**
 * The access token, set in the hook before the tests. Anything that reads it must run later than
 * that, which is why the requests in the tables are functions.
 */
let member: string;

// The helpers used here are constants declared further down. That works because the hook runs only
// after the whole module has been evaluated.
beforeAll(async () => {
  backend = await testBackend();
  const session = await send("/auth/v1/token?grant_type=password", {
    email: "follower@vornacle.test",
    password: usualDemoPassword,
  });
  // Must be set before the next call of signedIn, which would otherwise send "Bearer undefined".
  member = (await session.json()).access_token;
  // Ten such rows hold 200,000 characters of notes. Selecting the column under 100 names asks for
  // 20,000,000, which is what the case with a hundred names relies on.
  const trade = { asset: "A", direction: "buy", entry_price: 1, notes: "x".repeat(20_000) };
  const { id: user_id } = await (await ask("/auth/v1/user", { headers: signedIn() })).json();
  await send("/rest/v1/trade_journal", Array(10).fill({ ...trade, user_id }), member);
});
afterAll(() => backend.stop());

const ask = (path: string, options: RequestInit = {}) => fetch(backend.url + path, options);
/**
 * Builds the header at each call, so that it picks up the token that the hook has set by then.
 */
const signedIn = () => ({ authorization: `Bearer ${member}` });
/**
 * Without a token no authorization header is sent, and the request counts as a visitor's:
 * spreading undefined adds nothing.
 */
const send = (path: string, body: unknown, token?: string) =>
  ask(path, {
    method: "POST",
    headers: { "content-type": "application/json", ...(token && { authorization: `Bearer ${token}` }) },
    body: JSON.stringify(body),
  });
/**
 * Goes past the HTTP interface, so the limits on requests don't apply to what a test prepares or
 * looks up here.
 */
const rows = (statement: string, values: string[] = []) => backend.db.service((sql) => sql(statement, values));

/**
 * For a count of 2 this gives or=(analysis.ilike.*never0*,analysis.ilike.*never1*). The number
 * keeps the conditions distinct, so none can be dropped as a duplicate.
 */
const either = (count: number) =>
  `or=(${Array.from({ length: count }, (_, at) => `analysis.ilike.*never${at}*`).join()})`;
const deep = "select=id,signals!inner(id,providers!inner(id,signals!inner(id)))";
/**
 * The length counts only the dots: dots(15_000) is 15,003 characters long, far above the 255
 * allowed but small enough to get past the limit on the body.
 */
const dots = (length: number) => `a@${".".repeat(length)}@`;
/**
 * For "notes" and 2 this gives a0:notes,a1:notes, so one column is asked for repeatedly under
 * different names.
 */
const aliases = (column: string, count: number) => Array.from({ length: count }, (_, at) => `a${at}:${column}`).join();
const names = (count: number) => Array.from({ length: count }, (_, at) => `A${at}/USD`);

it.each<[what: string, request: () => Promise<Response>, refused: [status: number, words: string]]>([
  [
    "a sign-up with an address of 160 KB",
    () => send("/auth/v1/signup", { email: dots(160_000), password: "password-1" }),
    [413, "too large"],
  ],
  [
    "a sign-up with an address of 15 KB",
    () => send("/auth/v1/signup", { email: dots(15_000), password: "password-1" }),
    [400, "expected string to have <=255 characters"],
  ],
  [
    "a word to a function that is no talk, with 40,000 lists",
    () => send("/functions/v1/notify-new-signup", { a: Array(40_000).fill([]) }),
    [413, "too large"],
  ],
  ["an address of 50 KB", () => ask(`/rest/v1/signals?${"a".repeat(50_000)}`), [414, "too long"]],
  ["1,000 conditions side by side", () => ask(`/rest/v1/signals?${"id=eq.1&".repeat(1000)}`), [400, "parts"]],
  ["1,000 conditions", () => ask(`/rest/v1/signals?select=id&${either(1000)}`), [400, "conditions"]],
  [
    "1,000 conditions three tables deep",
    () => ask(`/rest/v1/providers?${deep}&signals.providers.signals.${either(1000)}`),
    [400, "conditions on embedded tables"],
  ],
  [
    "all signals of the providers of all signals",
    () => ask("/rest/v1/signals?select=providers!inner(signals!inner(id))"),
    [400, "embedded themselves"],
  ],
  [
    "a list of 2,000 values",
    () => ask(`/rest/v1/signals?asset=in.(${Array(2000).fill("A").join()})`),
    [400, "listed values"],
  ],
  ["a long text to compare with", () => ask(`/rest/v1/signals?analysis=ilike.${"a".repeat(20_000)}`), [400, "value"]],
  [
    "12,000 tickets of a visitor",
    () => send("/rest/v1/support_tickets", Array(12_000).fill({ name: "V", email: "v@vornacle.test", message: "?" })),
    [400, "rows"],
  ],
  [
    "two article views of a visitor",
    async () => {
      // The alias gives the row the shape that the view table takes, so it can be sent back as it
      // is. It needs a published post among the sample data.
      const [post] = await rows("select id as post_id from blog_posts where status = 'published' limit 1");
      return send("/rest/v1/blog_post_views", [post, post]);
    },
    [400, "rows"],
  ],
  ["12,000 rows of a member", () => send("/rest/v1/bookmarks", Array(12_000).fill({}), member), [400, "rows"]],
  [
    "20,000 names of prices",
    () => send("/rest/v1/rpc/signal_current_prices", { p_symbols: names(20_000) }, member),
    [400, "longer than"],
  ],
  [
    "80,000 entries of a talk that is handed over",
    () => send("/functions/v1/support-transfer", { chatHistory: Array(80_000).fill({}) }, member),
    [400, "longer than"],
  ],
  [
    "80,000 questions to the assistant",
    () => send("/functions/v1/live-chat", { messages: Array(80_000).fill({}) }, member),
    [400, "longer than"],
  ],
  [
    "long texts under a hundred names",
    () => ask(`/rest/v1/trade_journal?select=${aliases("notes", 100)}`, { headers: signedIn() }),
    [400, "ask for less at once"], // it takes too long, or finds too much, whichever comes first
  ],
  [
    "a portrait with an address of 900 KB, in which others would be sought for a minute",
    () => {
      // The repeated piece has 28 characters, so the text comes to 896,000, with 32,000 places
      // where a stored file's address seems to begin.
      const avatar_url = "/storage/v1/object/public/a ".repeat(32_000);
      return ask("/rest/v1/profiles?user_id=not.is.null", {
        method: "PATCH",
        headers: signedIn(),
        body: JSON.stringify({ avatar_url }),
      });
    },
    [400, "avatar_url_up_to"],
  ],
  [
    "an event whose type every object has",
    () => send("/rest/v1/rpc/log_analytics_event", { _metric_type: "constructor", _metric_name: "x" }),
    [400, "metric_type"],
  ],
])("refuses %s", async (_, request, [status, words]) => {
  const answer = await request();
  // Compares status and message as one pair, so a failure shows both. A refusal for another reason
  // fails too, even with the same status.
  expect([answer.status, (await answer.json()).message]).toEqual([status, expect.stringContaining(words)]);
});

it("looks for our name where names end, since marks on letters take minutes to sort", async () => {
  const isTaken = async (proposed: string) =>
    (await send("/rest/v1/rpc/check_username_availability", { proposed })).json();
  // Here the name takes up characters 291 to 298 and is found. In the next line it takes up 301 to
  // 308, past the part that is searched.
  expect(await isTaken(`${"x".repeat(290)}vornacle`)).toBe("reserved");
  expect(await isTaken(`${"x".repeat(300)}vornacle`)).toBe("available");
});

it.each(["like.*a*", "ilike.*a*", "cs.{a}", "cd.{a}", "ov.{a}"])(
  "looks at the clock before it compares %s",
  (filter) => {
    const table = { name: "trades", columns: new Map([["tags", "text[]"]]) } as Table;
    const [condition] = conditionsSql(new Statement(), table, "t", [comparison("tags", filter)]);
    // In Postgres clock_timestamp() moves on while a statement runs, whereas now() stands still
    // for the whole transaction and could not show how long a comparison has been going on.
    expect(condition).toContain("clock_timestamp()");
  },
);

it("looks for the topic of a question at its beginning", async () => {
  const reply = async (content: string) => {
    const answer = await send("/functions/v1/live-chat", { messages: [{ role: "user", content }] }, member);
    return (await answer.text()).includes("Free");
  };
  expect(await reply("My plan?")).toBe(true);
  // About 120,000 characters come before "plan", so the word that decided the answer above is no
  // longer reached.
  expect(await reply(`${"saved ".repeat(20_000)} plan`)).toBe(false);
});

it.each<[what: string, once: (at: number) => Promise<Response>, words: string]>([
  [
    "tickets within an hour",
    () => send("/rest/v1/support_tickets", { name: "V", email: "v@vornacle.test", message: "?" }),
    "wait an hour",
  ],
  [
    "talks with staff within an hour",
    () => send("/functions/v1/support-transfer", { chatHistory: [] }, member),
    "wait an hour",
  ],
  [
    "groups with others in them within an hour",
    () => send("/rest/v1/rpc/create_chat_group", { _name: "Gold", _description: null, _member_ids: [] }, member),
    "wait an hour",
  ],
  [
    "keys for a trading terminal",
    () =>
      send(
        "/functions/v1/ea-generate-api-key",
        { action: "generate", label: "A", permissions: ["account_sync"] },
        member,
      ),
    "ten keys",
  ],
])("takes ten %s, and no more", async (_, once, words) => {
  // Waits for each answer before the next request, so exactly ten have been taken when the
  // eleventh is sent. The oversized requests refused earlier must not have used up any of the ten.
  for (let taken = 0; taken < 10; taken++) expect((await once(taken)).ok).toBe(true);
  const refused = await once(10);
  expect([refused.ok, (await refused.json()).message]).toEqual([false, expect.stringContaining(words)]);
});

it("keeps a hundred addresses for pushes within an hour", async () => {
  const subscribe = (_: unknown, at: number) =>
    send(
      "/functions/v1/push-subscribe",
      { action: "subscribe", endpoint: `https://push.example.test/${at}`, p256dh: "a", auth: "b" },
      member,
    );
  // All 103 are sent at once, each with its own address, so the count has to hold for simultaneous
  // requests too: 100 fit and 3 get 429.
  const answers = await Promise.all(Array.from({ length: 103 }, subscribe));
  expect(answers.filter(({ status }) => status === 429)).toHaveLength(3);
});

it("counts what is written into many rows for each of them", async () => {
  const [me] = await rows("select id from auth.users where email = 'follower@vornacle.test'");
  // Asset B sets these 300 rows apart from the ten long trades of the hook, so the changes below
  // touch exactly 300.
  await rows(
    `insert into trade_journal (user_id, asset, direction, entry_price)
     select ($1::text)::uuid, 'B', 'buy', 1 from generate_series(1, 300)`,
    [me?.id],
  );
  const path = "/rest/v1/trade_journal?asset=eq.B";
  const change = (row: object) => ask(path, { method: "PATCH", headers: signedIn(), body: JSON.stringify(row) });
  expect((await change({ notes: "Better" })).status).toBe(204);
  // One row gets 20,000 characters of notes and 180,000 of tags. Across 300 rows that makes
  // 60,000,000, though the request itself carries only some 200,000. The change before it came to
  // just 1,800.
  const refused = await change({ notes: "x".repeat(20_000), tags: Array(9).fill("x".repeat(20_000)) });
  expect([refused.status, (await refused.json()).message]).toEqual([429, expect.stringContaining("wait an hour")]);
});

it("opens chats in which a hundred others have written as much as they could", async () => {
  const [me] = await rows("select id from auth.users where email = 'follower@vornacle.test'");
  // Makes 110 writers and 110 groups, with one direct message per writer and one message per
  // group, each 20,000 characters long. Postgres carries out the inserts in the with clause even
  // where nothing reads their result, as with members and messages.
  await rows(
    `with writers as (
      insert into auth.users (email, email_confirmed_at) select 'long-' || i || '@vornacle.test', now() from generate_series(1, 110) i
      returning id
    ), groups as (insert into chat_groups (name) select 'Long' from writers returning id), members as (
      insert into chat_group_members (group_id, user_id) select id, ($1::text)::uuid from groups
    ), messages as (
      insert into direct_messages (sender_id, recipient_id, content) select id, ($1::text)::uuid, repeat('🐂', 20000) from writers
    ) insert into chat_group_messages (group_id, sender_id, content)
      select id, (select id from writers limit 1), repeat('🐂', 20000) from groups`,
    [me?.id],
  );
  for (const chats of ["my_conversations", "my_group_activity"]) {
    const found = await (await send(`/rest/v1/rpc/${chats}`, {}, member)).json();
    // Accepts a shortened text, as long as at least 100 whole characters are left. The u flag
    // matters: without it the count would apply to only the second half of the surrogate pair.
    const long = found.filter(({ content }: { content: string }) => /^🐂{100,}$/u.test(content));
    expect(long, chats).toHaveLength(110);
  }
});

it("takes no more files than a member has room for", async () => {
  const [me] = await rows("select id from auth.users where email = 'follower@vornacle.test'");
  const upload = async (name: string, size: number) => {
    const headers = { ...signedIn(), "content-type": "image/png" };
    const path = `/storage/v1/object/avatars/${me?.id}/${name}.png`;
    return (await ask(path, { method: "POST", headers, body: "x".repeat(size) })).status;
  };
  expect(await upload("1", 10)).toBe(200);
  // Makes the one stored file count as 1,073,741,814 bytes, 10 short of 1 GiB, without uploading
  // that much. Then 20 more bytes are refused, while 10 fill the room exactly and are still taken.
  await rows("update storage.objects set size = 1024 ^ 3 - 10 where owner = ($1::text)::uuid", [me?.id]);
  expect(await upload("2", 20)).toBe(413);
  expect(await upload("3", 10)).toBe(200);
});

it("counts nobody whose number is not proven", async () => {
  const traders = async () => (await (await send("/rest/v1/rpc/site_figures", {})).json())[0].traders;
  // Compares with a count taken beforehand, because other accounts, including those added by
  // earlier tests, may be in the figure.
  const before = await traders();
  expect((await send("/auth/v1/otp", { phone: "+15550001122" })).ok).toBe(true);
  expect(await traders()).toBe(before);
  await rows("update auth.users set phone_confirmed_at = now() where phone = '+15550001122'");
  // The rise by one also shows that asking for a code had created the account, so the unchanged
  // figure before was not due to a missing row.
  expect(await traders()).toBe(before + 1);
});
