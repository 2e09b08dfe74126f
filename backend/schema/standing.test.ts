/*
 * Checks how the database keeps a provider's standing, visibility and leftovers in step with
 * applications, staff decisions, bans and the end of an account. One database serves the whole
 * run, and `beforeAll` takes Pia through rejection, a second application and approval, which
 * yields the provider that the next tests share. They change that state and build on it, so they
 * must run in the order written. Statements run either as a person, so that row rules count, or
 * through the service for setup and for looking at results.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { settleDueDates } from "../engine/due-dates";
import { tellEverybody } from "../engine/tell-people";
import { type Caller, type Database, visitor } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

let db: Database;
let pia: Person;
let fan: Person;
let tracker: Person;
let boss: Person;
let provider: string;

const rows = (who: Caller, statement: string) => db.as(who, (sql) => sql(statement));
const service = (statement: string) => db.service((sql) => sql(statement));
/**
 * Joins three columns into one text, so that a single comparison covers them all. A false flag
 * leaves no trace: active and listed without verification gives "active, listed".
 */
const standing = async () => {
  const [row] = await service(
    `select is_active, is_verified, enforcement_status from providers where id = '${provider}'`,
  );
  return `${row?.enforcement_status}${row?.is_active ? ", listed" : ""}${row?.is_verified ? ", verified" : ""}`;
};

const answers = [
  "Markets: forex",
  "Experience: 3-5 years",
  "Risk/trade: 2-3%",
  "Strategy: technical",
  "Martingale/Grid: yes",
];

beforeAll(async () => {
  db = await openSchema();
  ({ pia, fan, tracker, boss } = await signUp(db, "pia", "fan", "tracker", "boss"));
  await service(`insert into user_roles values ('${boss.id}', 'admin')`);
  await service(`insert into provider_applications (user_id, applicant_name, email, experience, strategy)
    values ('${pia.id}', 'Pia', 'pia@vornacle.test', '${answers.join("\n")}', 'Trend')`);
  await rows(boss, "update provider_applications set status = 'rejected'");
  // This text leaves the martingale answer blank and names no market or strategy. The first test
  // still expects `uses_martingale: true` and "Forex", which stand only in the earlier answers, so
  // don't repeat them here.
  const again = "Experience: 4 years\nMartingale/Grid: \nMany trades of my own";
  await rows(pia, `update provider_applications set status = 'pending', experience = '${again}'`);
  await rows(boss, "update provider_applications set status = 'approved'");
  // No statement here inserts a provider. The approval does, so the table holds exactly one row at
  // this point.
  provider = (await service("select id from providers"))[0]?.id;
});
afterAll(() => db.close());

it("begins with what the application says, and the one before it", async () => {
  const said = "select trading_style, risk_profile, experience_years, uses_martingale, specializations from providers";
  expect(await service(said)).toEqual([
    {
      trading_style: "Technical analysis",
      risk_profile: "aggressive",
      experience_years: 4,
      uses_martingale: true,
      specializations: ["Forex"],
    },
  ]);
});

