import { type Filling, minutes } from "./filling";
import { regulars, user } from "./people";
import { randomFor } from "./random";
import { idOf, sampleIds } from "./sample-ids";

/** Nobody knows these keys: there is no secret behind them. */
async function addApiKeys({ ago, insert }: Pick<Filling, "ago" | "insert">) {
  const key = (owner: string, label: string, requests: number, made: number, used?: number, isActive = true) => ({
    user_id: user(owner),
    label,
    key_prefix: `vn_${idOf(`key/${label}`).slice(0, 5)}`,
    scopes: requests % 2 ? ["signals:read"] : ["signals:read", "providers:read"],
    total_requests: requests,
    created_at: ago(made),
    last_used_at: used === undefined ? undefined : ago(used),
    is_active: isActive,
  });
  await insert("public_api_keys", [
    key("dlamini", "Sheet with the week's indices", 18_432, 71, 0.003),
    key("dlamini", "Old laptop", 907, 139, 64, false),
    key("quiroga", "Home dashboard", 2_310, 19, 0.4),
    key("quiroga", "Trying things out", 0, 2),
  ]);
}

/** What the platform noted about itself: engine runs, lost notices, mails, use. */
export async function addOperations({ ago, insert, sql }: Filling) {
  const random = randomFor("operations");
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

  // the rows that the database noted while this data was made belong to the day on which it claims to have happened
  await sql(`
    update system_analytics a set created_at = p.created_at from profiles p
    where a.metric_name = 'user_registered' and p.user_id = a.user_id`);
  await sql(`
    update system_analytics a set created_at = s.created_at from signals s
    where a.metric_name = 'signal_published' and s.id::text = a.metadata ->> 'signal_id'`);
  const uses = [
    ["engagement", "signal_opened"],
    ["engagement", "journal_entry_added"],
    ["activation", "provider_followed"],
    ["activation", "signal_copied"],
    ["conversion", "upgrade_viewed"],
  ];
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
  await addApiKeys({ ago, insert });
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
