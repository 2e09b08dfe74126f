/*
 * Follows the news of a signal from its row in the database to the ways by which one follower,
 * Ana, is told of it. Each case sets her plan, switches, subscription and ban, raises an alert,
 * lets the engine work through the events and compares the ways it finds with a text such as
 * "in_app email". The tests share one database, so beforeEach empties what a case leaves behind,
 * while Ana's plan stays until the next case overwrites it. Two more tests check the order of
 * telling and the refusal of an unknown kind of alert.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from "vitest";
import { tellEverybody, tellNext } from "../engine/tell-people";
import type { Database } from "../server/database";
import { openSchema, type Person, signUp } from "./test-database";

let db: Database;
let pia: Person;
let ana: Person;
let provider: string;

const rows = (statement: string, ...values: string[]) => db.service((sql) => sql(statement, values));

beforeAll(async () => {
  db = await openSchema();
  ({ pia, ana } = await signUp(db, "pia", "ana"));
  const [made] = await rows("insert into providers (user_id, name) values ($1::uuid, 'Pia FX') returning id", pia.id);
  provider = made?.id;
});
afterAll(() => db.close());

beforeEach(async () => {
  // Ana's stored preferences go too, so a case that names no switches meets somebody who has never
  // chosen anything. She is made a follower again each time.
  await db.run(`
    truncate signal_alerts, alert_events, signal_alert_preferences, notification_preferences, provider_subscriptions, user_bans cascade;
    delete from provider_followers;
    insert into provider_followers (user_id, provider_id) values ('${ana.id}', '${provider}')`);
});

/**
 * Nothing here asks for an alert, so the insert alone has to raise the event of a new signal. A
 * market order differs only in having activated_at set from the start; otherwise the case
 * expression yields null.
 */
const publish = async (is_premium = false, isMarketOrder = false) => {
  const [signal] = await rows(
    `insert into signals (provider_id, asset, direction, order_type, entry_price, stop_loss, take_profit_1, is_premium, activated_at)
     values ($1::uuid, 'XAU/USD', 'buy', 'buy_limit', 2300, 2200, 2500, $2::boolean, case when $3::boolean then now() end)
     returning id`,
    provider,
    String(is_premium),
    String(isMarketOrder),
  );
  return signal?.id as string;
};

/** The ways by which Ana was told of the latest alert. */
async function told() {
  await tellEverybody(db);
  // An alert that is stored as read already doesn't count as in_app. The other ways come sorted,
  // which fixes the order in the expected texts: in_app, email, webhook.
  const [alert] = await rows("select message, is_read from signal_alerts order by created_at desc limit 1");
  const sent = await rows("select way from alerts_to_send where user_id = $1::uuid order by way", ana.id);
  return [...(alert && !alert.is_read ? ["in_app"] : []), ...sent.map(({ way }) => way)].join(" ");
}