it("follows what staff decide, and bans that run out", async () => {
  expect(await standing()).toBe("active, listed");
  await service(`insert into kyc_submissions (user_id, full_name, id_document_type, id_document_url, proof_of_address_type,
    proof_of_address_url) values ('${pia.id}', 'Pia', 'passport', '${pia.id}/a.pdf', 'bill', '${pia.id}/b.pdf')`);
  // Handing in documents changes nothing yet; it takes the approval below to add "verified".
  expect(await standing()).toBe("active, listed");
  await rows(boss, "update kyc_submissions set status = 'approved'");
  expect(await standing()).toBe("active, listed, verified");

  await rows(
    boss,
    `insert into user_bans (user_id, reason, expires_at) values ('${pia.id}', 'Spam', now() + interval '1 hour')`,
  );
  expect(await standing()).toBe("suspended");
  // Ends the ban without waiting an hour. `now()` is the start of this transaction, so the time
  // has passed when `settleDueDates` runs. The verification from before the ban then comes back
  // too.
  await service("update user_bans set expires_at = now()");
  await settleDueDates(db, "2026-01-01");
  expect(await standing()).toBe("active, listed, verified");

  await rows(boss, `delete from user_roles where user_id = '${pia.id}'`);
  expect(await standing()).toBe("visibility_restricted");
  // Not awaited here, so that the next line can expect the rejection. Pia can't give herself the
  // role back; the boss has to.
  const takeBack = rows(pia, `insert into user_roles values ('${pia.id}', 'provider')`);
  await expect(takeBack).rejects.toMatchObject(refusal);
  await rows(boss, `insert into user_roles values ('${pia.id}', 'provider')`);

  await rows(
    fan,
    `insert into reports (reporter_id, target_type, target_id, reason, details)
    values ('${fan.id}', 'provider', '${provider}', 'scam', 'Wants money')`,
  );
  // Covers two steps: the returned role has restored the full standing, and an open report alone
  // doesn't touch it.
  expect(await standing()).toBe("active, listed, verified");
  // Resolving the report creates the violation expected below. The reason 'scam' becomes type
  // "fraud" with severity "critical", and the reporter's details follow the label after a colon.
  await rows(boss, "update provider_reports set status = 'resolved'");
  expect(await service("select violation_type, severity, description, status from provider_violations")).toEqual([
    {
      violation_type: "fraud",
      severity: "critical",
      description: "Scam / fraudulent offers: Wants money",
      status: "pending",
    },
  ]);
  expect(await standing()).toBe("under_review, listed, verified");
  await rows(boss, "update provider_violations set status = 'resolved'");
  expect(await standing()).toBe("active, listed, verified");
  // A resolved violation can still be escalated, which brings the review back. Unlike a ban, a
  // review leaves the provider listed and verified.
  await rows(boss, "update provider_violations set status = 'escalated'");
  expect(await standing()).toBe("under_review, listed, verified");
  // This time no staff decision ends the review, only its date, which moves back by 30 days before
  // due dates are settled.
  await service("update provider_violations set open_until = open_until - interval '30 days'");
  await settleDueDates(db, "2026-01-01");
  expect(await standing()).toBe("active, listed, verified");
});

it("leaves lists while a ban runs, and shows whoever tracks a trade how it ends", async () => {
  const [signal] = await rows(
    pia,
    `insert into signals (provider_id, asset, direction, order_type, entry_price, stop_loss, take_profit_1, status)
      values ('${provider}', 'EUR/USD', 'buy', 'market', 1.1, 1.09, 1.12, 'active') returning id`,
  );
  await rows(pia, `select ensure_provider_channel('${provider}')`);
  await rows(pia, `insert into live_streams (provider_id, title) values ('${provider}', 'London')`);
  // The fan only follows the provider, while the tracker copies the signal. The alert sent during
  // the ban tells the two apart.
  await rows(fan, `insert into provider_followers (user_id, provider_id) values ('${fan.id}', '${provider}')`);
  await rows(tracker, `insert into copied_signals (user_id, signal_id) values ('${tracker.id}', '${signal?.id}')`);
  await tellEverybody(db);
  // Counts what a caller can read: signals, chat groups, streams, and the signals in the site's
  // figures. The visitor's two middle zeros are filled in without a query. `select from` returns
  // rows without columns, which still count.
  const found = async (who: Caller) => [
    (await rows(who, "select from readable.signals")).length,
    who === visitor ? 0 : (await rows(who, "select from chat_groups")).length,
    who === visitor ? 0 : (await rows(who, "select from live_streams")).length,
    (await rows(who, "select signals::integer from site_figures()"))[0]?.signals,
  ];
  expect([await found(visitor), await found(tracker)]).toEqual([
    [1, 0, 0, 1],
    [1, 1, 1, 1],
  ]);

  // Without `expires_at` this ban runs until it is switched off below. Meanwhile even the boss
  // reads no signal, but the tracker keeps the copied one.
  await rows(boss, `insert into user_bans (user_id, reason) values ('${pia.id}', 'Fraud')`);
  expect([await found(visitor), await found(boss), await found(tracker)]).toEqual([
    [0, 0, 0, 0],
    [0, 0, 1, 0], // staff can still end the stream
    [1, 0, 0, 0],
  ]);
  await service(
    `update signals set status = 'closed', result = 'win', pnl_percentage = 2, closed_at = now() where id = '${signal?.id}'`,
  );
  // The table holds a single signal, so this asks for one alert. The fan follows the provider and
  // still gets none while the ban runs.
  await service(`select alert_about_signal(s, 'win') from signals s`);
  await tellEverybody(db);
  expect(await service("select user_id from signal_alerts where alert_type = 'signal_win'")).toEqual([
    { user_id: tracker.id },
  ]);
  expect(await rows(tracker, "select status from readable.signals")).toEqual([{ status: "closed" }]);
  // Lifting the ban brings the signal back for visitors, and it counts in the site's figures
  // although it is closed by now.
  await rows(boss, "update user_bans set is_active = false");
  expect(await found(visitor)).toEqual([1, 0, 0, 1]);
});

