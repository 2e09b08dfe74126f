/*
 * Checks the rules that a PostgreSQL database keeps for trading signals: who may see, publish,
 * edit, close, delete and track them, and what reaches alerts, journals and a provider's record.
 * Tests publish signals through SQL as a chosen person, move live prices or the signal's state,
 * then read back what the database made of it. `db.as` runs under one person's rights, while
 * `db.service` sets up states that a provider couldn't write. One database serves the whole run,
 * so prices, signals, followers and copies outlive the test that made them. Tests that need a
 * clean table empty it first, and their order matters.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { tellEverybody } from "../engine/tell-people";
import { type Caller, type Database, service, visitor } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

let db: Database;
let pia: Person;
let rival: Person;
let fan: Person;
let lapsed: Person;
let ana: Person;
let boss: Person;
/**
 * The id of pia's provider row. Most signals here belong to it, and rival has a provider row of
 * their own, so a refusal to rival is about ownership and not about lacking a provider.
 */
let provider: string;

/**
 * The text ` returning id` is glued to the end, so the insert must not bring its own returning
 * clause. Where the database answers with no row, the result is undefined in spite of the cast.
 */
const idOf = async (who: Caller, insert: string) =>
  db.as(who, async (sql) => (await sql(`${insert} returning id`))[0]?.id as string);

beforeAll(async () => {
  db = await openSchema();
  ({ pia, rival, fan, lapsed, ana, boss } = await signUp(db, "pia", "rival", "fan", "lapsed", "ana", "boss"));
  provider = await idOf(service, `insert into providers (user_id) values ('${pia.id}')`);
  await idOf(service, `insert into providers (user_id) values ('${rival.id}')`);
  // The two rows set status against date. Fan's subscription is cancelled but runs until tomorrow,
  // lapsed's says active but ended yesterday. The tests below treat fan as a subscriber and lapsed
  // as none, so the expiry date decides and not the status.
  await db.service((sql) =>
    sql(`insert into provider_subscriptions (user_id, provider_id, status, expires_at) values
      ('${fan.id}', '${provider}', 'cancelled', now() + interval '1 day'),
      ('${lapsed.id}', '${provider}', 'active', now() - interval '1 day')`),
  );
  await db.service((sql) => sql(`insert into user_roles values ('${boss.id}', 'admin')`));
});
afterAll(() => db.close());

/** A buy limit at 1.10 with stop 1.09 and target 1.12, changed by `values`. */
const publish = (who: Caller, values: Record<string, string | number | boolean> = {}) => {
  const row = {
    provider_id: provider,
    asset: "EUR/USD",
    direction: "buy",
    order_type: "buy_limit",
    entry_price: 1.1,
    stop_loss: 1.09,
    take_profit_1: 1.12,
    ...values,
  };
  // Just the columns that were given are named, so the others take the table's defaults. Selecting
  // the whole populated record would write null into them instead. Going through JSON also lets
  // PostgreSQL cast each value to the type of its column, so a test can pass a level as a string.
  const columns = Object.keys(row);
  return idOf(
    who,
    `insert into signals (${columns}) select ${columns} from jsonb_populate_record(null::signals, '${JSON.stringify(row)}')`,
  );
};
/**
 * The activation date lies far in the past on purpose of no test but one: a new signal gets the
 * database's own time instead, as checked under "a new signal".
 */
const market = { order_type: "market", status: "active", activated_at: "2020-01-01", activation_price: 1.1 };
/**
 * Gives undefined if the query returns no row, and the test of interest at the end relies on that.
 */
const one = (query: string) => db.service(async (sql) => (await sql(query))[0]);
/**
 * Symbols are stored without a separator, as EURUSD, while signals name EUR/USD. The age moves
 * both the candle and its time of arrival back. A price with a younger candle counts as the
 * newest, so calling this again without an age overrides what came before.
 */
const priceOf = (symbol: string, price: number, age = "0 s") =>
  one(`insert into live_prices (symbol, candle_time, close, received_at)
    values ('${symbol}', now() - interval '${age}', ${price}, now() - interval '${age}')
    on conflict (symbol, candle_time) do update set close = excluded.close returning 1`);
/** Fills an order as the engine does with the next price. */
const fill = async (id: string, price: number | null = null) => {
  // With no price given, this clears the fill price too, and the signal then counts from its
  // entry. Clearing `unfilled_since` is what makes the order count as filled: without it, closing
  // would fill the order first, at the newest price.
  await one(`update signals set fill_price = ${price}, unfilled_since = null where id = '${id}' returning 1`);
  return id;
};

it("shows the levels of a premium signal to its provider, running subscribers and staff only", async () => {
  const id = await publish(pia, { is_premium: true, analysis: "Support held" });
  const levels = (who: Caller) =>
    db.as(who, async (sql) => {
      // A hidden level comes back as null while the row itself stays visible. The check of the
      // asset has to come before the count: for a missing row the values would be undefined, which
      // the filter doesn't drop, and the count would wrongly be 4.
      const [row] = await sql(`select * from readable.signals where id = '${id}'`);
      expect(row?.asset).toBe("EUR/USD");
      return [row?.entry_price, row?.stop_loss, row?.take_profit_1, row?.analysis].filter((value) => value !== null)
        .length;
    });
  for (const who of [pia, fan, boss, service]) expect(await levels(who)).toBe(4);
  for (const who of [rival, lapsed, ana, visitor]) expect(await levels(who)).toBe(0);
  // The table itself gives these people no rows, and no error either. Even fan, who may see the
  // levels, gets them through `readable.signals` alone.
  for (const who of [rival, fan, visitor]) {
    expect(await db.as(who, (sql) => sql("select * from signals"))).toEqual([]);
  }
});

