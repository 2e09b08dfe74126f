/*
 * Seeds a test database with rows on both sides of several age limits, clears it once and compares
 * what is left. Seeding, forgetOldRows and regainRoom have to run in this order on the one
 * database that the helpers share. For regainRoom it only shows that it gets through.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { openSchema, signUp } from "../schema/test-database";
import type { Database } from "../server/database";
import { forgetOldRows, regainRoom } from "./old-rows";

let db: Database;
const rows = (statement: string) => db.service((sql) => sql(statement));
/**
 * Joins the columns of a row in the order of the select; a null leaves nothing between its spaces.
 */
const valuesOf = async (statement: string) => (await rows(statement)).map((row) => Object.values(row).join(" "));

beforeAll(async () => {
  db = await openSchema();
});
afterAll(() => db.close());

it("forgets what nobody sees any more, and nothing that a page shows or that keeps a letter from going out twice", async () => {
  const { ana, ben } = await signUp(db, "ana", "ben");
  await db.run(`
    insert into signal_alerts (user_id, alert_type, created_at)
      select '${ana.id}'::uuid, 'signal_new', now() - n * interval '1 day' from generate_series(1, 5200) n
      union all select '${ben.id}'::uuid, 'signal_new', now() - n * interval '1 year' from generate_series(1, 50) n;
    insert into live_prices (symbol, candle_time, close, received_at) select symbol, at, n, at
      from (values ('EURUSD', 1, 1), ('EURUSD', 2, 6), ('EURUSD', 3, 7), ('GOLD', 4, 300), ('GOLD', 5, 400)) p (symbol, n, days),
        lateral (select now() - days * interval '1 day') t (at);
    insert into email_queue (recipient, template, payload, idempotency_key, status, created_at, sent_at)
      select 'ana@test.test', 'x', '{"html": "Hello"}', key, status, at, case status when 'sent' then at end
      from (values ('late', 'sent', 40), ('new', 'sent', 20), ('lost', 'failed', 40)) l (key, status, days),
        lateral (select now() - days * interval '1 day') t (at);
    insert into auth.outbox (recipient, kind, at) values
      ('old', 'signup', now() - interval '40 days'), ('new', 'signup', now() - interval '20 days');
    with opened as (insert into auth.sessions (user_id) values ('${ana.id}') returning id)
    insert into auth.refresh_tokens (token_digest, session_id, created_at, used_at)
      select token, id, now() - interval '1 year', now() - days * interval '1 day'
      from opened, (values ('used long ago', 100), ('used', 80), ('opens the session', null)) t (token, days);
    insert into notifications (user_id, type, title, message, link, created_at)
      select '${ana.id}', 'info', title, '', link, now() - days * interval '1 day'
      from (values ('old', null, 40), ('appealed', '/appeals?item=1', 40), ('new', '/journal', 20)) n (title, link, days);
  `);
  // Ana has 5150 alerts too many and one statement deletes at most 5000, so the loop has to go
  // round twice: 5000, then 150, which ends it.
  await forgetOldRows(db);
  await regainRoom(db);
  const alerts = "select count(*), max(created_at) > now() - interval '2 days' from signal_alerts where user_id =";
  expect(await valuesOf(`${alerts} '${ana.id}'`)).toEqual(["50 true"]);
  // Ben's fiftieth alert is his oldest, and only older ones than that go, so he keeps all 50
  // despite their age.
  expect(await valuesOf(`${alerts} '${ben.id}'`)).toEqual(["50 false"]);
  // The price of 300 days ago stays because no later one exists for its symbol.
  expect(await valuesOf("select symbol, close from live_prices order by 1")).toEqual(["EURUSD 1", "XAUUSD 4"]);
  expect(await valuesOf("select recipient from auth.outbox")).toEqual(["new"]);
  // All three tokens are a year old: what counts is the use, 100 days ago against a limit of 90,
  // and an unused one stays.
  expect(await valuesOf("select token_digest from auth.refresh_tokens order by 1")).toEqual([
    "opens the session",
    "used",
  ]);
  expect(await valuesOf("select title from notifications order by 1")).toEqual(["appealed", "new"]);
  // Both mails of 40 days ago lose recipient and payload, sent or failed, but keep their key.
  expect(await valuesOf("select idempotency_key, recipient, payload ->> 'html' from email_queue order by 1")).toEqual([
    "late  ",
    "lost  ",
    "new ana@test.test Hello",
  ]);
});
