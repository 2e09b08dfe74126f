import type { Database, Sql } from "../server/database";
import { attempt } from "./attempt";
import { type Exit, exitAt, fillAt, isEntryReached, type OpenSignal, profitAt, progressAt } from "./signal-rules";

export interface WatchedSignal extends OpenSignal {
  id: string;
  isLive: boolean;
  /** Null when the feed has been silent for longer than pages trust a price. */
  price: number | null;
}

export type Step = "activated" | "tp" | "sl" | null;

export const watchedSignals = (sql: Sql): Promise<WatchedSignal[]> =>
  sql<WatchedSignal>(`
    select s.id, s.direction, s.order_type, s.entry_price::float8, s.stop_loss::float8, s.take_profit_1::float8,
      s.stop_price::float8, s.fill_price::float8, s.status = 'active' and s.activated_at is not null as "isLive",
      trusted_price(s.asset)::float8 as price
    from signals s
    where s.status in ('pending', 'active')`);

async function alert(sql: Sql, id: string, what: string): Promise<void> {
  await sql("select alert_about_signal(s, $2) from signals s where id = ($1::text)::uuid", [id, what]);
}

async function activate(sql: Sql, signal: WatchedSignal, price: number): Promise<Step> {
  const { id, entry_price } = signal;
  const changed = await sql(
    `update signals set status = 'active', activated_at = now(), activation_price = entry_price, data_source = 'price_feed',
       fill_price = ($3::text)::numeric
     where id = ($1::text)::uuid and status in ('pending', 'active') and activated_at is null
       and entry_price::float8 = ($2::text)::float8 -- the provider may just have moved it
     returning id`,
    [id, String(entry_price), String(fillAt(signal, price))],
  );
  if (changed.length === 0) return null;
  await alert(sql, id, "activated");
  return "activated";
}

async function close(sql: Sql, signal: WatchedSignal, exit: Exit): Promise<Step> {
  const { id } = signal;
  const changed = await sql(
    `update signals set status = 'closed', closed_at = now(), result = $2, exit_reason = $3, exit_price = ($4::text)::numeric,
       pnl_percentage = ($5::text)::numeric, rr_progress = ($6::text)::numeric, closed_data_source = 'price_feed'
     where id = ($1::text)::uuid and status = 'active' and activated_at is not null
     returning id`,
    [
      id,
      exit.result,
      exit.exit_reason,
      String(exit.exit_price),
      String(profitAt(signal, exit.exit_price)),
      progressAt(signal, exit.exit_price)?.toString() ?? null,
    ],
  );
  if (changed.length === 0) return null;
  await alert(sql, id, exit.result);
  return exit.result === "win" ? "tp" : "sl";
}

/**
 * Takes a signal one step on if the price has reached its next level. What it was read as stands in each update's
 * condition: a provider who changed, closed or cancelled it meanwhile keeps the last word.
 */
export async function stepSignal(db: Database, signal: WatchedSignal): Promise<Step> {
  const { price, isLive } = signal;
  if (price === null) return null;
  if (!isLive) return isEntryReached(signal, price) ? db.service((sql) => activate(sql, signal, price)) : null;
  const exit = exitAt(signal, price);
  return exit && db.service((sql) => close(sql, signal, exit));
}

/**
 * In one statement for all signals that go on: nearly all of them move with every price. One that somebody is just
 * changing gets its progress with the next run.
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

/** Within half a percent of its entry a waiting order is near, on pages as well. */
export const tellOfNearEntries = (sql: Sql) =>
  sql(`
    select alert_about_signal(s, 'near_entry') from signals s
    where status in ('pending', 'active') and activated_at is null
      and abs(trusted_price(asset) - entry_price) <= 0.005 * entry_price
      and not exists (select from alert_events where signal_id = s.id and kind = 'signal_near_entry')`);

/** One look at all open signals, noted for the console. */
export async function runStatusEngine(db: Database): Promise<void> {
  const start = Date.now();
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