it("leaves behind what others hold on to when the account ends", async () => {
  const { payer, quitter } = await signUp(db, "payer", "quitter");
  const own = (
    await service(`insert into providers (user_id, name, description, avatar_url)
    values ('${quitter.id}', 'Quinn', 'My way', '/q.png') returning id`)
  )[0]?.id;
  // Signals below enter at 100, so a close of 110 means (110 - 100) / 100 = +10 % and 90 means -10
  // %. Both lie between the stop at 80 and the target at 140. CCCUSD gets no price, so its result
  // stays unknown.
  const price = (symbol: string, close: number) => `('${symbol}', date_trunc('minute', now()), ${close})`;
  await service(
    `insert into live_prices (symbol, candle_time, close) values ${price("AAAUSD", 110)}, ${price("BBBUSD", 90)}`,
  );
  // `values` is a piece of SQL for the last four columns, in this order: status, activated_at,
  // closed_at, is_premium.
  const publish = async (asset: string, values: string) => {
    const [row] =
      await service(`insert into signals (provider_id, asset, direction, order_type, entry_price, fill_price, stop_loss,
      take_profit_1, status, activated_at, closed_at, is_premium) values ('${own}', '${asset}', 'buy', 'market', 100, 100, 80, 140, ${values})
      returning id`);
    return row?.id as string;
  };
  const running = await publish("AAAUSD", "'active', now(), null, false");
  const premium = await publish("BBBUSD", "'active', now(), null, true");
  const silent = await publish("CCCUSD", "'active', now(), null, false");
  const waiting = await publish("AAAUSD", "'pending', null, null, false");
  const closed = await publish("AAAUSD", "'closed', now(), now(), false");
  await service(`insert into provider_subscriptions (user_id, provider_id) values ('${payer.id}', '${own}')`);
  await service(`insert into provider_followers (user_id, provider_id) values ('${fan.id}', '${own}')`);
  await service(`insert into provider_subscription_payments (user_id, provider_id, plan, amount, crypto_type, wallet_address)
    values ('${payer.id}', '${own}', 'monthly', 29, 'BTC', 'wallet')`);
  // The two lists are crossed, so 2 people times 5 signals give 10 rows. A template joins an array
  // with commas, which fits Postgres's `{a,b}` notation.
  await service(`insert into copied_signals (user_id, signal_id, provider_id)
    select u, s, '${own}' from unnest('{${fan.id},${payer.id}}'::uuid[]) u,
      unnest('{${[running, premium, silent, waiting, closed]}}'::uuid[]) s`);

  // This one deletion sets off all the outcomes below; the test itself closes or cancels none of
  // the signals.
  await service(`delete from auth.users where id = '${quitter.id}'`);
  await tellEverybody(db);

  // Postgres sorts nulls last, so the "win" row comes before the closed row that has no result.
  const ends = `select asset, status, result, exit_price::float8 as exit, pnl_percentage::float8 as profit
    from readable.signals where provider_id = '${own}' order by asset, status, result`;
  const free = [
    { asset: "AAAUSD", status: "cancelled", result: null, exit: null, profit: null },
    { asset: "AAAUSD", status: "closed", result: "win", exit: 110, profit: 10 },
    { asset: "AAAUSD", status: "closed", result: null, exit: null, profit: null },
  ];
  const unknown = { asset: "CCCUSD", status: "closed", result: null, exit: null, profit: null };
  const lost = { asset: "BBBUSD", status: "closed", result: "loss", profit: -10 };
  // The subscriber reads the exit price of the premium signal. The fan, who copied it without
  // subscribing, sees the loss and its -10 but no price, and the boss, who copied nothing, gets no
  // rows.
  expect(await rows(payer, ends)).toEqual([...free, { ...lost, exit: 90 }, unknown]);
  expect(await rows(fan, ends)).toEqual([...free, { ...lost, exit: null }, unknown]);
  expect(await rows(boss, ends)).toEqual([]);

  const journal = (who: Person) =>
    rows(
      who,
      "select asset, pnl_percentage::float8 as profit from trade_journal where provider_id is not null order by asset",
    );
  const trades = [
    { asset: "AAAUSD", profit: 10 },
    { asset: "BBBUSD", profit: -10 },
    { asset: "CCCUSD", profit: null },
  ];
  expect(await journal(payer)).toEqual(trades);
  // Just the three signals that were running reach a journal, not the cancelled one or the one
  // closed before. The fan's journal also lacks the premium trade.
  expect(await journal(fan)).toEqual(trades.filter(({ asset }) => asset !== "BBBUSD"));
  // The messages keep the name "Quinn", though the provider's row has lost it. The signal that was
  // closed beforehand brings no message.
  expect(await rows(fan, "select message from signal_alerts where message like 'Quinn%' order by 1")).toEqual([
    { message: "Quinn: AAAUSD BUY closed, +10.00 %" },
    { message: "Quinn: AAAUSD BUY was cancelled" },
    { message: "Quinn: BBBUSD BUY closed, -10.00 %" },
    { message: "Quinn: CCCUSD BUY closed" },
  ]);

  // The row outlives its user, stripped of name, texts and picture, because signals, subscriptions
  // and payments still point to it.
  const left = `select name, description, avatar_url, user_id, is_active, followers_count from providers where id = '${own}'`;
  const nobody = { description: "", avatar_url: null, user_id: null, is_active: false, followers_count: 0 };
  expect(await service(left)).toEqual([{ name: "Former provider", ...nobody }]);
  for (const kept of ["provider_subscriptions", "provider_subscription_payments"]) {
    expect(await service(`select 1 from ${kept} where provider_id = '${own}'`)).toHaveLength(1);
  }
});

it("begins with forex where the application names no market", async () => {
  const { nomi } = await signUp(db, "nomi");
  await service(`insert into provider_applications (user_id, applicant_name, email, experience, strategy)
    values ('${nomi.id}', 'Nomi', 'nomi@vornacle.test', 'Markets: tulips', 'Trend')`);
  // Pia's application is in the table as well, so this update needs its `where`.
  await rows(boss, `update provider_applications set status = 'approved' where user_id = '${nomi.id}'`);
  // "tulips" is no known market, so the fallback "forex" appears in lower case, whereas the market
  // named in Pia's application came out as "Forex".
  expect(await service(`select specializations from providers where user_id = '${nomi.id}'`)).toEqual([
    { specializations: ["forex"] },
  ]);
});
