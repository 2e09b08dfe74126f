import { afterAll, beforeAll, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../testing/test-backend";
import { silentSince, watchFeed } from "./silent-feed";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

const rows = (statement: string) => backend.db.service((sql) => sql(statement));

/** New York is five hours behind in winter and four in summer. */
it.each([
  ["on a day of the week, after four minutes", "2026-12-30 12:04Z", "12:00", "EUR/USD", false],
  ["on a day of the week, after six minutes", "2026-12-30 12:06Z", "12:00", "EUR/USD", true],
  ["when nobody listened", "2026-12-30 12:06Z", "12:00", "EUR/USD", false, "10 minutes"],
  ["on a Friday before the markets close", "2026-12-04 21:59Z", "21:53", "EUR/USD", true],
  ["on a Friday after the markets have closed", "2026-12-04 22:06Z", "22:00", "EUR/USD", false],
  ["then, in summer", "2026-07-03 21:06Z", "21:00", "EUR/USD", false],
  ["then, with coins in the feed", "2026-12-04 22:06Z", "22:00", "BTC/USDT", true],
  ["on a Sunday, when the markets have just opened", "2026-12-06 22:04Z", "12:00", "EUR/USD", false],
  ["on a Sunday, when they have opened a while ago", "2026-12-06 22:06Z", "12:00", "EUR/USD", true],
])("a feed that has stopped %s", async (_, now, last, symbol, isSilent, lookedBefore = "150 seconds") => {
  await backend.db.run("truncate live_prices, evaluation_cycles");
  const lastAt = `${now.slice(0, 11)}${last}Z`;
  await rows(
    `insert into live_prices (symbol, candle_time, close, received_at) values ('${symbol}', '${lastAt}', 1, '${lastAt}')`,
  );
  await rows(`insert into evaluation_cycles (started_at) values ('${now}'::timestamptz - interval '${lookedBefore}')`);
  const since = await backend.db.service((sql) => silentSince(sql, now));
  expect(since?.slice(-9)).toBe(isSilent ? `${last} UTC` : undefined);
});

it("tells staff and the operator once that no prices come in, and staff that they are back", async () => {
  await backend.db.run("truncate live_prices, evaluation_cycles");
  // two at once, as when one backend takes over from another
  const look = () => Promise.all([watchFeed(backend), watchFeed(backend)]);
  const told = () =>
    rows(`select status, (select count(*)::int from email_queue where template = 'silent-feed') as mails
      from system_alerts where error_code = 'PRICE_FEED_SILENT'`);
  const lastPrice = (ago: string) =>
    rows(`insert into live_prices (symbol, close, received_at) values ('BTC/USD', 1, now() - interval '${ago}')
      on conflict (symbol, candle_time) do update set received_at = excluded.received_at`);
  await rows("insert into evaluation_cycles (started_at) values (now() - interval '150 seconds')");
  await look();
  expect(await told()).toEqual([]); // there never was a feed
  await lastPrice("6 minutes");
  await look();
  await look();
  expect(await told()).toEqual([{ status: "new", mails: 1 }]);
  await lastPrice("0 minutes");
  await look();
  expect(await told()).toEqual([{ status: "resolved", mails: 1 }]);
});

it("writes to the operator once an hour about a feed that comes and goes", async () => {
  const hour = `${new Date(Date.now() - 3_600_000).toISOString().slice(0, 13)}`;
  const mails = async () => {
    const [found] = await rows("select count(*)::int as count from email_queue where template = 'silent-feed'");
    return found?.count;
  };
  await backend.db.run("truncate live_prices, evaluation_cycles, email_queue, system_alerts");
  await rows("insert into evaluation_cycles (started_at) values (now() - interval '150 seconds')");
  for (const minute of ["10", "20"]) {
    await rows(`insert into live_prices (symbol, candle_time, close, received_at)
      select 'BTC/USD', at, 1, at from (values ('${hour}:${minute}Z'::timestamptz)) moment (at)`);
    await watchFeed(backend);
    expect(await mails()).toBe(1);
    await rows("update system_alerts set status = 'resolved'");
  }
  await rows(`update live_prices set received_at = received_at - interval '1 hour'`);
  await watchFeed(backend);
  expect(await mails()).toBe(2);
});
