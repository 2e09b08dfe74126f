/*
 * Tests the public API over HTTP with real keys: paging, the published form, visibility, refusals
 * and the rate limit. The setup signs in one account, makes a key for it and raises that key's
 * limit, so that the other tests can ask freely. Rows are changed directly in the database between
 * requests to see how the next answer differs. The tests share one database and some changes stay,
 * such as deleted subscriptions, so their order matters.
 */
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, expect, it } from "vitest";
import { idOf, sampleIds } from "../../seed/sample-ids";
import { type TestBackend, testBackend } from "../../testing/test-backend";

let backend: TestBackend;
let elite: SupabaseClient;
let key: string;

/**
 * Works with the service's rights, past the API. Values are strings, hence casts such as
 * `($1::text)::uuid` in the statements.
 */
const change = (statement: string, ...values: string[]) => backend.db.service((sql) => sql(statement, values));

async function newKey(scopes = ["signals:read", "providers:read"]): Promise<string> {
  const { data, error } = await elite.rpc("create_public_api_key", { p_label: "Bot", p_scopes: scopes });
  if (error) throw error;
  return data[0].raw_key;
}

/**
 * The default is read at each call, so it finds the key that the setup has stored by then. Null
 * sends no header at all, while undefined stands for the shared key.
 */
async function ask(path: string, bearer: string | null = key, method = "GET") {
  const answer = await fetch(`${backend.url}/functions/v1/public-api${path}`, {
    method,
    headers: bearer ? { authorization: `Bearer ${bearer}` } : {},
  });
  return { status: answer.status, headers: answer.headers, body: await answer.json() };
}

const statusOf = async (...request: Parameters<typeof ask>) => (await ask(...request)).status;

beforeAll(async () => {
  backend = await testBackend();
  elite = await backend.signedInAs("elite@vornacle.test");
  key = await newKey();
  // Has no condition, so it reaches the keys that exist now. Keys made later keep their own limit,
  // which the test of the rate limit needs.
  await change("update public_api_keys set rate_limit_per_minute = 9000");
});
afterAll(() => backend.stop());

it("lists signals page by page, newest first, each once", async () => {
  const seen: { id: string; created_at: string }[] = [];
  // The empty string starts the loop and adds no parameter to the first request; only null, which
  // the last page returns, ends it.
  let cursor: string | null = "";
  while (cursor !== null) {
    const { status, body } = await ask(`/signals?status=closed${cursor && `&cursor=${cursor}`}`);
    expect(status).toBe(200);
    seen.push(...body.data);
    cursor = body.next_cursor;
  }
  const [{ count } = { count: 0 }] = await change("select count(*)::int as count from signals where status = 'closed'");
  expect(seen.length).toBeGreaterThan(100);
  expect(new Set(seen.map(({ id }) => id)).size).toBe(seen.length);
  // The count sees every closed signal, but the key sees only what its owner may read, so the list
  // may be shorter.
  expect(seen.length).toBeLessThanOrEqual(count);
  // Sorting the times as text works because they share one fixed-width form in UTC.
  expect(seen.map((one) => one.created_at)).toEqual(
    seen
      .map((one) => one.created_at)
      .sort()
      .reverse(),
  );
});

it("shows a signal in the published form, without the targets it lacks", async () => {
  // The fill price differs from the entry price to show which is published: 1.10 must come out as
  // `entry_price`, not 1.14525. The time 05:06:07+02 must come out as 03:06:07 in UTC.
  const [made] = await change(
    `insert into signals (provider_id, asset, direction, order_type, entry_price, fill_price, stop_loss, take_profit_1, analysis, created_at)
     values (($1::text)::uuid, 'EUR/USD', 'buy', 'market', 1.14525, 1.10, 1.0905, 1.2, 'Why', '2026-03-04 05:06:07+02') returning id`,
    sampleIds.provider,
  );
  const expected = {
    id: made?.id,
    provider_id: sampleIds.provider,
    asset: "EUR/USD",
    direction: "buy",
    entry_price: 1.1,
    stop_loss: 1.0905,
    take_profits: [1.2],
    status: "pending",
    created_at: "2026-03-04T03:06:07.000000Z",
  };
  const { body } = await ask(`/signals/${made?.id}`);
  // The analysis belongs to the single signal only; the lists below must show the same signal
  // without it.
  expect(body).toEqual({ data: { ...expected, analysis: "Why" } });
  const filter = `provider_id=${sampleIds.provider}&asset=EUR%2FUSD&direction=buy&status=pending`;
  const listed = async (since: string) => (await ask(`/signals?${filter}&since=${since}`)).body.data;
  // Lists run from newest to oldest, so the last entry is the oldest match. A bare date and a time
  // without seconds both have to work as a start, and one second after the signal's own time must
  // leave it out.
  expect((await listed("2026-03-04")).at(-1)).toEqual(expected);
  expect((await listed("2026-03-04T03:06Z")).at(-1)).toEqual(expected);
  expect(await listed("2026-03-04T03:06:08Z")).not.toContainEqual(expected);
});

