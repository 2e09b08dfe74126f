/*
 * Completes the trade journal: it adds remarks to the trades that are already there, then trades
 * entered by hand, and finally the risk limits of four accounts. The copied trades must be in the
 * journal before this starts, since the reviews are updates of existing rows. The order of the
 * first two steps matters too, because the review ends with an update of the whole table. Prices
 * of the own trades come from the common price path, so they fit the market of their day.
 */
import type { Filling } from "./filling";
import { instrumentOf, priceOn, rounded } from "./instruments";
import { user } from "./people";
import { randomFor } from "./random";
import { sampleIds } from "./sample-ids";

const lessons = [
  "Waited for the retest this time. Less exciting, better price.",
  "Moved the stop once. It was luck that it held.",
  "Entered on the phone in a queue. Never again.",
  "Took half at the first target and slept well.",
  "The plan was fine, I was late by ten minutes.",
  "Closed before the news as written down. The news was nothing.",
];

const mistakes = ["late_entry", "early_exit", "position_sizing", "emotion", "news"];

/** Copied trades are journaled by the database; here their owners add what only they know. */
async function reviewTrades({ sql, change }: Filling) {
  const random = randomFor("journal reviews");
  // Ordered so that the random draws below meet the trades in a fixed sequence.
  const trades = await sql("select id, pnl from trade_journal order by signal_id, user_id");
  // `change` reads the columns to set from the first row. Empty fields must therefore be null and
  // not undefined, or the column would be skipped for all trades. The journal must also hold at
  // least one trade, as without a row there would be nothing to put after "set".
  await change(
    "trade_journal",
    "id",
    trades.map(({ id, pnl }) => {
      const hasLost = Number(pnl) < 0;
      const isReviewed = random.chance(0.6);
      return {
        id,
        execution_status: random.pick(["followed_exactly", "followed_exactly", "followed_exactly", "modified"]),
        mistake_category: hasLost && random.chance(0.55) ? random.pick(mistakes) : null,
        lessons_learned: isReviewed && random.chance(0.4) ? random.pick(lessons) : null,
        tags: isReviewed ? random.some(["plan", "news day", "small size", "phone"], 1) : null,
      };
    }),
  );
  // Has no condition, so it must run before the own trades are added: those keep their opening
  // time as created_at, and the open ones have no exit_date to copy.
  await sql("update trade_journal set created_at = exit_date, updated_at = exit_date");
}

/**
 * Used in turn by index, so 12 trades go through the list twice.
 */
const ownIdeas: [asset: string, strategy: string, note: string][] = [
  ["EUR/USD", "London breakout", "Own idea after the morning range."],
  ["XAU/USD", "Pullback", "Bought the dip that I had marked on Sunday."],
  ["GBP/USD", "London breakout", "Second try of the week, half size."],
  ["US30", "Opening range", "New market for me, minimum size."],
  ["BTC/USD", "Pullback", "Held over night, which was not the plan."],
  ["NAS100", "Opening range", "In and out in twelve minutes."],
];

/** Trades that people entered by hand, with what they brought in dollars. */
async function addOwnTrades({ ago, insert }: Filling) {
  const random = randomFor("own trades");
  const writers = ["follower", "trader", "pro", "elite", "provider"];
  const rows = writers.flatMap((writer) =>
    Array.from({ length: writer === "provider" ? 26 : 12 }, (_, at) => {
      const [asset, strategy, notes] = ownIdeas[at % ownIdeas.length] as (typeof ownIdeas)[number];
      const { digits, dailyMove } = instrumentOf(asset);
      // The first trade is 1.5 days old, the twelfth between 51 and 67.5. The gap is drawn for
      // each trade and multiplied by the index, so neighbours far down the list can change places
      // in time.
      const opened = 1.5 + at * random.between(4.5, 6);
      const isLong = random.chance(0.6);
      const way = isLong ? 1 : -1;
      const hasWon = random.chance(writer === "provider" ? 0.68 : 0.52);
      const entry = rounded(priceOn(asset, opened), digits);
      // A price so many half daily moves from the entry, positive in favour of the trade. For a
      // long EUR/USD at 1.1, level(2) is 1.1055 and level(-1) is 1.09725; for a short, `way`
      // mirrors both. Target and stop use the same steps, which gives the ratio of 2 stored below.
      const level = (steps: number) => rounded(entry * (1 + way * dailyMove * 0.5 * steps), digits);
      // A closed trade ends exactly at its target or its stop.
      const exit = level(hasWon ? 2 : -1);
      // Worked out from the rounded prices, so it agrees with what the row shows. The long trade
      // above wins 0.5%, which at size 2 makes 2 * 0.5 * 100 = 100 dollars.
      const percent = rounded(((exit - entry) / entry) * 100 * way, 2);
      const size = random.pick([1, 1, 2]);
      // The newest trade of each writer is still open, so its exit and result stay null. The
      // others close at most one day after opening, which can't reach past the start time because
      // they are older than that.
      const isOpen = at === 0;
      return {
        user_id: user(writer),
        provider_id: writer === "provider" ? sampleIds.provider : null,
        asset,
        direction: isLong ? "long" : "short",
        status: isOpen ? "open" : "closed",
        entry_price: entry,
        stop_loss: level(-1),
        take_profit: level(2),
        exit_price: isOpen ? null : exit,
        position_size: size,
        pnl: isOpen ? null : rounded(size * percent * 100, 2),
        pnl_percentage: isOpen ? null : percent,
        risk_reward_ratio: 2,
        risk_percentage: random.pick([0.5, 1, 1, 1.5]),
        execution_status: "manual",
        mistake_category: !isOpen && !hasWon && random.chance(0.6) ? random.pick(mistakes) : null,
        lessons_learned: random.chance(0.3) ? random.pick(lessons) : null,
        strategy,
        notes,
        entry_date: ago(opened),
        exit_date: isOpen ? null : ago(opened - random.between(0.05, 1)),
        created_at: ago(opened),
        updated_at: ago(opened),
      };
    }),
  );
  await insert("trade_journal", rows);
}

export async function addJournals(filling: Filling) {
  await reviewTrades(filling);
  await addOwnTrades(filling);
  // Limits that an account leaves out, such as default_stop_loss for three of the four, fall to
  // the defaults of the table.
  await filling.insert("follower_risk_settings", [
    { user_id: user("follower"), max_daily_loss: 2, max_total_loss: 10 },
    { user_id: user("trader"), max_daily_loss: 3, max_total_loss: 15, take_profit_automation: true },
    { user_id: user("pro"), max_daily_loss: 4, max_total_loss: 20, default_stop_loss: 1.5 },
    {
      user_id: user("elite"),
      max_daily_loss: 3,
      max_total_loss: 12,
      trading_mode: "live",
      take_profit_automation: true,
    },
  ]);
}
