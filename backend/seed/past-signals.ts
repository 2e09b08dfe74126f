import { type Filling, hours } from "./filling";
import { instrumentOf, priceOn, rounded } from "./instruments";
import { type Provider, providers } from "./providers";
import { type Random, randomFor } from "./random";
import { idOf } from "./sample-ids";
import { type Direction, idea, levels } from "./signal-parts";

type Result = "win" | "loss" | "break_even";

/** Wins, losses and a few trades closed at the entry, in the order in which they came. */
function record(one: Provider, random: Random): Result[] {
  const wins = Math.round(one.record.closed * one.record.hits);
  const even = Math.round(one.record.closed * 0.05);
  const results = Array.from({ length: one.record.closed }, (_, at): Result => {
    if (at < wins) return "win";
    return at < wins + even ? "break_even" : "loss";
  });
  return random.some(results, results.length);
}

const rests = (asset: string) => instrumentOf(asset).assetClass !== "crypto";
const isWeekend = (time: Date) => time.getUTCDay() % 6 === 0;
const later = (time: Date, days: number) => new Date(time.getTime() + days * 86_400_000);

/** Only coins trade at weekends: other ideas come two days earlier then, and end two days later. */
function tradingTimes(asset: string, opened: Date, held: number, now: Date) {
  const open = rests(asset) && isWeekend(opened) ? later(opened, -2) : opened;
  const planned = later(open, held);
  const close = rests(asset) && isWeekend(planned) ? later(planned, 2) : planned;
  return { open, close: close < now ? close : later(now, -hours(1)) };
}

function finished(one: Provider, now: Date) {
  const random = randomFor(`signals/${one.key}`);
  const results = record(one, random);
  return results.map((result, at) => {
    // the first is the latest; the favourite market comes most often
    const earlier = 1 + ((one.record.since - 1) * (at + random.between(0, 0.8))) / results.length;
    const asset = random.chance(0.4) ? (one.markets[0] as string) : random.pick(one.markets);
    // The latest trade of day traders ended today, and so did one in a coin: some trades have to end at weekends, too.
    const isDayTrader = one.trade.holds < 0.5;
    const isToday = at === 0 && (isDayTrader || !rests(asset));
    const age = isToday ? hours(1.5) + (isDayTrader ? one.trade.holds / 2 : 0) : earlier;
    const direction: Direction = random.chance(0.58) ? "buy" : "sell";
    const isMarket = random.chance(0.6);
    const risk = instrumentOf(asset).dailyMove * one.trade.stop * random.between(0.7, 1.3);
    const reward = one.trade.reward * random.between(0.85, 1.15);
    const level = levels(asset, direction, priceOn(asset, age), risk, reward, random.whole(1, 3));
    const { open, close } = tradingTimes(asset, later(now, -age), one.trade.holds * random.between(0.4, 1.6), now);

    const exit = { win: level.take_profit_1, loss: level.stop_loss, break_even: level.entry_price }[result];
    const gain = ((exit - level.entry_price) / level.entry_price) * (direction === "buy" ? 100 : -100);
    const isEven = result === "break_even";
    const id = idOf(`signal/${one.key}/${at + 1}`);
    return {
      published: {
        id,
        ...idea(one, asset, direction, level, random),
        order_type: isMarket ? "market" : `${direction}_${random.pick(["limit", "stop"])}`,
        is_premium: random.chance(one.record.premiumShare),
        status: "active",
        created_at: open,
        activated_at: isMarket ? open : new Date((open.getTime() * 3 + close.getTime()) / 4),
        activation_price: level.entry_price,
      },
      end: {
        id,
        status: "closed",
        result,
        closed_at: close,
        exit_price: exit,
        exit_reason: { win: "tp_hit", loss: "sl_hit", break_even: "manual_break_even" }[result],
        manual_status: isEven ? "break_even" : null,
        closed_data_source: isEven ? null : "price_feed",
        pnl_percentage: rounded(gain, 2),
      },
    };
  });
}

/** Orders that were never filled. */
function withdrawn(one: Provider, now: Date) {
  const random = randomFor(`withdrawn/${one.key}`);
  return Array.from({ length: Math.ceil(one.record.closed / 12) }, (_, at) => {
    const age = random.between(2, one.record.since);
    const asset = random.pick(one.markets);
    const direction: Direction = random.chance(0.5) ? "buy" : "sell";
    const risk = instrumentOf(asset).dailyMove * one.trade.stop;
    const hasExpired = random.chance(0.4);
    const { open, close } = tradingTimes(asset, later(now, -age), one.trade.holds + hours(6), now);
    return {
      id: idOf(`signal/${one.key}/withdrawn/${at + 1}`),
      ...idea(one, asset, direction, levels(asset, direction, priceOn(asset, age), risk, one.trade.reward, 2), random),
      order_type: `${direction}_limit`,
      status: "cancelled",
      created_at: open,
      closed_at: close,
      manual_status: hasExpired ? "expired" : undefined,
      exit_reason: hasExpired ? "manual_expired" : undefined,
    };
  });
}

/**
 * Adds the trades of the past months as if they were still running, and gives back what ends them: statistics and
 * journals follow from the end of a signal, so followers and copies have to be there before.
 */
export async function addPastSignals({ now, insert, change, sql }: Filling) {
  const trades = providers.flatMap((one) => finished(one, now));
  await insert("signals", [
    ...trades.map((trade) => trade.published),
    ...providers.flatMap((one) => withdrawn(one, now)),
  ]);
  await sql("delete from alert_events"); // people weren't told of these: their followers came later
  return async () => {
    await change(
      "signals",
      "id",
      trades.map((trade) => trade.end),
    );
  };
}