describe("a new signal", () => {
  // Each case changes the valid buy of stop 1.09, entry 1.1 and target 1.12 just enough to break
  // one rule. An entry of 1.13 lies above the target, and a second target of 1.099 lies above the
  // stop but below the entry. The extreme levels are strings because JavaScript would spoil them
  // before PostgreSQL saw them: NaN and 1e400 would turn into null in JSON, and 1e-400 into 0.
  it.each([
    [
      "target below the stop",
      { ...market, take_profit_1: 1.08 },
      "The first target must lie above the stop loss for a buy",
    ],
    ["entry outside", { entry_price: 1.13 }, "The entry must lie between the stop loss and the first target"],
    [
      "market order that waits",
      { order_type: "market" },
      "A market order starts as active, every other order as pending",
    ],
    [
      "limit order said to be live",
      { status: "active" },
      "A market order starts as active, every other order as pending",
    ],
    ["result brought along", { status: "pending", result: "win" }, "A new signal has no outcome yet"],
    ["second target behind the entry", { take_profit_2: 1.099 }, "Every target must lie above the entry for a buy"],
    ["level that is no number", { take_profit_3: "NaN" }, "violates check constraint"],
    ["level beyond all reckoning", { take_profit_3: "1e400" }, "violates check constraint"],
    ["level too small to reckon with", { stop_price: "1e-400" }, "violates check constraint"],
  ])("is refused: %s", async (_, values, message) => {
    await expect(publish(pia, values)).rejects.toThrow(message);
  });

  it("may enter at the market on one of two levels that lie too close for a middle", async () => {
    // Stop and target are one step of the fifth decimal apart, so no entry with five decimals fits
    // between them. The market order may therefore sit on one of the two levels, while the same
    // levels are refused for the limit order that `publish` makes by default.
    const levels = { entry_price: 1.23456, stop_loss: 1.23456, take_profit_1: 1.23457 };
    await publish(pia, { ...market, ...levels });
    await expect(publish(pia, levels)).rejects.toThrow("The entry must lie between");
  });

  it("enters the market only between stop and first target, and counts its profit from there", async () => {
    // The last price decides about a market order, not its entry. At 67568 the buy between 95000
    // and 110000 is refused although its entry of 102500 lies inside.
    await priceOf("BTCUSD", 67568);
    const order = { ...market, asset: "BTC/USD", entry_price: 102500, stop_loss: 95000, take_profit_1: 110000 };
    await expect(publish(pia, order)).rejects.toThrow("BTC/USD was last at 67568: an order that fills at once needs");
    // The stop equals the last price exactly, and the entry is the middle of 60000 and 67568. The
    // refusal shows that a price on the edge doesn't count as between.
    const sell = { ...order, direction: "sell", stop_loss: 67568, take_profit_1: 60000, entry_price: 63784 };
    await expect(publish(pia, sell)).rejects.toThrow("BTC/USD was last at 67568");

    // Now 67568 lies between 20000 and 68000. The fill price of 1 that the caller sends is
    // replaced by the market's. The ratio counts from there: (68000 - 67568) / (67568 - 20000) =
    // 432 / 47568, about 0.009. From the entry of 44000 it would have been 1.
    const levels = { stop_loss: 20000, take_profit_1: 68000, entry_price: 44000, take_profit_2: 100 };
    const id = await publish(pia, { ...order, ...levels, fill_price: 1 });
    const row = await one(
      `select entry_price::float, fill_price::float, round(rr_ratio, 3)::float as pays from signals where id = '${id}'`,
    );
    expect(row).toEqual({ entry_price: 44000, fill_price: 67568, pays: 0.009 });
  });

  it("belongs to its provider and starts by the backend's clock", async () => {
    await expect(publish(rival)).rejects.toMatchObject(refusal);
    // Both dates sent are from 2020, and both are replaced. The ratio of 2 comes from a gain of
    // 0.02 up to 1.12 against a risk of 0.01 down to 1.09.
    const id = await publish(pia, { ...market, created_at: "2020-01-01" });
    const row = await one(`select now() - created_at < interval '1 minute' and activated_at = created_at as fresh,
      rr_ratio::float from signals where id = '${id}'`);
    expect(row).toEqual({ fresh: true, rr_ratio: 2 });
  });
});

