/*
 * Answers questions to the assistant from fixed texts and the user's own rows, without a language
 * model. The question is matched against a list of patterns, and the first that fits names the
 * function that writes the answer in markdown. The queries find the user through auth.uid(), so
 * the connection passed in has to act for the person who asks.
 */
import type { Sql } from "../server/database";

/**
 * The fixed time zone makes the day the same on every server: an end at 23:30 UTC on March 1 reads
 * "Mar 1", even where it is March 2 already.
 */
const day = new Intl.DateTimeFormat("en-US", { dateStyle: "medium", timeZone: "UTC" });
const plans: Record<string, string> = { trader: "Trader", pro: "Pro", elite: "Elite" };

async function membership(sql: Sql): Promise<string> {
  const [profile] = await sql(
    `select subscription_tier as tier, subscription_expiry as until, subscription_expiry < now() as ended
     from profiles where user_id = auth.uid()`,
  );
  // A missing profile and a tier that isn't in the table both give undefined here, and so count as
  // the free plan.
  const plan = plans[profile?.tier];
  if (!plan) {
    return "You're on the **Free** plan: browsing and following providers and their signals costs nothing.\n\nOpen **Subscription** in the menu to compare the plans.";
  }
  const until = profile?.until && day.format(new Date(profile.until));
  // Without an expiry the comparison in the query gives null, so such a plan counts as running,
  // and the text leaves out the date.
  if (profile?.ended) {
    return `Your **${plan}** plan ended on ${until}. Nothing you have saved is lost.\n\nOpen **Subscription** in the menu to take it up again.`;
  }
  return `You're on the **${plan}** plan${until ? `, paid until **${until}**` : ""}.\n\nOpen **Subscription** in the menu for your payments and other plans.`;
}

const outcomes: Record<string, string> = { win: "won", loss: "lost", break_even: "ended at break-even" };
const states: Record<string, string> = { pending: "waiting for its entry", active: "running", cancelled: "cancelled" };

/**
 * Text that providers have typed, for use in markdown: its signs are escaped, and web addresses broken up so that they
 * don't become links.
 */
const asTyped = (text: string): string => text.replace(/\w+:\/\/|www\.|@/gi, " ").replace(/[\\`*_[\]<>&~]/g, "\\$&");

async function savedSignals(sql: Sql): Promise<string> {
  const signals = await sql(
    `select s.asset, s.direction, s.status, s.result, p.name as provider
     from bookmarks b join signals s on s.id = b.signal_id join providers p on p.id = s.provider_id
     where b.user_id = auth.uid() order by b.created_at desc limit 5`,
  );
  if (signals.length === 0) {
    return "You haven't saved any signals yet. Open a signal and press **Save** to find it here again.";
  }
  const lines = signals.map(({ asset, direction, status, result, provider }) => {
    // The status is tried first. A closed signal has no entry there, so its result decides, and
    // plain "closed" is left for one without a known result.
    const state = states[status] ?? outcomes[result] ?? "closed";
    return `- **${asTyped(asset)}** ${direction === "buy" ? "long" : "short"} by ${asTyped(provider)}: ${state}`;
  });
  return `The signals you saved last:\n\n${lines.join("\n")}`;
}

async function tradingRecord(sql: Sql): Promise<string> {
  // A known profit decides alone whether a trade won, so 0 is no win; the result counts only where
  // the profit is null. A trade without an exit date is dated by its entry. The casts give plain
  // numbers, since drivers often hand over a bigint count as text.
  const [all] = await sql(
    `select count(*)::int as trades, (count(*) filter (where won))::int as wins,
       (count(*) filter (where recent))::int as recent, (count(*) filter (where recent and won))::int as recent_wins
     from (select coalesce(pnl > 0, result = 'win') as won, coalesce(exit_date, entry_date) > now() - interval '30 days' as recent
       from trade_journal where user_id = auth.uid() and status = 'closed') t`,
  );
  // Also keeps the share below from dividing by zero.
  if (!all?.trades) {
    return "Your journal holds no closed trades yet, so there is no win rate. Signals you **track** enter it by themselves when they end.";
  }
  const lately = all.recent
    ? `In the last 30 days you closed **${all.recent}**, and ${all.recent_wins} of them won.`
    : "None of them was closed in the last 30 days.";
  // With 2 wins in 3 trades, 0.667 becomes 67%.
  return `Your win rate is **${Math.round((all.wins / all.trades) * 100)}%**: ${all.wins} of ${all.trades} closed trades won.\n\n${lately} The rest is in your **Journal**.`;
}

const following = `1. Open **Providers** in the menu.
2. Choose a provider and look at the record: win rate, number of signals, profit.
3. Press **Follow** on the profile.

Their new signals then come up in **Following**, and you get alerts as you set them in **Alerts**.`;

/**
 * The order matters, since a question can fit several patterns: "the win rate of my saved signals"
 * gets the saved signals. The patterns have no g flag, with which test() would remember its
 * position from one question to the next.
 */
const topics: [about: RegExp, answer: (sql: Sql) => Promise<string>][] = [
  [/\b(subscription|plan|membership)\b/i, membership],
  [/\bsaved\b.*\bsignals?\b|\bbookmarks?\b/i, savedSignals],
  [/\bwin rate\b|\bperformance\b|\bjournal\b/i, tradingRecord],
  [/\bfollow\b/i, async () => following],
];

/**
 * Names the same topics as the list above, so a new topic belongs in both.
 */
const otherwise = `I can tell you about:

- your **subscription**
- the **signals** you saved
- your **win rate** and recent trades
- how to **follow** a provider

For anything else, ask for a **human** and I'll get somebody from our team.`;

/** What the assistant says to a question of the signed-in user. */
export async function answerTo(question: string, sql: Sql): Promise<string> {
  const topic = topics.find(([about]) => about.test(question));
  return topic ? topic[1](sql) : otherwise;
}
