/*
 * Plays signals and price alerts through a series of prices and checks the rows that the engine
 * leaves in the database. Prices come in two ways: through setPrice, or through the REST interface
 * as an outside feed sends them, followed by a run of the engine by hand. Signals are published
 * and read with the provider's own login, and what followers are told is read with a follower's.
 * All tests share one database, so each signal has an instrument of its own and no price meant for
 * one test moves another's.
 */
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, describe, expect, it, vi } from "vitest";
import { attempt } from "../server/attempt";
import { type TestBackend, testBackend } from "../testing/test-backend";
import { setPrice } from "./engine";
import { feedPrices } from "./price-feed";
import { logMissingPrices } from "./prices";
import { runStatusEngine, stepSignal, watchedSignals } from "./status-engine";
import { tellEverybody } from "./tell-people";

let backend: TestBackend;
let provider: SupabaseClient;
let follower: SupabaseClient;
let providerId: string;

/**
 * Reads through the client it is given, so the row has to be visible to that person. No row, or
 * more than one, throws.
 */
async function one(page: SupabaseClient, table: string, id: string) {
  const { data } = await page.from(table).select().eq("id", id).single().throwOnError();
  return data;
}

async function userId(email: string): Promise<string> {
  const { data } = await backend.service.from("profiles").select("user_id").eq("email", email).single().throwOnError();
  return data.user_id;
}

beforeAll(async () => {
  backend = await testBackend();
  provider = await backend.signedInAs("provider@vornacle.test");
  follower = await backend.signedInAs("elite@vornacle.test");
  // The user's id only leads to the provider. Signals refer to the id of the provider's own row.
  const owner = await userId("provider@vornacle.test");
  const { data } = await provider.from("providers").select("id").eq("user_id", owner).single().throwOnError();
  providerId = data.id;
});
afterAll(() => backend.stop());

/** A waiting order, to buy at 100 with its stop at 95 and its target at 110 unless told otherwise. */
async function publish(asset: string, otherwise: object = {}): Promise<string> {
  // With these levels a move of 1 in the price is 1 % of the entry and a tenth of the way to the
  // target, which makes the expected numbers below easy to check.
  const levels = { entry_price: 100, stop_loss: 95, take_profit_1: 110 };
  const order = {
    provider_id: providerId,
    asset,
    direction: "buy",
    order_type: "buy_limit",
    status: "pending",
    ...levels,
    ...otherwise,
  };
  // Goes in with the provider's login, as a signal from the website would, not with the service
  // key.
  const { data } = await provider.from("signals").insert(order).select("id").single().throwOnError();
  return data.id;
}