describe("an order", () => {
  const sell = { direction: "sell", stop_loss: 105, take_profit_1: 90 };
  // Asks the SQL functions about a signal that exists just for this query, so nothing is stored
  // and no rule for publishing gets in the way. `fills_at` may answer null, which counts here as
  // not filled.
  const at = (values: object, price: number) => {
    const row = { direction: "buy", entry_price: 100, stop_loss: 95, take_profit_1: 110, ...values };
    return one(`select coalesce(fills_at(s, ${price}), false) as fills, fill_at(s, ${price})::float as paid
      from jsonb_populate_record(null::signals, '${JSON.stringify(row)}') s`);
  };
  // Once its stop has been reached, a stop-limit order behaves like a plain limit order.
  const stopped = { stop_reached_at: "2026-01-01" };

  // The first list holds prices that fill an order with entry 100, the second prices that don't. A
  // stop-limit needs stop and limit met by the same price until its stop is marked as reached:
  // with stop 98 a buy fills from 98 to 100, and 97 fills it only afterwards. With stop 102 no
  // single price is both at least 102 and at most 100, so that buy can't fill in one go.
  it.each<[string, object, fills: number[], not: number[]]>([
    ["market", {}, [1, 1000], []],
    ["buy_limit", {}, [100, 99], [100.1]],
    ["sell_stop", {}, [100, 99], [100.1]],
    ["sell_limit", {}, [100, 101], [99.9]],
    ["buy_stop", {}, [100, 101], [99.9]],
    ["buy_stop_limit", { stop_price: 98 }, [98, 99, 100], [97.9, 100.1]],
    ["buy_stop_limit", { stop_price: 98, ...stopped }, [97, 100], [100.1]],
    ["buy_stop_limit", { stop_price: 102 }, [], [99, 101, 103]],
    ["sell_stop_limit", { stop_price: 102 }, [100, 102], [99.9, 102.1]],
    ["sell_stop_limit", { stop_price: 102, ...stopped }, [100, 103], [99.9]],
  ])("of the type %s %j is filled on its side only", async (order_type, values, fills, not) => {
    for (const price of fills)
      expect(await at({ order_type, ...values }, price), `${price}`).toMatchObject({ fills: true });
    for (const price of not)
      expect(await at({ order_type, ...values }, price), `${price}`).toMatchObject({ fills: false });
  });

  // A limit order pays its entry even if the market is better: at 99 the buy still pays 100. A
  // stop order that was jumped over pays the worse market, 104. Beyond the target the fill is held
  // at the target, so 130 becomes 110, but beyond the stop the market counts as it is, so 80 stays
  // 80. `fills_at_market` marks a limit order that takes the market price, 97 here. A missing stop
  // must not turn the answer into null.
  it.each<[string, object, price: number, paid: number]>([
    ["buy limit", { order_type: "buy_limit" }, 99, 100],
    ["buy limit that was above the market from the start", { order_type: "buy_limit", fills_at_market: true }, 97, 97],
    ["sell limit that was below it", { ...sell, order_type: "sell_limit", fills_at_market: true }, 103, 103],
    ["buy stop that the price jumped over", { order_type: "buy_stop" }, 104, 104],
    ["buy stop with a market beyond its target", { order_type: "buy_stop" }, 130, 110],
    ["sell stop that the price jumped over", { ...sell, order_type: "sell_stop" }, 94, 94],
    ["buy without a stop loss", { order_type: "buy_limit", stop_loss: null }, 99, 100],
    ["market order", { order_type: "market" }, 97, 97],
    ["market order with a market beyond its stop", { order_type: "market" }, 80, 80],
    ["buy limit with a market beyond its stop", { order_type: "buy_limit" }, 80, 80],
    ["selling market order with a market beyond its target", { ...sell, order_type: "market" }, 80, 90],
  ])(
    "is filled at its entry or at a worse market, and by the market that it was published in: %s",
    async (_, values, price, paid) => {
      expect(await at(values, price)).toMatchObject({ paid });
    },
  );

  it("that the market fills at once needs room there, also after an edit, and its provider hears so before", async () => {
    // The price is two days old. That is still recent enough to refuse an order by, but
    // `foresee_signal` says further down that there is no live price, and that the next one fills
    // the order.
    await priceOf("USDJPY", 150, "2 days");
    const levels = { asset: "usd / jpy", order_type: "buy_stop", entry_price: 100, stop_loss: 95, take_profit_1: 102 };
    // Asks what would happen to a draft without storing it. The direction is added because
    // `publish` supplies it by default and `levels` doesn't hold it.
    const foreseen = (changes: object) =>
      db.as(pia, (sql) =>
        sql("select * from foresee_signal(($1::text)::jsonb)", [
          JSON.stringify({ ...levels, ...changes, direction: "buy" }),
        ]),
      );
    const refused = "USD / JPY was last at 150: an order that fills at once needs that price between";
    await expect(publish(pia, levels)).rejects.toThrow(refused);
    // The forecast may spell the asset as the provider typed it, while the error writes it in
    // capitals. Cutting the first 9 characters, "USD / JPY", leaves the part that both share.
    expect(await foreseen({})).toEqual([{ is_refused: true, says: expect.stringContaining(refused.slice(9)) }]);

    const waits = { order_type: "buy_limit" };
    const id = await publish(pia, { ...levels, ...waits });
    // As published, the buy limit at 100 waits below a market of 150. Raised to 160 it would fill
    // at once, and 150 doesn't lie between the new stop of 155 and the target of 170, so the edit
    // is refused like a new order would be.
    const edit = "entry_price = 160, take_profit_1 = 170, stop_loss = 155";
    await expect(db.as(pia, (sql) => sql(`update signals set ${edit} where id = '${id}'`))).rejects.toThrow(refused);
    expect(await foreseen(waits)).toEqual([]);
    // The distance is measured from where the order would fill. For the waiting order that is 100,
    // so a target of 100.04 is 0.04 % away. For the market order it is 150, so 150.07 is about
    // 0.047 % away, although its entry says 100.
    const hair = [{ is_refused: false, says: expect.stringContaining("less than 0.05 % away") }];
    expect(await foreseen({ ...waits, take_profit_1: 100.04 })).toEqual(hair);
    expect(await foreseen({ order_type: "market", take_profit_1: 150.07 })).toEqual([
      { is_refused: false, says: "usd / jpy has no live price. The next one fills this order." },
      ...hair,
    ]);
    expect(await foreseen({ ...waits, asset: "ZZZ/QQQ" })).toEqual([
      {
        is_refused: false,
        says: "There is no price of ZZZ/QQQ. Until one comes, this signal doesn't count in your record.",
      },
    ]);
  });
});

