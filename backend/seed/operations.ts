/*
 * Writes the traces that a platform in use would leave: settings and their history, evaluation
 * cycles, failed dispatches, analytics events and feedback. Most rows are computed from their
 * index, with simple patterns for rare events and powers for dates that crowd towards the present.
 * Two updates also move events that the database recorded itself to the dates of the matching
 * profiles and signals, so people and signals must be in place before this runs.
 */
import { type Filling, minutes } from "./filling";
import { regulars, user } from "./people";
import { randomFor } from "./random";
import { sampleIds } from "./sample-ids";

/** Settings that staff have changed. */
async function addSettings({ ago, insert, change }: Filling) {
  const { admin, seniorAdmin } = sampleIds.users;
  await change("integration_configs", "integration_name", [
    {
      integration_name: "crypto",
      config: { wallet_address: "TExampleOnlyDoNotSend00000000000000", provider: "own wallets" },
      is_connected: true,
      connected_at: ago(118),
      connected_by: admin,
    },
    { integration_name: "price_feed", config: {}, is_connected: true, connected_at: ago(140), connected_by: admin },
  ]);
  // Without changed_by the entry names nobody, as in the oldest change below.
  const changed = (
    setting_key: string,
    previous_value: string,
    new_value: string,
    days: number,
    changed_by?: string,
  ) => ({
    setting_key,
    previous_value,
    new_value,
    changed_by,
    created_at: ago(days),
  });
  // Maintenance mode was on for 0.03 days, about 43 minutes. Each previous value has to match what
  // the older change of the same key had set.
  await insert("settings_change_history", [
    changed("min_payout_threshold", "20", "10", 0.1, admin),
    changed("maintenance_mode", "true", "false", 13.97, seniorAdmin),
    changed("maintenance_mode", "false", "true", 14, seniorAdmin),
    changed("default_currency", "EUR", "USD", 140),
  ]);
}

/** What the platform noted about itself: engine runs, lost notices, mails, use. */
export async function addOperations(filling: Filling) {
  const { ago, insert, sql } = filling;
  await addSettings(filling);
  const random = randomFor("operations");
  // One cycle every 24 minutes, the newest a minute ago and the oldest 59 * 24 + 1 = 1417 minutes,
  // just under a day. The remainders scatter a few events: activations fall on 5, 16, 27, 38 and
  // 49, closings at the target on 7, 20, 33, 46 and 59, and at the stop on 11, 30 and 49. The 37
  // checked signals equal the number of lines in open-signals.ts.
  await insert(
    "evaluation_cycles",
    Array.from({ length: 60 }, (_, at) => ({
      started_at: ago(minutes(at * 24 + 1)),
      signals_checked: 37,
      signals_activated: at % 11 === 5 ? 1 : 0,
      signals_closed_tp: at % 13 === 7 ? 1 : 0,
      signals_closed_sl: at % 19 === 11 ? 1 : 0,
      signals_invalid_entry: 0,
      signals_skipped_market_closed: 0,
      signals_expired: 0,
      source_failures: at === 23 ? 2 : 0,
      execution_ms: random.whole(38, 90),
    })),
  );
  // Shared fields of the failures below. They are spread first, so that a row can replace one of
  // them, as the second does with its error.
  const lost = {
    destination: "https://hooks.example.test/vornacle",
    attempt_count: 5,
    last_error: "The server answered 503",
  };
  await insert("signal_dispatch_failures", [
    { ...lost, signal_id: sampleIds.openSignal, created_at: ago(0.08) },
    { ...lost, signal_id: sampleIds.premiumSignal, last_error: "No answer within 10 seconds", created_at: ago(0.14) },
    {
      ...lost,
      signal_id: sampleIds.closedSignal,
      replayed_at: ago(1),
      replayed_by: sampleIds.users.admin,
      created_at: ago(1.4),
    },
  ]);

  // the database noted these events while the sample data were made, so they get the dates at which they are said to
  // have happened
  await sql(`
    update system_analytics a set created_at = p.created_at from profiles p
    where a.metric_name = 'user_registered' and p.user_id = a.user_id`);
  // The metadata hold the signal's id as text, so the id is cast to text for the comparison.
  await sql(`
    update system_analytics a set created_at = s.created_at from signals s
    where a.metric_name = 'signal_published' and s.id::text = a.metadata ->> 'signal_id'`);
  // Signing in stands twice, to be drawn more often than the others.
  const itself = [
    ["user_activity", "user_signed_in"],
    ["user_activity", "user_signed_in"],
    ["content_metrics", "article_published"],
    ["error_monitoring", "mail_refused"],
    ["error_monitoring", "price_source_late"],
  ];
  // Squaring the share crowds the dates towards now: the first row is about six minutes old, the
  // middle one 7.25 days and the last about 28 days.
  await insert(
    "system_analytics",
    Array.from({ length: 90 }, (_, at) => {
      const [metric_type, metric_name] = random.pick(itself);
      // Only rows about people get a user, and their value is always 1. The others get a random
      // value and the name of a node, which alternates between db-1 and db-2.
      const isPerson = metric_type === "user_activity";
      return {
        metric_type,
        metric_name,
        metric_value: isPerson ? 1 : random.whole(1, 900),
        metadata: isPerson ? undefined : { node: `db-${1 + (at % 2)}`, took_ms: random.whole(20, 4000) },
        user_id: isPerson ? random.pick(regulars).id : undefined,
        created_at: ago((at / 90) ** 2 * 29 + 0.004),
      };
    }),
  );
  const uses = [
    ["engagement", "signal_opened"],
    ["engagement", "journal_entry_added"],
    ["activation", "provider_followed"],
    ["activation", "signal_copied"],
    ["conversion", "upgrade_viewed"],
  ];
  // The same idea with a flatter curve over 90 days: half of the 300 rows lie within the last 32
  // days.
  await insert(
    "system_analytics",
    Array.from({ length: 300 }, (_, at) => {
      const [metric_type, metric_name] = random.pick(uses);
      return {
        metric_type,
        metric_name,
        user_id: random.pick(regulars).id,
        created_at: ago((at / 300) ** 1.5 * 90 + 0.01),
      };
    }),
  );
  // The list mixes texts, numbers and null, so TypeScript can't tell that the first item is a
  // text; String settles that. The entries are 2, 9, 16 and 23 days old, and a null comment means
  // a rating without words.
  await insert(
    "feedback_submissions",
    [
      ["trader", 5, "The journal fills itself. That sold me."],
      ["laurent", 4, null],
      ["jansen", 3, "Would like more index providers."],
      ["ivanova", 5, "Support answered within minutes."],
    ].map(([person, rating, comment], at) => ({
      user_id: user(String(person)),
      rating,
      comment,
      created_at: ago(2 + at * 7),
    })),
  );
}