it("takes a signal from its entry to its target and tells those who saved it", async () => {
  const id = await publish("AAA/USD");
  const user_id = await userId("elite@vornacle.test");
  // Alerts about a signal go to those who have saved it, so this has to come before the first
  // price.
  await follower.from("bookmarks").insert({ user_id, signal_id: id, provider_id: providerId }).throwOnError();

  await setPrice(backend, "AAA/USD", 100.6);
  await tellEverybody(backend.db);
  // A buy limit waits for the price to fall to 100, so none of these fills it. Coming near a
  // second time must not bring a second alert, as the list of messages below shows.
  for (const price of [100.5, 101, 100.2]) await setPrice(backend, "AAA/USD", price); // near its entry, and near again
  expect(await one(provider, "signals", id)).toMatchObject({ status: "pending", activated_at: null });
  // The same instrument spelled without its slash. The price is 99, but the order is filled at its
  // limit of 100.
  await setPrice(backend, "AAAUSD", 99);
  expect(await one(provider, "signals", id)).toMatchObject({ status: "active", activation_price: 100 });
  // 3 of the 10 between entry and target, hence 0.3.
  await setPrice(backend, "AAA/USD", 103);
  expect(await one(provider, "signals", id)).toMatchObject({ status: "active", rr_progress: 0.3 });
  // The price is beyond the target, yet the signal closes at the target itself: from 100 to 110 is
  // 10 %.
  await setPrice(backend, "AAA/USD", 112);
  expect(await one(provider, "signals", id)).toMatchObject({
    ...{ status: "closed", result: "win", exit_price: 110, exit_reason: "tp_hit", pnl_percentage: 10 },
    closed_at: expect.any(String),
  });

  // The alerts are read only after this call, which hands out what the price steps have noted.
  await tellEverybody(backend.db);
  const { data: alerts } = await follower
    .from("signal_alerts")
    .select("message")
    .eq("signal_id", id)
    .order("created_at");
  expect(alerts?.map(({ message }) => message)).toEqual([
    "Northline FX: New signal AAA/USD BUY",
    "Northline FX: AAA/USD BUY is near its entry",
    "Northline FX: AAA/USD BUY was activated",
    "Northline FX: AAA/USD BUY reached its target, +10.00 %",
  ]);
  // The newest run is the one that closed the signal, so it counts one target reached.
  const cycles = backend.service.from("evaluation_cycles").select().order("started_at", { ascending: false }).limit(1);
  expect((await cycles.single().throwOnError()).data).toMatchObject({ mode: "live", signals_closed_tp: 1 });
});