describe("a provider's move", () => {
  const close = "status = 'closed', closed_at = now()";
  const cancel = "status = 'cancelled', closed_at = now()";
  const triggered = "This signal has been triggered: it can only be closed";
  // Each case gives the state of the signal, the columns that its provider tries to set and the
  // expected error, or null where the change must pass. A waiting order may lose its stop or be
  // cancelled, and closed it may end as break-even alone. A live one may only be closed, with a
  // result, and its percentage is the provider's to write just where it agrees with the exit: for
  // an entry and exit of 1.1 that is 0, not 9.
  it.each([
    ["waiting", "stop_loss = null, take_profit_2 = 1.13", null],
    ["waiting", "take_profit_1 = 1.05", "The first target must lie above the stop loss for a buy"],
    ["waiting", "stop_loss = null, take_profit_1 = 1.05", "The entry must lie between"],
    ["waiting", "take_profit_2 = 1.13, take_profit_3 = 1.1", "Every target must lie above the entry for a buy"],
    ["waiting", "activated_at = now()", "A provider may not change activated_at"],
    ["waiting", `${cancel}, manual_status = 'expired', exit_reason = 'manual_expired'`, null],
    ["waiting", `${close}, result = 'win'`, "This signal was never triggered, so it has neither won nor lost"],
    ["waiting", `${close}, result = 'break_even'`, null],
    ["live", "stop_loss = 1.08", triggered],
    ["live", cancel, triggered],
    ["live", close, "A closed signal needs a result"],
    ["live", `${close}, result = 'win', pnl_percentage = 900`, "A provider may not change pnl_percentage"],
    [
      "live",
      `${close}, result = 'break_even', manual_status = 'break_even', exit_price = 1.1, pnl_percentage = 9`,
      "without",
    ],
    [
      "live",
      `${close}, result = 'break_even', manual_status = 'break_even', exit_price = 1.1, pnl_percentage = 0`,
      null,
    ],
    ["over", "stop_loss = 1.08", "This signal is already closed"],
    ["over", `${close}, result = 'win'`, "This signal is already closed"],
  ])("on a signal %s: %s", async (state, change, message) => {
    // 1.11 suits both kinds of signal: it lies between stop 1.09 and target 1.12, so the market
    // order is accepted, and above the limit of 1.1, so the other one waits.
    await priceOf("EURUSD", 1.11, "1 day");
    const id = await publish(pia, state === "waiting" ? {} : market);
    // The service closes the signal directly, so that the provider's change afterwards meets one
    // that is already over.
    if (state === "over")
      await one(`update signals set status = 'closed', result = 'loss' where id = '${id}' returning 1`);
    const made = db.as(pia, (sql) => sql(`update signals set ${change} where id = '${id}' returning id`));
    if (message) await expect(made).rejects.toThrow(message);
    else expect(await made).toHaveLength(1);
  });

  // Leaves its first and last quote to the statement that it is put into. Placed in `result =
  // '...'` it becomes four assignments, from `result = 'break_even'` to `pnl_percentage = '0'`.
  // The provider claims an exit at 1.1 this way, yet what is stored comes from the market.
  const marked = "break_even', manual_status = 'break_even', exit_price = 1.1, pnl_percentage = '0";
  // The percentage counts from the fill at 1.1016: 1.0956 gives -0.006 / 1.1016 = -0.5447 %. The
  // unrounded figure decides: +0.0454 % at 1.1021 is break-even, while about -0.0545 % at 1.101 is
  // a loss, though both are shown as 0.05. The last columns are the ages of this symbol's price
  // and of EURUSD's. A known price of the signal's own symbol settles the result even when it is
  // six days old and nothing newer has come for the other.
  it.each([
    ["loss", 1.0956, { exit_price: 1.0956, pnl_percentage: -0.5447 }],
    ["win", 1.0956, 'GBP/USD is at 1.0956: this signal closes as "Loss" (-0.54%)'],
    ["win", 1.1071, { exit_price: 1.1071, pnl_percentage: 0.4993 }],
    ["loss", 1.1071, 'closes as "Win" (+0.50%)'],
    ["break_even", 1.1021, { exit_price: 1.1021, pnl_percentage: 0.0454 }],
    ["win", 1.1021, 'closes as "Breakeven" (+0.05%)'],
    [marked, 1.1021, { exit_price: 1.1021, pnl_percentage: 0.0454 }],
    [marked, 1.101, 'closes as "Loss" (-0.05%)'],
    ["win", 1.0956, 'closes as "Loss"', "4 days"],
    ["loss", 1.0956, { exit_price: 1.0956, pnl_percentage: -0.5447 }, "6 days"],
    ["break_even", 1.0956, 'closes as "Loss"', "6 days"],
    ["win", 1.0956, 'closes as "Loss"', "6 days", "6 days"],
  ])(
    "ends a signal filled at 1.1016 where the market is: %s at %s",
    async (result, price, outcome, age = "1 s", others = "1 s") => {
      // The case before may have left a price one second old, which would win over the four or six
      // days old one of this case.
      await db.service((sql) => sql("delete from live_prices"));
      const id = await fill(await publish(pia, { ...market, asset: "GBP/USD" }), 1.1016);
      await priceOf("EURUSD", 1.1, others);
      await priceOf("GBPUSD", price, age);
      const closed = db.as(pia, (sql) =>
        sql(`update signals set ${close}, result = '${result}' where id = '${id}'
        returning exit_price::float, pnl_percentage::float`),
      );
      if (typeof outcome === "string") await expect(closed).rejects.toThrow(outcome);
      else expect(await closed).toEqual([outcome]);
    },
  );

  // `fill` isn't called here, so the order still waits for its first price. Closing it fills it at
  // the newest one, 1.11, and ends it there too. The rise from 1.1 to 1.11 came before the fill
  // and earns nothing, so a win is refused.
  it("ends a market order that no later price has filled as it began, whatever the price knows by now", async () => {
    await priceOf("EURCHF", 1.1, "1 hour");
    const id = await publish(pia, { ...market, asset: "EUR/CHF" });
    await priceOf("EURCHF", 1.11);
    const end = (result: string) =>
      db.as(pia, (sql) =>
        sql(`update signals set ${close}, result = '${result}' where id = '${id}' returning fill_price`),
      );
    await expect(end("win")).rejects.toThrow('closes as "Breakeven"');
    expect(await end("break_even")).toEqual([{ fill_price: "1.11" }]);
  });

  // Deleting someone else's signal finds no row and raises no error, whereas the provider's own
  // triggered signal is found and refused aloud.
  it("deletes only what was never triggered, and nobody else's", async () => {
    const remove = (who: Caller, id: string) =>
      db.as(who, (sql) => sql(`delete from signals where id = '${id}' returning id`));
    const [waiting, live] = [await publish(pia), await publish(pia, market)];
    expect(await remove(rival, waiting)).toEqual([]);
    expect(await remove(pia, waiting)).toHaveLength(1);
    await expect(remove(pia, live)).rejects.toThrow(triggered);
  });
});

