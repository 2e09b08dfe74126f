import { createHmac } from "node:crypto";
import { afterAll, beforeAll, beforeEach, expect, it } from "vitest";
import { openSchema, type Person, signUp } from "../schema/test-database";
import type { Database } from "../server/database";
import { settingsFrom } from "../server/settings";
import type { Network } from "./post-outside";
import { certificate, startReceiver } from "./small-receiver";
import { tellEverybody } from "./tell-people";
import { Webhooks } from "./webhooks";

let db: Database;
let people: Record<"pia" | "ana" | "ben", Person>;
let provider: string;
let receiver: Awaited<ReturnType<typeof startReceiver>>;

const toReceiver: Network = { lookUp: async () => "127.0.0.1", ca: certificate };
const rows = (statement: string, ...values: string[]) => db.service((sql) => sql(statement, values));
const address = (path: string, name = "bot.test") => `https://${name}:${receiver.port}${path}`;

beforeAll(async () => {
  db = await openSchema();
  receiver = await startReceiver();
  people = await signUp(db, "pia", "ana", "ben");
  const [made] = await rows(
    "insert into providers (user_id, name, win_rate) values ($1::uuid, 'Pia <FX>', 60) returning id",
    people.pia.id,
  );
  provider = made?.id;
  for (const { id } of [people.ana, people.ben])
    await rows("insert into provider_followers (user_id, provider_id) values ($1::uuid, $2::uuid)", id, provider);
});
afterAll(async () => {
  receiver.close();
  await db.close();
});

beforeEach(async () => {
  receiver.posts.length = 0;
  receiver.visits.count = 0;
  await db.run(`
    truncate alert_events, signal_alert_preferences, user_bans cascade;
    update profiles set subscription_tier = 'elite', subscription_expiry = now() + interval '1 day'`);
});

const setWebhook = ({ id }: Person, webhook_url: string, filters = {}) =>
  rows(
    `insert into signal_alert_preferences (user_id, webhook_url, webhook_secret, custom_filters)
     values ($1::uuid, $2, 'a secret', ($3::text)::jsonb)`,
    id,
    webhook_url,
    JSON.stringify(filters),
  );

/** Publishes a signal and tells people that it was activated. */
async function activate(): Promise<string> {
  const [signal] = await rows(
    `insert into signals (provider_id, asset, direction, order_type, entry_price, stop_loss, take_profit_1)
     values ($1::uuid, 'XAU/USD', 'buy', 'buy_limit', 2300, 2200, 2500) returning id`,
    provider,
  );
  await rows("select alert_about_signal(s, 'activated') from signals s where id = $1::uuid", signal?.id);
  await tellEverybody(db);
  return signal?.id;
}

async function postAll(network?: Network) {
  const webhooks = new Webhooks({ db, settings: settingsFrom({ SITE_ORIGIN: "https://market.test" }) }, network);
  await webhooks.begin();
  await Promise.all(webhooks.busy.values());
}

const received = () => receiver.posts.map(({ path }) => path).join(" ");

it("posts each event once, signed, in a form that chats show", async () => {
  await setWebhook(people.ana, address("/signals?key=1"));
  const id = await activate();
  await postAll(toReceiver);
  await postAll(toReceiver);
  expect(receiver.posts).toHaveLength(1);
  const [{ path, signature, body } = { path: "", signature: "", body: "" }] = receiver.posts;
  expect(path).toBe("/signals?key=1");
  expect(signature).toBe(createHmac("sha256", "a secret").update(body).digest("hex"));
  expect(JSON.parse(body)).toEqual({
    content: `Pia <FX>: XAU/USD BUY was activated\nhttps://market.test/signals/${id}`,
    text: `Pia &lt;FX>: XAU/USD BUY was activated\nhttps://market.test/signals/${id}`,
    allowed_mentions: { parse: [] },
    event: "triggered",
    signal_id: id,
    provider_id: provider,
    provider: "Pia <FX>",
    asset: "XAU/USD",
    direction: "buy",
    pnl_percentage: null,
    created_at: expect.stringMatching(/^20.+Z$/),
    url: `https://market.test/signals/${id}`,
  });
});

it("posts nothing twice while another backend takes over", async () => {
  await setWebhook(people.ana, address("/"));
  for (let round = 1; round <= 10; round += 1) {
    await activate();
    await Promise.all([1, 2, 3, 4].map(() => postAll(toReceiver)));
    expect(receiver.posts).toHaveLength(round);
  }
});