it("hides premium signals from whoever doesn't subscribe, in lists and by id", async () => {
  const signal = sampleIds.premiumSignal;
  const list = async () => (await ask(`/signals?provider_id=${sampleIds.provider}&status=active`)).body.data;
  const isListed = async () => (await list()).some(({ id }: { id: string }) => id === signal);
  expect([await statusOf(`/signals/${signal}`), await isListed()]).toEqual([200, true]);
  await change("delete from provider_subscriptions where user_id = ($1::text)::uuid", sampleIds.users.elite);
  // A hidden signal gives 404, the same answer as for an unknown id.
  expect([await statusOf(`/signals/${signal}`), await isListed()]).toEqual([404, false]);
});

it("ranks active providers and tells how one did month by month", async () => {
  const { data, next_cursor } = (await ask("/providers")).body;
  // A missing score counts as -1, as in the ranking query, so that those providers are expected at
  // the end.
  const scores = data.map((one: { performance_score: number | null }) => one.performance_score ?? -1);
  expect(scores).toEqual([...scores].sort((a, b) => b - a));
  // The sample providers have to fit on one page, or the comparison of lengths at the end would
  // say nothing.
  expect(next_cursor).toBeNull();
  const { performance_history: months, ...one } = (await ask(`/providers/${data[0].id}`)).body.data;
  expect(one).toEqual(data[0]);
  expect(months[0]).toEqual({
    month: expect.stringMatching(/^\d{4}-\d\d$/),
    closed_signals: expect.any(Number),
    wins: expect.any(Number),
    avg_return: expect.any(Number),
  });
  await change("update providers set is_active = false where id = ($1::text)::uuid", data[0].id);
  expect(await statusOf(`/providers/${data[0].id}`)).toBe(404);
  expect((await ask("/providers")).body.data).toHaveLength(data.length - 1);
});

it("pages through providers without a score", async () => {
  const [{ before } = { before: 0 }] = await change("select count(*)::int as before from providers where is_active");
  // The sixty new providers have no score and so tie with each other; only the id orders them.
  // Finding 60 more distinct ids than before over two pages shows that the cursor neither skips
  // nor repeats within a tie.
  await change(`
    with people as (insert into auth.users (email) select 'many' || n || '@vornacle.test' from generate_series(1, 60) n returning id)
    insert into providers (user_id) select id from people`);
  const first = (await ask("/providers")).body;
  const second = (await ask(`/providers?cursor=${first.next_cursor}`)).body;
  const ids = [...first.data, ...second.data].map(({ id }) => id);
  expect([new Set(ids).size, second.next_cursor]).toEqual([before + 60, null]);
});

// Malformed input must be told apart from things that don't exist: a badly formed id gives 400, a
// well-formed unknown one 404. The year 0000 is a case of its own, since JavaScript accepts it and
// PostgreSQL has no such year.
it.each([
  ["/signals?direction=up", 400, "bad_request"],
  ["/signals?status=tp_hit", 400, "bad_request"],
  ["/signals?since=yesterday", 400, "bad_request"],
  ["/signals?since=0000-01-01", 400, "bad_request"],
  ["/signals?provider_id=1%20or%201=1", 400, "bad_request"],
  ["/signals?cursor=WzEsMl0", 400, "bad_request"],
  ["/signals/sig_1", 400, "bad_request"],
  [`/signals/${idOf("nothing")}`, 404, "not_found"],
  [`/providers/${idOf("nothing")}`, 404, "not_found"],
  ["/portfolio", 404, "not_found"],
  ["/signals/1/2", 404, "not_found"],
])("answers %s with %i", async (path, status, code) => {
  const answer = await ask(path);
  expect(answer).toMatchObject({
    status,
    body: { error: { code, message: expect.stringMatching(/ .+\.$/) } },
  });
  // Errors carry the allowance as well. It is well above 1 because the setup has raised the shared
  // key's limit.
  expect(Number(answer.headers.get("x-ratelimit-remaining"))).toBeGreaterThan(1);
});

it("takes a filter for data, whatever is in it", async () => {
  // Taken as SQL, this text would match everything; as a plain value it matches no asset, so the
  // list is empty.
  expect((await ask(`/signals?asset=${encodeURIComponent("' or true --")}`)).body).toEqual({
    data: [],
    next_cursor: null,
  });
});