describe("the people around a signal", () => {
  beforeEach(async () => {
    await db.service((sql) => sql("delete from signals"));
    await db.service((sql) => sql("delete from provider_followers"));
    // Pia follows her own provider here, which must not make her receive alerts about her own
    // signals.
    await db.service((sql) =>
      sql(`insert into provider_followers (user_id, provider_id)
      values ('${ana.id}', '${provider}'), ('${pia.id}', '${provider}')`),
    );
  });

  it("hear of it once each, whoever looks again, and can't change what they were told", async () => {
    const id = await publish(pia);
    // Asks for the alert again by hand and has it delivered before reading. Repeating a kind that
    // was already sent must leave one alert for each person.
    const told = async (what: string) => {
      await one(`select alert_about_signal(s, '${what}') from signals s where id = '${id}'`);
      await tellEverybody(db);
      return db.service(async (sql) =>
        (await sql(`select user_id from signal_alerts where signal_id = '${id}' and alert_type = 'signal_${what}'`))
          .map((row) => row.user_id)
          .sort(),
      );
    };
    expect(await told("new")).toEqual([ana.id, fan.id].sort());
    // A bookmark brings rival in as a new listener. Ana already follows the provider, so her
    // bookmark must not get her a second alert.
    for (const who of [ana, rival])
      await idOf(who, `insert into bookmarks (user_id, signal_id) values ('${who.id}', '${id}')`);
    const everybody = [ana.id, fan.id, rival.id].sort();
    expect(await told("win")).toEqual(everybody);
    expect(await told("win")).toEqual(everybody);

    expect(await db.as(lapsed, (sql) => sql("select * from signal_alerts"))).toEqual([]);
    await expect(db.as(ana, (sql) => sql("update signal_alerts set message = 'forged'"))).rejects.toMatchObject(
      refusal,
    );
    // Marking as read is the change that stays allowed, while changing the message above is
    // refused. Ana has two alerts for this signal, the new one and the win.
    const marked = `update signal_alerts set is_read = true where signal_id = '${id}' returning id`;
    expect(await db.as(ana, (sql) => sql(marked))).toHaveLength(2);
  });

  it("are told once of each move of its provider, as what it was", async () => {
    await db.service((sql) => sql("delete from signal_alerts"));
    // Ana asks for alerts about expired signals, as one of the moves below ends that way.
    const wishes = `insert into signal_alert_preferences (user_id, expired_alerts) values ('${ana.id}', true)`;
    await db.as(ana, (sql) => sql(wishes));
    const move = async (state: object, statement: string) => {
      const id = await publish(pia, { ...state });
      await db.as(pia, (sql) => sql(statement.replace("?", `id = '${id}'`)));
      await tellEverybody(db);
      // The aggregate over no rows is null, which is how a move that tells nobody shows up. The
      // alert about publishing is left out, since each move publishes a signal first. The alerts
      // are then deleted so the next move starts from none.
      const told = await one(`select array_agg(alert_type || ': ' || message order by created_at, alert_type) as all
        from signal_alerts where user_id = '${ana.id}' and alert_type <> 'signal_new'`);
      await db.service((sql) => sql("delete from signal_alerts"));
      return told?.all;
    };
    // With no prices left, the close as a win further down isn't measured against a market that
    // might contradict it.
    await db.service((sql) => sql("delete from live_prices"));
    for (const [state, statement, alert] of [
      [
        {},
        "update signals set stop_loss = 1.08, take_profit_1 = 1.13 where ?",
        "signal_modified: New Provider: EUR/USD BUY was modified",
      ],
      [{}, "update signals set stop_loss = stop_loss where ?", null],
      [
        {},
        "update signals set status = 'cancelled' where ?",
        "signal_cancelled: New Provider: EUR/USD BUY was cancelled",
      ],
      [
        {},
        "update signals set status = 'cancelled', manual_status = 'expired' where ?",
        "signal_expired: New Provider: EUR/USD BUY has expired",
      ],
      [{}, "delete from signals where ?", "signal_deleted: New Provider: EUR/USD BUY was deleted"],
      [
        market,
        "update signals set status = 'closed', result = 'win' where ?",
        "signal_closed: New Provider: EUR/USD BUY closed, win",
      ],
    ] as const) {
      expect(await move(state, statement), statement).toEqual(alert && [alert]);
    }
  });

  it("find a closed copy in their journal once, and the provider's record moves", async () => {
    const [won, lost] = [await publish(pia, market), await publish(pia, { ...market, risk_percentage: 2 })];
    for (const [who, size] of [
      [ana, 2],
      [fan, 1],
    ] as const)
      await idOf(
        who,
        `insert into copied_signals (user_id, signal_id, position_size) values ('${who.id}', '${won}', ${size})`,
      );
    // the fan has already entered the trade by hand
    await idOf(
      fan,
      `insert into trade_journal (user_id, signal_id, asset, direction, entry_price, notes)
      values ('${fan.id}', '${won}', 'EUR/USD', 'long', 1.1, 'mine')`,
    );
    await one(`update signals set status = 'closed', result = 'win', fill_price = 1.1002, exit_price = 1.12, pnl_percentage = 1.8, closed_at = now()
      where id = '${won}' returning 1`);
    await one(`update signals set status = 'closed', result = 'loss', exit_price = 1.09, pnl_percentage = -0.8, closed_at = now()
      where id = '${lost}' returning 1`);

    const journal = (who: Person) =>
      db.as(who, (sql) =>
        sql("select direction, status, pnl::float, entry_price::float, exit_price::float, notes from trade_journal"),
      );
    // The journal uses the fill of 1.1002 and not the entry of 1.1. The result is the percentage
    // times the size of the copy: 1.8 * 2 = 3.6.
    expect(await journal(ana)).toEqual([
      { direction: "long", status: "closed", pnl: 3.6, entry_price: 1.1002, exit_price: 1.12, notes: null },
    ]);
    // Closing the signal leaves the entry that fan wrote by hand open and adds no second one. The
    // copy still counts as journaled, as the next check shows.
    expect(await journal(fan)).toMatchObject([{ status: "open", notes: "mine" }]);
    expect(await one("select count(*)::int as left from copied_signals where not is_journaled")).toEqual({ left: 0 });

    // One win in two gives 50, and the average return is (1.8 - 0.8) / 2 = 0.5. The smoothed rate
    // fits ten added trades of which half are won, (1 + 5) / (2 + 10). The score fits that rate
    // plus five times the return spread over the same 12 trades: 50 + 5 * 1 / 12 = 50.42.
    expect(
      await one(`select total_signals, win_rate::float, smoothed_win_rate::float, avg_return::float, total_pnl::float,
        performance_score::float from providers where id = '${provider}'`),
    ).toEqual({
      total_signals: 2,
      win_rate: 50,
      smoothed_win_rate: 50,
      avg_return: 0.5,
      total_pnl: 10,
      performance_score: 50.42,
    });
    // Without percentages the results still count towards the win rate, but average and total
    // become null rather than 0.
    await one(`update signals set pnl_percentage = null where provider_id = '${provider}' returning 1`);
    await one(`select refresh_provider_statistics('${provider}')`);
    expect(await one(`select win_rate::float, avg_return, total_pnl from providers where id = '${provider}'`)).toEqual({
      win_rate: 50,
      avg_return: null,
      total_pnl: null,
    });
  });
});

it("takes the provider's word for every order where no price of any symbol has come for five days", async () => {
  await db.service((sql) => sql("delete from signals"));
  // One fresh price of any symbol would end the state under test, so the table is emptied and
  // given a single price that is older than five days.
  await db.service((sql) => sql("delete from live_prices"));
  await priceOf("BTCUSD", 60000, "6 days");
  const types = "market buy_limit sell_limit buy_stop sell_stop buy_stop_limit sell_stop_limit".split(" ");
  for (const order_type of types) {
    const id = await publish(pia, order_type === "market" ? market : { order_type, stop_price: 1.1 });
    // Even the orders that wait for a price count as live here, and no result is dictated.
    // Elsewhere a waiting order may not be closed as a win.
    const terms = await db.as(pia, (sql) => sql(`select * from closing_terms('${id}')`));
    const open = { result: null, exit_price: null, pnl_percentage: null };
    expect(terms).toEqual([{ is_live: true, is_unproven: false, ...open }]);
    await idOf(ana, `insert into copied_signals (user_id, signal_id) values ('${ana.id}', '${id}')`);
    // The market order loses and the six other types win, so the win rate is 6 / 7 = 85.71. The
    // percentages stay unknown in all seven journal entries.
    const result = order_type === "market" ? "loss" : "win";
    await db.as(pia, (sql) => sql(`update signals set status = 'closed', result = '${result}' where id = '${id}'`));
  }
  expect(await one(`select win_rate::float from providers where id = '${provider}'`)).toEqual({ win_rate: 85.71 });
  const journaled = `select count(*)::int as trades, count(pnl_percentage)::int as known,
    (count(*) filter (where result = 'win'))::int as wins from trade_journal where signal_id in (select id from signals)`;
  expect(await one(journaled)).toEqual({ trades: 7, known: 0, wins: 6 });
  // A fresh price ends the five days of silence. The next test needs this, as it is about prices
  // that exist for other symbols alone.
  await priceOf("BTCUSD", 60000);
});