it("tries three times within ten minutes, and lets nobody wait for a receiver that never answers", async () => {
  await setWebhook(people.ana, address("/never"));
  await setWebhook(people.ben, address("/"));
  await activate();
  const webhooks = new Webhooks({ db, settings: settingsFrom({}) }, toReceiver);
  await webhooks.begin();
  await expect.poll(() => received().split(" ").sort()).toEqual(["/", "/never"]);
  await activate();
  await expect.poll(() => webhooks.begin().then(received)).toMatch(/\/( |$).*\/( |$)/);
  expect(webhooks.busy.has(people.ana.id)).toBe(true); // it still waits for the first answer
  const began = Date.now();
  await webhooks.close();
  expect(Date.now() - began).toBeLessThan(30_000);

  await db.run(`truncate alert_events cascade; delete from signal_alert_preferences`);
  receiver.posts.length = 0;
  await setWebhook(people.ana, address("/500"));
  await activate();
  const tries: number[] = [];
  for (let minute = 0; minute < 15; minute += 1) {
    await postAll(toReceiver);
    tries.push(receiver.posts.length);
    await rows(
      "update alerts_to_send set created_at = created_at - interval '1 minute', try_at = try_at - interval '1 minute'",
    );
  }
  expect(tries).toEqual([1, 2, 2, 2, 2, ...Array(10).fill(3)]);
  expect(await rows("select from alerts_to_send where way = 'webhook'")).toEqual([]);
  expect(await rows("select destination, attempt_count, last_error from signal_dispatch_failures")).toEqual([
    { destination: `bot.test:${receiver.port}`, attempt_count: 3, last_error: "Not accepted" },
  ]);
});

it.each([
  { what: "a redirect", path: "/302", visits: 1, posts: 1 },
  { what: "the certificate of another name", name: "other.test", visits: 1, posts: 0 },
  { what: "an unknown certificate", network: { lookUp: toReceiver.lookUp }, visits: 1, posts: 0 },
  { what: "http", scheme: "http", visits: 0, posts: 0 },
  { what: "this machine", name: "127.0.0.1", network: undefined, visits: 0, posts: 0 },
])(
  "follows and trusts no webhook with $what",
  async ({ path = "/", name, scheme = "https", visits, posts, ...given }) => {
    await setWebhook(people.ana, address(path, name).replace("https", scheme));
    await activate();
    await postAll("network" in given ? given.network : toReceiver);
    expect([receiver.visits.count, receiver.posts.length]).toEqual([visits, posts]);
    expect(await rows("select tries from alerts_to_send where way = 'webhook'")).toEqual([{ tries: 1 }]);
  },
);

it.each([
  ["the membership ends", "update profiles set subscription_expiry = now()"],
  ["a ban begins", "insert into user_bans (user_id, reason) select user_id, 'Spam' from signal_alert_preferences"],
  ["the address is taken away", "update signal_alert_preferences set webhook_url = null"],
])("posts nothing more once %s", async (_, statement) => {
  await setWebhook(people.ana, address("/"));
  await activate();
  await rows(statement);
  await postAll(toReceiver);
  expect(received()).toBe("");
});

it.each([
  [{ assets: ["eurusd", "gold"], directions: ["Buy"], min_win_rate: 0.6 }, 1],
  [{ assets: [] }, 1],
  [{ assets: ["EUR/USD"], directions: ["buy"] }, 0],
  [{ directions: ["sell"] }, 0],
  [{ min_win_rate: 0.61 }, 0],
  [{ providers: ["provider-id"] }, 0],
])("lets through what passes %j", async (filters, count) => {
  await setWebhook(people.ana, address("/"), filters);
  await activate();
  expect(await rows("select from alerts_to_send where way = 'webhook'")).toHaveLength(count);
  expect(await rows("select from alerts_to_send where way = 'email'")).not.toHaveLength(0);
});

it.each([
  [{ asset: ["EUR/USD"] }, 'There is no filter "asset"'],
  [{ assets: "EUR/USD" }, '"assets" must be a list'],
  [{ providers: [7] }, '"providers" must be a list'],
  [{ directions: [["buy"]] }, '"directions" must be a list'],
  [{ min_win_rate: "0.7" }, '"min_win_rate" must be a number'],
  [{ min_win_rate: 70 }, '"min_win_rate" must be a number'],
  [[], "custom_filters must be"],
])("refuses the filters %j by name", async (filters, message) => {
  const saved = db.as(people.ana, (sql) =>
    sql("insert into signal_alert_preferences (user_id, custom_filters) values ($1::uuid, ($2::text)::jsonb)", [
      people.ana.id,
      JSON.stringify(filters),
    ]),
  );
  await expect(saved).rejects.toThrow(message);
});