it("refuses keys that are missing, made up, revoked or expired, and owners who are banned or left Elite", async () => {
  const refused = [401, "unauthorized"];
  const answerTo = async (bearer: string | null) => {
    const { status, body, headers } = await ask("/signals", bearer);
    // The rate headers must be numbers even when no key was found and there is no allowance to
    // report. Ten digits are seconds since 1970, not milliseconds.
    expect(headers.get("x-ratelimit-remaining")).toMatch(/^\d+$/);
    expect(headers.get("x-ratelimit-reset")).toMatch(/^\d{10}$/);
    return [status, body.error?.code];
  };
  for (const bearer of [null, "vn_nobody", backend.keys.anon, backend.keys.service]) {
    expect(await answerTo(bearer)).toEqual(refused);
  }
  const user = sampleIds.users.elite;
  const own = "where user_id = ($1::text)::uuid";
  // Each pair breaks one condition and then restores it. The key must work again after the repair,
  // which ties the refusal to that one cause and gives the next pair a clean start. The key's
  // state and its owner's are looked up at each request, so the same key serves throughout.
  for (const [spoil, mend] of [
    [`update public_api_keys set expires_at = now() ${own}`, `update public_api_keys set expires_at = null ${own}`],
    [`update profiles set subscription_tier = 'pro' ${own}`, `update profiles set subscription_tier = 'elite' ${own}`],
    [
      `update profiles set subscription_expiry = now() ${own}`,
      `update profiles set subscription_expiry = now() + interval '9 days' ${own}`,
    ],
    [
      "insert into user_bans (user_id, ban_type, reason) values (($1::text)::uuid, 'permanent', 'x')",
      `delete from user_bans ${own}`,
    ],
  ] as const) {
    await change(spoil, user);
    expect(await answerTo(key), spoil).toEqual(refused);
    await change(mend, user);
    expect(await answerTo(key), mend).toEqual([200, undefined]);
  }
  elite = await backend.signedInAs("elite@vornacle.test"); // the ban ended the session
  const other = await newKey(["providers:read"]);
  // A valid key without the needed scope gets 403, not the 401 of an unknown key.
  expect(await statusOf("/signals", other)).toBe(403);
  expect(await statusOf("/providers", other)).toBe(200);
  // The owner revokes the key through an ordinary session. The stored prefix is the first eight
  // characters of the raw key.
  await elite.from("public_api_keys").update({ is_active: false }).eq("key_prefix", other.slice(0, 8));
  expect(await answerTo(other)).toEqual(refused);
});

it("counts requests of the same moment, and refuses the one after the sixtieth until the minute is over", async () => {
  const own = await newKey();
  // The requests are sent together, so a count that is read first and written later would let
  // several see the same number.
  const answers = await Promise.all(Array.from({ length: 61 }, () => ask("/providers", own)));
  const left = answers.map(({ headers }) => Number(headers.get("x-ratelimit-remaining"))).sort((a, b) => a - b);
  // The sixty admitted requests see 59 down to 0. The one too many stands at -1 inside, which is
  // shown as 0, so 0 appears twice.
  expect(left).toEqual([0, ...Array.from({ length: 60 }, (_, n) => n)]);
  const [refused, ...others] = answers.filter(({ status }) => status !== 200);
  expect([refused?.status, refused?.body.error.code, others]).toEqual([429, "rate_limited", []]);
  const wait = Number(refused?.headers.get("retry-after"));
  const reset = Number(refused?.headers.get("x-ratelimit-reset")) - Date.now() / 1000;
  // The end of the window is rounded up to a full second, so slightly more than 60 seconds may
  // remain.
  for (const seconds of [wait, reset]) expect(seconds > 0 && seconds <= 61).toBe(true);

  const find = `from public_api_keys where key_prefix = $1`;
  const [usage] = await change(
    `select total_requests::int as total, last_used_at is not null as used ${find}`,
    own.slice(0, 8),
  );
  // The refused request is missing from the total, because usage is written only when the
  // allowance isn't below zero.
  expect(usage).toEqual({ total: 60, used: true });
  // Moves the start of the window back instead of waiting. The next request finds the minute over,
  // opens a new window and counts as its first, which leaves 60 - 1 = 59.
  await change(
    `update public_api_key_secrets set window_started_at = now() - interval '1 minute' where key_id in (select id ${find})`,
    own.slice(0, 8),
  );
  expect((await ask("/providers", own)).headers.get("x-ratelimit-remaining")).toBe("59");
});