it.each([
  ["market", "win"],
  ["buy_limit", "loss"],
])(
  "stores the provider's word for a %s order where others alone have prices, and counts it in no record",
  async (type, result) => {
    await db.service((sql) => sql("delete from signals"));
    // No price of ZZZ/QQQ exists, so nothing can prove the result. It still reaches ana's journal,
    // with its percentage unknown, but even the win leaves the provider's rate at 0 and the
    // smoothed one at null.
    const id = await publish(pia, { ...(type === "market" ? market : { order_type: type }), asset: "ZZZ/QQQ" });
    await idOf(ana, `insert into copied_signals (user_id, signal_id) values ('${ana.id}', '${id}')`);
    await db.as(pia, (sql) => sql(`update signals set status = 'closed', result = '${result}' where id = '${id}'`));
    expect(await one(`select result, pnl_percentage from trade_journal where signal_id = '${id}'`)).toEqual({
      result,
      pnl_percentage: null,
    });
    expect(await one(`select win_rate::float, smoothed_win_rate from providers where id = '${provider}'`)).toEqual({
      win_rate: 0,
      smoothed_win_rate: null,
    });
  },
);

it("ranks a provider also by the trades that lose while they run, and by what somebody corrects", async () => {
  await db.service((sql) => sql("delete from signals"));
  // The refresh is called by hand because a new price alone doesn't have to update the record. The
  // values come back in the order of the select.
  const record = async () => {
    await one(`select refresh_provider_statistics('${provider}')`);
    const row = await one(`select win_rate::float, avg_return::float, smoothed_win_rate::float, performance_score::float
      from providers where id = '${provider}'`);
    return Object.values(row ?? {});
  };
  // The stop of 9 and the target of 0.5 are far apart, so prices of 1.1 lie well between them. The
  // signal that wins uses AUD/CAD, which keeps the AUDUSD price away from it.
  const sell = { ...market, direction: "sell", asset: "AUD/USD", entry_price: 1, stop_loss: 9, take_profit_1: 0.5 };
  const won = await fill(await publish(pia, { ...sell, asset: "AUD/CAD" }), 1);
  for (const entry of [1, 1, 1.3]) await fill(await publish(pia, sell), entry);
  await publish(pia, sell); // no price has filled it yet
  await one(`update signals set status = 'closed', result = 'win', pnl_percentage = 3 where id = '${won}' returning 1`);
  // One win and no losers: (1 + 5) / (1 + 10) = 54.55 %, and the score is that plus 5 * 3 / 11,
  // which makes 55.91.
  expect(await record()).toEqual([100, 3, 54.55, 55.91]);
  await priceOf("AUDUSD", 1.1, "6 days"); // two at -10 %, one well ahead
  // Just the two losing trades join the reckoning, not the one that is ahead and not the one that
  // is still unfilled. The smoothed rate becomes 6 / 13 = 46.15, and the score 46.15 + 5 * (3 -
  // 20) / 13 = 39.62. The plain win rate and average keep to closed trades and don't move.
  expect(await record()).toEqual([100, 3, 46.15, 39.62]);

  // No refresh is called after this, so the correction itself has to bring the record up to date.
  await one(`update signals set result = 'loss', pnl_percentage = -3 where id = '${won}' returning 1`);
  const corrected = `select win_rate::float, avg_return::float from providers where id = '${provider}'`;
  expect(await one(corrected)).toEqual({ win_rate: 0, avg_return: -3 });
});

it("ends at its target when the price is far beyond it as its provider closes it", async () => {
  const id = await publish(pia, market);
  // The order is filled at 1.1 before the price jumps, so the close has a trade to settle. At a
  // price of 2 it must end at the target of 1.12, not at 2.
  await one(`update signals set unfilled_since = null, fill_price = 1.1 where id = '${id}' returning 1`);
  await priceOf("EURUSD", 2);
  await db.as(pia, (sql) => sql(`update signals set status = 'closed', result = 'win' where id = '${id}'`));
  expect(await one(`select exit_price = take_profit_1 as holds from signals where id = '${id}'`)).toEqual({
    holds: true,
  });
  // Leaves a price that later tests can work with. At 2 their market orders would be refused, as
  // their target is 1.12, while 1.1002 fits those and still lets a buy limit at 1.1 wait.
  await priceOf("EURUSD", 1.1002);
});

it("takes a signal that never ran for no trade when its provider closes it", async () => {
  const id = await publish(pia);
  await idOf(ana, `insert into copied_signals (user_id, signal_id) values ('${ana.id}', '${id}')`);
  // Takes the provider's whole row apart from the number of signals, so a change in any other
  // figure would show, both from the close and from the refresh after it.
  const record = () => one(`select to_jsonb(p) - 'total_signals' as it from providers p where id = '${provider}'`);
  const before = await record();
  await db.as(pia, (sql) => sql(`update signals set status = 'closed', result = 'break_even' where id = '${id}'`));
  expect(await one(`select count(*)::int as trades from trade_journal where signal_id = '${id}'`)).toEqual({
    trades: 0,
  });
  await one(`select refresh_provider_statistics('${provider}')`);
  expect(await record()).toEqual(before);
});

it("is told once in its provider's channel, as a new message", async () => {
  // The channel is there before the signal is published. Ana still follows the provider from the
  // tests above.
  const channel = await db.as(pia, async (sql) => (await sql(`select ensure_provider_channel('${provider}')`))[0]);
  const id = await publish(pia, { is_premium: true });
  // An edit must not post a second message, so the unread count stays at 1. The message names
  // asset and direction but no levels, as the signal is premium.
  await db.as(pia, (sql) => sql(`update signals set stop_loss = 1.08 where id = '${id}'`));
  const news = { group_id: channel?.ensure_provider_channel, content: "New signal: EUR/USD BUY", unread_count: 1 };
  expect(await db.as(ana, (sql) => sql("select * from my_group_activity()"))).toMatchObject([news]);
  expect(await db.as(ana, (sql) => sql("select sender_id, signal_id from chat_group_messages"))).toEqual([
    { sender_id: pia.id, signal_id: id },
  ]);
});