describe("with prices that a feed writes from outside", () => {
  /** Sends prices as docs/running-it.md tells feeds to. */
  const send = (prices: Record<string, number | null>) =>
    fetch(`${backend.url}/rest/v1/live_prices`, {
      method: "POST",
      headers: {
        authorization: `Bearer ${backend.keys.service}`,
        "content-type": "application/json",
        prefer: "resolution=merge-duplicates",
      },
      body: JSON.stringify(Object.entries(prices).map(([symbol, close]) => ({ symbol, close }))),
    });
  // Storing prices does not move any signal here: the run afterwards does. The answer's text is
  // given to the check so that a refused request shows its reason.
  async function feed(prices: Record<string, number | null>) {
    const answer = await send(prices);
    expect(answer.status, await answer.text()).toBe(201);
    await runStatusEngine(backend.db);
  }
  const ended = { status: "closed", exit_reason: "tp_hit" };

  it("a signal goes live and wins", async () => {
    const id = await publish("GBP/CHF");
    await feed({ "GBP/CHF": 101, gold: 2400 });
    expect(await one(provider, "signals", id)).toMatchObject({ status: "pending" });
    // A limit is filled at its own price of 100, even if the market is lower when the engine
    // looks.
    await feed({ "GBP/CHF": 99, gold: 2401 });
    expect(await one(provider, "signals", id)).toMatchObject({ status: "active", fill_price: 100 });
    // Without the slash the price still belongs to GBP/CHF.
    await feed({ GBPCHF: 111 });
    expect(await one(provider, "signals", id)).toMatchObject({ ...ended, result: "win", pnl_percentage: 10 });
  });

  it("0 and nothing are no prices: the others of the request count, and the log names each instrument once", async () => {
    // Already active with its stop at 95, so a 0 taken for a price would close it at once.
    const silent = await publish("SEK/NOK", { order_type: "market", status: "active" });
    const next = await publish("SEK/DKK");
    const noted = vi.spyOn(console, "warn").mockImplementation(() => {});
    // The second round brings the same gaps again and must add nothing to the log.
    for (const _ of [1, 2]) {
      await feed({ "SEK/NOK": 0, "SEK/DKK": 100, "SEK/PLN": null });
      await backend.db.service(logMissingPrices);
    }
    // One call names both instruments, including SEK/PLN, for which there is no signal.
    expect(noted.mock.calls).toEqual([[expect.stringMatching(/SEKNOK, SEKPLN/)]]);
    noted.mockRestore();
    // Still open, so the 0 has not hit the stop, while the order beside it was filled from the
    // same request.
    expect(await one(provider, "signals", silent)).toMatchObject({ status: "active", exit_price: null });
    expect(await one(provider, "signals", next)).toMatchObject({ fill_price: 100 });
  });

  it.each([
    ["within a minute", "XAU/NOK", 0],
    ["over a weekend", "XAG/NOK", 3],
  ])("a price that leaps %s counts once the next one agrees", async (_, asset, days) => {
    const levels = { entry_price: 2400, stop_loss: 2300, take_profit_1: 2500 };
    const id = await publish(asset, { order_type: "market", status: "active", ...levels });
    // Makes the stored price older by some days, as if the market had been closed since. With 0
    // days it changes nothing, which is the case within a minute.
    const wait = `update live_prices set candle_time = candle_time - interval '${days} days', received_at = received_at - interval '${days} days'`;
    // 24 lies far below the stop at 2300 and 9000 far above the target at 2500, so either would
    // end the signal if it counted. Each is followed by a price that doesn't agree with it: 24 by
    // 2401 or 9000, and 9000 by 2402.
    for (const price of [2400, 24, 2401, 24, 9000, 2402, 24]) {
      await feed({ [asset]: price });
      expect(await one(provider, "signals", id), `at ${price}`).toMatchObject({ status: "active", fill_price: 2400 });
      await backend.db.service((sql) => sql(`${wait} where symbol = price_symbol($1)`, [asset]));
    }
    // Agrees with the 24 before it, so the fall now counts. The exit is the market's 23 and not
    // the stop at 2300, because the price has jumped past the stop.
    await feed({ [asset]: 23 });
    expect(await one(provider, "signals", id)).toMatchObject({ exit_reason: "sl_hit", exit_price: 23 });
  });

  // All of these buy at 100. With the market at 98, the next price of 97 is better than the limit
  // and is what the order pays. If 101 comes first, that chance is gone, and a later 97 fills it
  // at 100 like any waiting order.
  it.each([
    ["above the market gets the market's next price", 98, [97], 97],
    ["above the market waits for its entry once it has missed that", 98, [101, 97], 100],
    ["without a price gets the first one", null, [96], 96],
  ])("a limit %s", async (_, known, prices, paid) => {
    // The price paid differs in each case, so it also gives each case its own instrument.
    const asset = `${paid}/HUF`;
    await feed({ [asset]: known });
    const id = await publish(asset);
    // A run without a new price must not fill the order from the price that was known before it
    // was published.
    await runStatusEngine(backend.db);
    expect(await one(provider, "signals", id)).toMatchObject({ status: "pending" });
    for (const price of prices) await feed({ [asset]: price });
    expect(await one(provider, "signals", id)).toMatchObject({ status: "active", fill_price: paid });
  });

  it("a market order is filled by the next price, and wins nothing by a target a hair away", async () => {
    await feed({ "CHF/SEK": 100 });
    const id = await publish("CHF/SEK", { order_type: "market", status: "active" });
    await runStatusEngine(backend.db);
    // The last known price stands in for the fill, and unfilled_since marks that the real one is
    // still to come.
    expect(await one(provider, "signals", id)).toMatchObject({ fill_price: 100, unfilled_since: expect.any(String) });
    // The first price after publishing replaces the 100 and clears the mark.
    await feed({ "CHF/SEK": 109.96 });
    expect(await one(provider, "signals", id)).toMatchObject({ fill_price: 109.96, unfilled_since: null });
    await feed({ "CHF/SEK": 110 });
    // From 109.96 to 110 is 0.04, or 0.0364 % of the price paid. The target was reached, but so
    // small a gain counts as break even.
    expect(await one(provider, "signals", id)).toMatchObject({
      ...ended,
      result: "break_even",
      pnl_percentage: 0.0364,
    });
  });

  it("an order that the price has jumped over with its stop has lost, and nobody takes it back before the engine looks", async () => {
    // Above the entry, so the order is still waiting when the price jumps.
    await feed({ "CHF/DKK": 101 });
    const id = await publish("CHF/DKK", { stop_loss: 99.999 });
    // Written straight into the table with no run of the engine after it. The price is now below
    // both the entry at 100 and the stop at 99.999, but the order still says pending.
    await backend.service.from("live_prices").update({ close: 99.5 }).eq("symbol", "CHFDKK").throwOnError();
    const own = provider.from("signals");
    // Four ways out of a loss that has already happened: cancelling, moving the entry, closing at
    // break even and deleting. The database has to refuse each of them.
    for (const move of [
      own.update({ status: "cancelled" }).eq("id", id),
      own.update({ entry_price: 99.9999 }).eq("id", id),
      own.update({ status: "closed", result: "break_even" }).eq("id", id),
      own.delete().eq("id", id),
    ])
      expect((await move).error?.message).toMatch("The market has just reached this order");
    // One run both fills the order and ends it, at the market's 99.5 and not at the stop.
    await runStatusEngine(backend.db);
    expect(await one(provider, "signals", id)).toMatchObject({
      exit_reason: "sl_hit",
      result: "loss",
      exit_price: 99.5,
    });
  });

  it("a stop-limit order waits for its stop, and from then on for its limit", async () => {
    // 99 is below the limit of 103, but the stop at 102 has not been reached, so nothing happens.
    // 106 reaches the stop but is too dear for the limit. 101 then fills the order although it is
    // below the stop again, so the engine has to remember that the stop was passed.
    const id = await publish("CHF/NOK", { order_type: "buy_stop_limit", stop_price: 102, entry_price: 103 });
    for (const [price, status] of [
      [99, "pending"],
      [106, "pending"],
      [101, "active"],
    ] as const) {
      await feed({ "CHF/NOK": price });
      expect(await one(provider, "signals", id), `at ${price}`).toMatchObject({ status });
    }
  });
});

