import { attempt } from "../server/attempt";
import type { Database, Sql } from "../server/database";
import { type Exit, exitAt, type LiveSignal, progressAt } from "./signal-rules";

export interface WatchedSignal extends LiveSignal {
  id: string;
  /** Null if there is no live price, or none since the order was placed. */
  price: number | null;
  /** A live signal whose order has been filled. */
  isLive: boolean;
  /** Whether the price fills the order. */
  isFilled: boolean;
  isActivated: boolean;
  unfilledSince: string | null;
}

export type Step = "activated" | "tp" | "sl" | null;

const open = "status in ('pending', 'active')";
const waiting = `${open} and activated_at is null`;
const awaitingStop = `${waiting} and order_type in ('buy_stop_limit', 'sell_stop_limit') and stop_reached_at is null`;
const missable = `${waiting} and fills_at_market`;

/** Each instrument is looked up once, however many signals it has. */
const pricesOf = (signals: string) => `trusted_prices(array(select asset from signals where ${signals}))`;

export const watchedSignals = (sql: Sql): Promise<WatchedSignal[]> =>
  sql<WatchedSignal>(`
    select s.id, s.direction, entry_of(s)::float8 as entry, s.stop_loss::float8, s.take_profit_1::float8,
      price::float8, s.activated_at is not null and s.unfilled_since is null as "isLive",
      coalesce(fills_at(s, price), false) as "isFilled", s.activated_at is not null as "isActivated",
      s.unfilled_since::text as "unfilledSince"
    from signals s left join ${pricesOf(open)} p
      on p.asset = s.asset and price_at > coalesce(s.unfilled_since, '-infinity')
    where ${open}`);

/**
 * Notes that a price has reached the stop of a stop-limit order: from then on the order waits for its entry, wherever
 * the price goes.
 */
const keepReachedStops = (sql: Sql) =>
  sql(`
    update signals s set stop_reached_at = now() from ${pricesOf(awaitingStop)} p
    where ${awaitingStop} and p.asset = s.asset and price_at > coalesce(unfilled_since, '-infinity')
      and is_stop_reached(s, price)`);

/**
 * Notes that the market no longer fills an order at once, as it would have when the order was published: it then waits
 * for its entry like any other.
 */
const keepMissedOrders = (sql: Sql) =>
  sql(`
    update signals s set fills_at_market = false from ${pricesOf(missable)} p
    where ${missable} and p.asset = s.asset and price_at > unfilled_since and not fills_at(s, price)`);

async function alert(sql: Sql, id: string, what: string): Promise<void> {
  await sql("select alert_about_signal(s, $2) from signals s where id = ($1::text)::uuid", [id, what]);
}

async function fill(sql: Sql, { id, unfilledSince, isActivated }: WatchedSignal, price: number): Promise<Step> {
  const changed = await sql(
    `update signals s set status = 'active', activated_at = coalesce(activated_at, now()), activation_price = entry_price,
       data_source = 'price_feed', fill_price = fill_at(s, ($3::text)::numeric), unfilled_since = null
     where id = ($1::text)::uuid and status in ('pending', 'active') and (activated_at is null or unfilled_since is not null)
       and unfilled_since is not distinct from ($2::text)::timestamptz -- not if the provider has just moved its levels
     returning id`,
    [id, unfilledSince, String(price)],
  );
  if (changed.length === 0) return null;
  // People were told of a market order as live when it was published.
  if (!isActivated) await alert(sql, id, "activated");
  return "activated";
}

async function close(sql: Sql, signal: WatchedSignal, { exit_reason, exit_price }: Exit): Promise<Step> {
  const { id } = signal;
  const [closed] = await sql(
    `update signals s set status = 'closed', closed_at = now(), exit_reason = $2, exit_price = ($3::text)::numeric,
       pnl_percentage = profit_from(entry_of(s), s.direction, ($3::text)::numeric), result = result_at(s, ($3::text)::numeric),
       rr_progress = ($4::text)::numeric, closed_data_source = 'price_feed'
     where id = ($1::text)::uuid and status = 'active' and activated_at is not null
     returning result`,
    [id, exit_reason, String(exit_price), progressAt(signal, exit_price)?.toString() ?? null],
  );
  if (!closed) return null;
  await alert(sql, id, closed.result);
  return exit_reason === "tp_hit" ? "tp" : "sl";
}

/**
 * Takes a signal one step on if the price has reached its next level. Each update checks that the signal is still as it
 * was read: a provider who has changed, closed or cancelled it meanwhile has the last word.
 */
export async function stepSignal(db: Database, signal: WatchedSignal): Promise<Step> {
  const { price, isLive, isFilled } = signal;
  if (price === null) return null;
  const exit = exitAt(signal, price);
  if (isLive) return exit && db.service((sql) => close(sql, signal, exit));
  if (!isFilled) return null;
  // If the price that fills an order is beyond its stop loss, the signal ends at once: as a running trade it would have
  // a stop that no longer holds.
  return db.service(async (sql) => (await fill(sql, signal, price)) && (exit ? close(sql, signal, exit) : "activated"));
}

/**
 * Writes the progress of all running signals in one statement, since nearly all move with every price. One that
 * somebody is just changing gets its progress with the next run.
 */
async function noteProgress(sql: Sql, signals: WatchedSignal[]): Promise<void> {
  const rows = signals.flatMap((signal) =>
    signal.isLive && signal.price !== null ? { id: signal.id, progress: progressAt(signal, signal.price) } : [],
  );
  await sql(
    `update signals s set rr_progress = n.progress
     from (
       select s.id, n.progress from signals s join json_to_recordset(($1::text)::json) as n (id uuid, progress numeric) using (id)
       where s.status = 'active' and s.activated_at is not null and s.rr_progress is distinct from n.progress
       for no key update of s skip locked) n
     where s.id = n.id`,
    [JSON.stringify(rows)],
  );
}

/** Tells people of waiting orders whose entry is near: within half a percent, as on the pages. */
export const tellOfNearEntries = (sql: Sql) =>
  sql(`
    select alert_about_signal(s, 'near_entry') from signals s join ${pricesOf(waiting)} p using (asset)
    where ${waiting} and abs(price - entry_price) <= 0.005 * entry_price
      and not exists (select from alert_events where signal_id = s.id and kind = 'signal_near_entry')`);

/** Looks at all open signals once, and notes what came of it for the console. */
export async function runStatusEngine(db: Database): Promise<void> {
  const start = Date.now();
  await attempt(db, "signals", () => db.service(keepReachedStops));
  await attempt(db, "signals", () => db.service(keepMissedOrders));
  const signals = await db.service(watchedSignals);
  const steps: Step[] = [];
  for (const signal of signals) steps.push(await attempt(db, "signals", () => stepSignal(db, signal)));
  await attempt(db, "signals", () => db.service((sql) => noteProgress(sql, signals)));
  await attempt(db, "near entries", () => db.service(tellOfNearEntries));
  const count = (step: Step) => steps.filter((one) => one === step).length;
  const cycle = {
    started_at: new Date(start),
    mode: "live",
    signals_checked: signals.length,
    signals_activated: count("activated"),
    signals_closed_tp: count("tp"),
    signals_closed_sl: count("sl"),
    source_failures: signals.filter(({ price }) => price === null).length,
    execution_ms: Date.now() - start,
  };
  const columns = Object.keys(cycle).join();
  await db.service((sql) =>
    sql(
      `insert into evaluation_cycles (${columns})
       select ${columns} from json_populate_record(null::evaluation_cycles, ($1::text)::json)`,
      [JSON.stringify(cycle)],
    ),
  );
}