it("closes a signal whatever its copies hold", async () => {
  const id = await publish(pia, market);
  // The sizes reach for the limits of the journal: one with a hundred decimals, one so large that
  // the result can't be stored, and an ordinary one. The copy that can't be journaled must stop
  // neither the close nor the other two.
  for (const [who, size] of [
    [ana, `1.${"1".repeat(100)}`],
    [fan, "999999999"],
    [lapsed, "0.5"],
  ] as const)
    await idOf(
      who,
      `insert into copied_signals (user_id, signal_id, position_size) values ('${who.id}', '${id}', ${size})`,
    );
  await one(`update signals set status = 'closed', result = 'win', exit_price = 1.12, pnl_percentage = 2000000.${"0".repeat(90)},
    closed_at = now() where id = '${id}' returning 1`);
  const journaled = (who: Person) =>
    db.as(who, (sql) => sql(`select pnl::float from trade_journal where signal_id = '${id}'`));
  expect(await journaled(ana)).toEqual([{ pnl: 2222222.22 }]);
  expect(await journaled(fan)).toEqual([]); // this profit is more than the journal can hold
  expect(await journaled(lapsed)).toEqual([{ pnl: 1000000 }]);
});

it("brings a loss that a provider closes by hand into journals and the record", async () => {
  await db.service((sql) => sql("delete from signals"));
  // `fill` without a price leaves the entry of 1.1 to count from. At 1.089 the loss is 0.011 / 1.1
  // = 1 %, or 2 for a copy of size 2.
  const id = await fill(await publish(pia, { ...market, asset: "USD/CAD" }));
  await idOf(ana, `insert into copied_signals (user_id, signal_id, position_size) values ('${ana.id}', '${id}', 2)`);
  await priceOf("USDCAD", 1.089);
  await db.as(pia, (sql) => sql(`update signals set status = 'closed', result = 'loss' where id = '${id}'`));
  const trade = `select exit_price::float, pnl_percentage::float, pnl::float from trade_journal where signal_id = '${id}'`;
  // The exit is 1.089, below the stop of 1.09. A loss isn't held at the stop, unlike a gain, which
  // ends at the target.
  expect(await one(trade)).toEqual({ exit_price: 1.089, pnl_percentage: -1, pnl: -2 });
  const record = `select win_rate::float, avg_return::float from providers where id = '${provider}'`;
  expect(await one(record)).toEqual({ win_rate: 0, avg_return: -1 });
});

it("credits whoever tracks a running trade only with what it brings from then on", async () => {
  const price = (close: number) =>
    one(`insert into live_prices (symbol, candle_time, close) values ('NZDUSD', now() - interval '1 minute', ${close})
      on conflict (symbol, candle_time) do update set close = excluded.close returning 1`);
  // Sends an entry of 0.1 that the database has to replace, or a copy could claim a better start
  // than it had.
  const track = (who: Person, signal: string) =>
    idOf(who, `insert into copied_signals (user_id, signal_id, entry_price) values ('${who.id}', '${signal}', 0.1)`);
  const levels = { asset: "NZD/USD", entry_price: 1, stop_loss: 0.9, take_profit_1: 1.2 };
  await one("delete from live_prices where symbol = 'NZDUSD' returning 1");
  const waiting = await publish(pia, levels);
  await price(1);
  const running = await fill(await publish(pia, { ...market, ...levels }), 1);
  // Fan tracks this one while it waits and so gets the full trade from its entry of 1: 20 %, and
  // 0.2 of gain against 0.1 of risk.
  await track(fan, waiting);
  await price(1.1);
  // Ana joins at 1.1 and is credited with 0.1 / 1.1 = 9.0909 %. Her gain of 0.1 stands against 0.2
  // down to the stop, hence the ratio of 0.5.
  await track(ana, running);
  await price(1.3); // this price is beyond the target
  // Tracking past the target starts at the target of 1.2, where the signal also ends. The copy
  // breaks even although the signal itself wins.
  await track(fan, running);
  for (const id of [waiting, running])
    await one(`update signals set status = 'closed', activated_at = created_at, result = 'win', exit_price = 1.2, pnl_percentage = 20,
      closed_at = now() where id = '${id}' returning 1`);
  const trades = (who: Person, id: string) =>
    db.as(who, (sql) =>
      sql(`select entry_price::float, pnl_percentage::float, pnl::float, risk_reward_ratio::float, result from trade_journal
        where signal_id = '${id}'`),
    );
  expect(await trades(fan, waiting)).toEqual([
    { entry_price: 1, pnl_percentage: 20, pnl: 20, risk_reward_ratio: 2, result: "win" },
  ]);
  expect(await trades(ana, running)).toEqual([
    { entry_price: 1.1, pnl_percentage: 9.0909, pnl: 9.0909, risk_reward_ratio: 0.5, result: "win" },
  ]);
  expect(await trades(fan, running)).toEqual([
    { entry_price: 1.2, pnl_percentage: 0, pnl: 0, risk_reward_ratio: 0, result: "break_even" },
  ]);

  // The price has to come back first, since at 1.3 a market order with its target at 1.2 would be
  // refused.
  await price(1);
  const premium = await fill(await publish(pia, { ...market, ...levels, is_premium: true }), 1);
  await price(1.3);
  const paid = async (who: Person) =>
    one(`select entry_price::float from copied_signals where id = '${await track(who, premium)}'`);
  // Fan may see the levels, so the entry is held at the target of 1.2. Ana may not, and she gets
  // the plain market price of 1.3, because a copy starting at 1.2 would tell her where the target
  // lies.
  expect([await paid(fan), await paid(ana)]).toEqual([{ entry_price: 1.2 }, { entry_price: 1.3 }]);
});

it("lets nobody track a signal that has ended", async () => {
  const [open, ended] = [await publish(pia), await publish(pia)];
  await one(`update signals set status = 'cancelled' where id = '${ended}' returning 1`);
  const track = (id: string) =>
    idOf(ana, `insert into copied_signals (user_id, signal_id) values ('${ana.id}', '${id}')`);
  expect(await track(open)).toBeTruthy();
  await expect(track(ended)).rejects.toMatchObject(refusal);
});

it("tells a provider how many track their signals, whatever a copy says of them, and nobody who does", async () => {
  await one("delete from copied_signals returning 1");
  const id = await publish(pia);
  // The copies name no provider or the wrong one. The count must follow the signal that is copied,
  // so both belong to pia and none to rival.
  const elsewhere = `(select id from providers where user_id = '${rival.id}')`;
  for (const [who, named] of [
    [ana, "null"],
    [fan, elsewhere],
  ] as const)
    await idOf(
      who,
      `insert into copied_signals (user_id, signal_id, provider_id) values ('${who.id}', '${id}', ${named})`,
    );
  // An empty select list still returns one row for each copy, so the length tells how many a
  // person can see. Pia learns that there are two but sees neither, and ana sees just her own.
  const known = (who: Person) =>
    db.as(who, async (sql) => [
      (await sql("select count_copies_of_mine() as count"))[0]?.count,
      (await sql("select from copied_signals")).length,
    ]);
  expect([await known(pia), await known(rival), await known(ana)]).toEqual([
    [2, 0],
    [0, 0],
    [0, 1],
  ]);
});