it("goes on with all others when the database refuses the end of one signal", async () => {
  // Keeps the expected errors out of the output and lets the test check that there was one.
  const noted = vi.spyOn(console, "error").mockImplementation(() => {});
  const levels = { entry_price: 0.001, stop_loss: 9e14, take_profit_1: 0.0005 };
  const absurd = await publish("BAD/USD", { direction: "sell", order_type: "sell_limit", ...levels });
  const sound = await publish("GOOD/USD");
  // A sell limit is filled when the price rises to its entry, and 1 is far above 0.001.
  await setPrice(backend, "BAD/USD", 1);
  await setPrice(backend, "GOOD/USD", 100);
  await setPrice(backend, "BAD/USD", 9.5e14); // a loss of a trillion times the price
  expect(noted).toHaveBeenCalled();
  // Halfway from 100 to 110. The other signal is still open past its stop during this run and the
  // next, and must not keep this one from moving on.
  await setPrice(backend, "GOOD/USD", 105);
  expect(await one(provider, "signals", sound)).toMatchObject({ rr_progress: 0.5 });
  await setPrice(backend, "GOOD/USD", 110);
  expect(await one(provider, "signals", sound)).toMatchObject({ status: "closed" });
  expect(await one(provider, "signals", absurd)).toMatchObject({ status: "active" });
  noted.mockRestore();
  // It can't be closed, so it would otherwise stay active for the tests that follow.
  await backend.service.from("signals").delete().eq("id", absurd).throwOnError();
});

