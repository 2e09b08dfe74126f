/*
 * Checks the weekly reports on a database of its own, from closed signals to drafts to queued
 * letters. Time is played by moving the dates of drafts, not by a fake clock, so the weeks are
 * counted from the real current one. The tests run in order on shared rows: the second needs the
 * signals and the draft that the first leaves behind.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { openSchema, signUp } from "../schema/test-database";
import type { Backend } from "../server/backend";
import type { Database } from "../server/database";
import { settingsFrom } from "../server/settings";
import { reportWeeks } from "./weekly-reports";

let db: Database;
let backend: Backend;
beforeAll(async () => {
  db = await openSchema();
  // The cast lets three fields stand for a whole backend.
  backend = { db, settings: settingsFrom({}), origin: "http://localhost" } as Backend;
});
afterAll(() => db.close());

const rows = (statement: string) => db.service((sql) => sql(statement));
/** Runs twice at once, as with two backends on one database. */
const run = () => Promise.all([reportWeeks(backend), reportWeeks(backend)]);
/**
 * Letters are looked up in the queue, so no mail server is needed.
 */
const letters = () => rows("select recipient from email_queue where template = 'weekly-performance' order by 1");

it("drafts each provider's week once, and mails it once when its time has come", async () => {
  const { ana, ben, cleo, dora, eve } = await signUp(db, "ana", "ben", "cleo", "dora", "eve");
  // The triggers are off so that signals can go in already closed, at chosen times. The week takes
  // in its Monday at 0:00 but not the next: GOLD at 0 and GAS at 6 days 23:59 count, EARLY a
  // minute before and LATE at 7 days don't. Ben has only a late signal and Cleo none, so neither
  // gets a draft.
  await db.run(`
    insert into providers (user_id, name) values ('${ana.id}', 'Ana'), ('${ben.id}', 'Ben'), ('${cleo.id}', 'Cleo');
    alter table signals disable trigger user;
    insert into signals (provider_id, asset, direction, order_type, entry_price, stop_loss, take_profit_1, status, activated_at, result,
        pnl_percentage, closed_at, is_unproven)
      select p.id, asset, 'buy', 'market', 2, 1, 3, 'closed', activated_at, result, pnl, monday + at, asset = 'WORD'
      from (values
        ('Ana', 'EARLY', 'win', 50, interval '-1 minute'), ('Ana', 'GOLD', 'win', 2.5, interval '0'),
        ('Ana', 'OIL', 'loss', -1.25, interval '3 days'), ('Ana', 'GAS', 'break_even', null, interval '6 days 23:59'),
        ('Ana', 'WORD', 'win', null, interval '1 day'), -- unproven: there was no price of it
        ('Ana', 'LATE', 'win', 50, interval '7 days'), ('Ben', 'LATE', 'win', 50, interval '7 days')
      ) s (name, asset, result, pnl, at) join providers p using (name),
        (select date_trunc('week', now(), 'UTC') - interval '7 days' as monday, now() as activated_at) week;
    alter table signals enable trigger user;
    insert into provider_subscriptions (user_id, provider_id, status)
      select person, id, 'active' from providers, unnest('{${dora.id}, ${eve.id}}'::uuid[]) person where name = 'Ana'`);
  await run();
  // The week's last day is a Sunday, so "01 18:00" after it means Monday at 18:00.
  const drafted = await rows(`
    select p.name, week_end - week_start as days, week_end + 1 = date_trunc('week', now() at time zone 'utc') as "isLast",
      to_char(auto_send_at at time zone 'utc' - week_end, 'DD HH24:MI') as "sentAfter", d.total_signals, wins, losses,
      d.win_rate::float, d.total_pnl::float, best_trade_asset, worst_trade_asset, worst_trade_pnl::float
    from weekly_email_drafts d join providers p on p.id = provider_id`);
  // Three signals count: GOLD, OIL and GAS. The break-even one adds to the total but to neither
  // wins nor losses, so the rate is 1 of 3, or 33.3, and the profit is 2.5 - 1.25 = 1.25. A stray
  // EARLY or LATE would add 50.
  expect(drafted).toEqual([
    {
      ...{ name: "Ana", days: 6, isLast: true, sentAfter: "01 18:00", total_signals: 3, wins: 1, losses: 1 },
      ...{
        win_rate: 33.3,
        total_pnl: 1.25,
        best_trade_asset: "GOLD",
        worst_trade_asset: "OIL",
        worst_trade_pnl: -1.25,
      },
    },
  ]);

  expect(await letters()).toEqual([]); // the report never goes out at once: its provider has to see it first
  // Approval alone must not send a report before its time.
  await rows("update weekly_email_drafts set status = 'approved', auto_send_at = now() + interval '1 minute'");
  await run();
  expect(await letters()).toEqual([]);
  // The new time is still later than the draft's creation, without which the report would be left
  // out as drafted too late.
  await rows("update weekly_email_drafts set auto_send_at = now()");
  await run();
  await run();
  expect(await letters()).toEqual([{ recipient: "dora@vornacle.test" }, { recipient: "eve@vornacle.test" }]);
  expect(await rows("select status, sent_at is not null as dated from weekly_email_drafts")).toEqual([
    { status: "sent", dated: true },
  ]);
});

it("reports no day twice when the clock was wrong, and goes on with the next week", async () => {
  // A negative number moves the draft into the future. The space after the minus sign matters:
  // without it, "--7" would start an SQL comment.
  const moveClock = (days: number) =>
    rows(`update weekly_email_drafts set week_start = week_start - ${days}, week_end = week_end - ${days}`);
  const reports = async () => {
    await run();
    return (await rows("select from weekly_email_drafts")).length;
  };
  // The draft now covers the current week, as if the clock had been ahead. Last week lies before
  // it and gets no report.
  await moveClock(-7);
  expect(await reports()).toBe(1);
  // Now 3 days later than at first, the draft still shares days with last week.
  await moveClock(4);
  expect(await reports()).toBe(1);
  // In all the draft is now 7 days earlier than at first and ends the day before last week begins,
  // so last week gets its own.
  await moveClock(10);
  expect(await reports()).toBe(2);
});