it("keeps a trade with its signal and provider when the provider leaves", async () => {
  const { gone } = await signUp(db, "gone");
  const own = await idOf(service, `insert into providers (user_id) values ('${gone.id}')`);
  const id = await publish(gone, { ...market, provider_id: own });
  await idOf(ana, `insert into copied_signals (user_id, signal_id) values ('${ana.id}', '${id}')`);
  await one(`update signals set status = 'closed', result = 'win' where id = '${id}' returning 1`);
  // Deleting the account takes the provider away after the close has written ana's journal. Her
  // trade must keep both ids even so.
  await db.service((sql) => sql(`delete from auth.users where id = '${gone.id}'`));
  const trade = await one(`select signal_id, provider_id from trade_journal where signal_id = '${id}'`);
  expect(trade).toEqual({ signal_id: id, provider_id: own });
});

it("dates what a provider journals by when the signal ran", async () => {
  const id = await publish(pia, market);
  // The service sets the dates, as a provider may not change `activated_at`. The journal entry
  // below gives none of its own and takes them from the signal, and 09:30 UTC is tagged as London.
  await one(`update signals set status = 'closed', result = 'win', activated_at = '2026-03-02T09:30:00Z',
    closed_at = '2026-03-03T15:00:00Z' where id = '${id}' returning 1`);
  const entry = await idOf(
    pia,
    `insert into trade_journal (user_id, signal_id, asset, direction, status, entry_price)
      values ('${pia.id}', '${id}', 'EUR/USD', 'long', 'closed', 1.1)`,
  );
  expect(await one(`select entry_date, exit_date, session_tag from trade_journal where id = '${entry}'`)).toEqual({
    entry_date: new Date("2026-03-02T09:30:00Z"),
    exit_date: new Date("2026-03-03T15:00:00Z"),
    session_tag: "london",
  });
  // The entry date changes along with the tag, yet the tag chosen by hand must survive and not be
  // worked out again from the new date.
  const tag = "update trade_journal set session_tag = 'tokyo', entry_date = now()";
  expect(await one(`${tag} where id = '${entry}' returning session_tag`)).toEqual({ session_tag: "tokyo" });
});

it("tells nobody else a premium signal's levels by the way it ends", async () => {
  const id = await publish(pia, { is_premium: true });
  for (const who of [fan, ana])
    await idOf(who, `insert into copied_signals (user_id, signal_id) values ('${who.id}', '${id}')`);
  await one(`update signals set status = 'closed', activated_at = now(), result = 'win', fill_price = 1.1, exit_price = 1.12, rr_progress = 1, closed_at = now()
    where id = '${id}' returning 1`);
  const told = (who: Caller) =>
    db.as(who, async (sql) => {
      const [row] = await sql(
        `select fill_price::float, exit_price::float, rr_progress::float from readable.signals where id = '${id}'`,
      );
      const journal = await sql(`select exit_price::float from trade_journal where signal_id = '${id}'`);
      // Journal exits are appended, so the length matters too. Fan gets a fourth value from the
      // journal, while ana gets three nulls and no trade, as its exit would give away the target.
      return [row?.fill_price, row?.exit_price, row?.rr_progress, ...journal.map((trade) => trade.exit_price)];
    });
  expect(await told(fan)).toEqual([1.1, 1.12, 1, 1.12]);
  expect(await told(ana)).toEqual([null, null, null]);
});

it("tells the newest price of each symbol under the name that was asked, whatever a clock said that was ahead", async () => {
  // The price of 9 lies five minutes ahead of the database's clock and must be passed over, so 1.2
  // is the newest EURUSD price. The request names EUR/USD twice and gets it once, keeps the
  // spelling btc-usd, and leaves out XAU/USD, which has no price.
  await db.service((sql) =>
    sql(`insert into live_prices (symbol, candle_time, close) values
    ('EURUSD', now() + interval '5 minutes', 9),
    ('EURUSD', now() - interval '1 minute', 1.1), ('EURUSD', now(), 1.2), ('BTCUSD', now(), 60000)`),
  );
  const prices = (who: Caller) =>
    db.as(who, (sql) =>
      sql(
        "select asset, current_price::float as price from signal_current_prices('{EUR/USD,btc-usd,EUR/USD,XAU/USD}') order by 2",
      ),
    );
  expect(await prices(ana)).toEqual([
    { asset: "EUR/USD", price: 1.2 },
    { asset: "btc-usd", price: 60000 },
  ]);
  await expect(prices(visitor)).rejects.toMatchObject(refusal);
});

it("weighs how many people have chosen a signal within a day, its provider aside", async () => {
  const id = await publish(pia);
  const save = (who: Person, age: string) =>
    `insert into bookmarks (user_id, signal_id, created_at) values ('${who.id}', '${id}', now() - interval '${age}')`;
  // A signal without recent interest has no row at all, so this gives undefined and not 0.
  const weigh = async () => {
    await db.service((sql) => sql("select weigh_interest()"));
    return (
      await one(`select engagement_velocity_score as people from signal_engagement_audit where signal_id = '${id}'`)
    )?.people;
  };
  expect(await weigh()).toBeUndefined();
  // People are counted, not choices: fan has both a bookmark and a copy but counts once. Pia is
  // the provider, and lapsed's bookmark is 25 hours old, so fan and ana make 2.
  await db.run(`${save(fan, "1 hour")}; ${save(pia, "1 hour")}; ${save(lapsed, "25 hours")};
    insert into copied_signals (user_id, signal_id) values ('${fan.id}', '${id}'), ('${ana.id}', '${id}')`);
  expect(Number(await weigh())).toBe(2);
  // Without the copies, fan's bookmark from an hour ago is what remains, so the count is 1. Once
  // that is 25 hours old as well, the row has to disappear.
  await db.run(`delete from copied_signals where signal_id = '${id}'`);
  expect(Number(await weigh())).toBe(1);
  await db.run(`update bookmarks set created_at = now() - interval '25 hours' where signal_id = '${id}'`);
  expect(await weigh()).toBeUndefined();
});