// Replays the race in a fixed order: the engine reads the signal, the provider changes it, and
// only then does the engine act on what it read.
describe("leaves the last word to a provider who acts at the same moment", () => {
  it.each([
    ["cancels", 99, { status: "cancelled" }, { status: "cancelled", activated_at: null }],
    ["moves the entry", 99, { entry_price: 98 }, { status: "pending", activated_at: null, entry_price: 98 }],
    [
      "closes",
      94,
      { status: "closed", result: "break_even" },
      { status: "closed", result: "break_even", exit_price: 100 },
    ],
  ])("and %s", async (act, price, change, kept) => {
    const asset = `${act.slice(0, 3).toUpperCase()}/USD`;
    const id = await publish(asset);
    // Only an active signal can be closed with a result, so this one is filled at 100 first. That
    // is also the exit price expected at break even.
    if (act === "closes") await setPrice(backend, asset, 100);
    // Has to be read before the change below, since the test is about the engine holding an
    // outdated row.
    const read = (await backend.db.service(watchedSignals)).find((signal) => signal.id === id);
    await provider.from("signals").update(change).eq("id", id).select().single().throwOnError();
    if (!read) throw new Error("The engine does not watch the signal");
    // On the old row, 99 would fill the order and 94 would hit its stop. The answer null says that
    // the step changed nothing, and the row keeps what the provider wrote.
    expect(await stepSignal(backend.db, { ...read, price, isFilled: true })).toBe(null);
    expect(await one(provider, "signals", id)).toMatchObject(kept);
  });
});

it("triggers a price alert once its mark is reached, and never a switched-off one", async () => {
  const user_id = await userId("elite@vornacle.test");
  // The last mark differs from the first only in being switched off, so a single 50 in the result
  // shows that it was passed over.
  const marks = [
    { target_price: 50, direction: "above", is_enabled: true },
    { target_price: 40, direction: "below", is_enabled: true },
    { target_price: 50, direction: "above", is_enabled: false },
  ].map((mark) => ({ ...mark, user_id, asset: "MARK/USD" }));
  await follower.from("price_alerts").insert(marks).throwOnError();
  const triggered = async () => {
    const { data } = await follower.from("price_alerts").select().eq("asset", "MARK/USD").eq("is_triggered", true);
    return data?.map(({ target_price }) => target_price);
  };
  // Between the two marks: not yet up to 50 and not down to 40.
  await setPrice(backend, "MARK/USD", 45);
  expect(await triggered()).toEqual([]);
  // Exactly the mark, which already counts as reached.
  await setPrice(backend, "MARK/USD", 50);
  expect(await triggered()).toEqual([50]);
  const alerts = follower.from("signal_alerts").select("message, link, is_read").eq("alert_type", "price_alert");
  expect((await alerts).data).toEqual([
    { message: "Price alert: MARK/USD has risen to 50", link: "/alert-settings", is_read: false },
  ]);
});

it("starts the made-up price of a new instrument at the newest signal's entry", async () => {
  await publish("NEW/USD");
  const price = async () => {
    const { data } = await follower.rpc("signal_current_prices", { p_symbols: ["NEW/USD"] });
    return data;
  };
  // The signal just published is the first to name this instrument, so its entry of 100 is the
  // only level to start from.
  await feedPrices(backend.db);
  expect(await price()).toMatchObject([{ asset: "NEW/USD", current_price: 100 }]);
});

it("tells staff once that a task fails, until they have resolved it", async () => {
  const silence = vi.spyOn(console, "error").mockImplementation(() => {});
  // The error does not come out of attempt, so the test can simply wait for the call.
  const fail = () =>
    attempt(backend.db, "due dates", async () => {
      throw new Error("No room left");
    });
  // Reads resolved alerts too, which is why two are expected at the end: the resolved one and the
  // new one.
  const alerts = async () =>
    (
      await backend.service
        .from("system_alerts")
        .select("description")
        .eq("error_code", "ENGINE_DUE_DATES")
        .throwOnError()
    ).data;
  await fail();
  await fail();
  expect(await alerts()).toEqual([{ description: "No room left" }]);
  await backend.service.from("system_alerts").update({ status: "resolved" }).eq("error_code", "ENGINE_DUE_DATES");
  await fail();
  expect(await alerts()).toHaveLength(2);
  silence.mockRestore();
});