const webhook = { webhook_url: "https://bot.test" };
// Many rows differ from a neighbour in one thing, which shows what decides. The switch
// priority_triggered_email, for example, brings an email to a trader but not to somebody with the
// free plan.
it.each([
  { plan: "free", what: "new", ways: "in_app email" },
  { plan: "free", what: "new", off: "new_signals_in_app", ways: "email" },
  { plan: "free", what: "new", off: "in_app_enabled email_enabled", ways: "" },
  { plan: "free", what: "activated", off: "new_signals_in_app new_signals_email", ways: "in_app email" },
  { plan: "free", what: "activated", off: "triggered_alerts", ways: "" },
  { plan: "free", what: "activated", off: "trade_executions_email", on: "priority_triggered_email", ways: "in_app" },
  {
    plan: "trader",
    what: "activated",
    off: "trade_executions_email",
    on: "priority_triggered_email",
    ways: "in_app email",
  },
  { plan: "trader", what: "activated", off: "trade_executions_in_app", ways: "email" },
  { plan: "free", what: "near_entry", on: "priority_near_entry_in_app", ways: "" },
  { plan: "trader", what: "near_entry", ways: "in_app email" },
  { plan: "ended trader", what: "near_entry", ways: "" },
  { plan: "trader", what: "near_entry", isPremium: true, ways: "" },
  { plan: "trader", what: "near_entry", isPremium: true, pays: true, ways: "in_app email" },
  { plan: "free", what: "break_even", ways: "" },
  { plan: "trader", what: "break_even", off: "break_even_alerts", ways: "" },
  { plan: "free", what: "expired", ways: "" },
  { plan: "free", what: "expired", on: "expired_alerts", ways: "in_app email" },
  { plan: "pro", what: "win", set: webhook, ways: "in_app email" },
  { plan: "elite", what: "win", ways: "in_app email" },
  { plan: "elite", what: "win", set: webhook, off: "in_app_enabled email_enabled", ways: "webhook" },
  { plan: "elite", what: "win", set: webhook, off: "tp_sl_alerts", ways: "" },
  { plan: "elite", what: "new", set: webhook, ways: "in_app email" },
  { plan: "elite", what: "new", set: webhook, isMarketOrder: true, ways: "in_app email webhook" },
  { plan: "elite", what: "new", set: webhook, isMarketOrder: true, off: "triggered_alerts", ways: "in_app email" },
  { plan: "ended elite", what: "win", set: webhook, ways: "in_app email" },
  { plan: "elite", what: "win", set: webhook, isBanned: true, ways: "in_app" },
])("tells somebody with the plan $plan of a signal that is $what, off: $off, on: $on, by: $ways", async (given) => {
  const { plan, what, ways, off = "", on = "", set = {}, isPremium, isMarketOrder, pays, isBanned } = given;
  await rows(
    `update profiles set subscription_tier = $2, subscription_expiry = now() + ($3::text)::interval where user_id = $1::uuid`,
    ana.id,
    plan.replace("ended ", ""),
    plan.startsWith("ended") ? "-1 day" : "1 day",
  );
  // A name listed under both off and on would end up switched on, because the later spread wins.
  const choices = {
    ...set,
    ...Object.fromEntries(off.split(" ").map((name) => [name, false])),
    ...Object.fromEntries(on.split(" ").map((name) => [name, true])),
  };
  for (const table of ["signal_alert_preferences", "notification_preferences"]) {
    const columns = await rows("select attname from pg_attribute where attrelid = ($1::text)::regclass", table);
    // One flat object serves both tables: each takes the names that it has as columns, and
    // json_populate_record ignores the other keys and casts the values to the column types.
    const chosen = columns.map(({ attname }) => attname).filter((name) => name in choices);
    if (chosen.length === 0) continue; // somebody who has never changed anything there
    await rows(
      `insert into ${table} (user_id, ${chosen}) select $1::uuid, ${chosen} from json_populate_record(null::${table}, ($2::text)::json)`,
      ana.id,
      JSON.stringify(choices),
    );
  }
  if (pays)
    await rows(
      "insert into provider_subscriptions (user_id, provider_id) values ($1::uuid, $2::uuid)",
      ana.id,
      provider,
    );
  if (isBanned) await rows("insert into user_bans (user_id, reason) values ($1::uuid, 'Spam')", ana.id);

  const id = await publish(isPremium, isMarketOrder);
  if (what !== "new") {
    // Publishing has already raised the news of a new signal. It has to go first, or told() could
    // report on that alert instead of the one under test.
    await db.run("truncate alert_events, signal_alerts cascade");
    await rows("select alert_about_signal(s, $2) from signals s where id = $1::uuid", id, what);
  }
  expect(await told()).toBe(ways);
});

it("tells of a new signal first, however much has happened before", async () => {
  const id = await publish();
  await tellEverybody(db);
  await rows(
    "select alert_about_signal(s, what) from signals s, unnest('{activated,win}'::text[]) what where id = $1::uuid",
    id,
  );
  const next = await publish();
  // The empty select list still yields one row per match, so length counts the alerts. The loop
  // stops as soon as the newer signal has been told of; had the waiting "activated" or "win" been
  // told before it, the older signal would show more than signal_new below.
  while ((await rows("select from signal_alerts where signal_id = $1::uuid", next)).length === 0) await tellNext(db);
  expect(await rows("select alert_type from signal_alerts where signal_id = $1::uuid", id)).toEqual([
    { alert_type: "signal_new" },
  ]);
});

it("tells followers of nothing that they can't switch off", async () => {
  // The insert itself fails, so a new kind of event can't be stored until alert_kinds() knows it.
  await expect(rows("insert into alert_events (kind, message) values ('signal_paused', 'Paused')")).rejects.toThrow(
    'alert_kinds() doesn\'t say who wants to be told of "signal_paused"',
  );
});
