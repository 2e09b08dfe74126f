/*
 * Fills the tables that staff work through to keep order: flagged content, bans, appeals,
 * violations of providers, reports and alerts. Rows refer to each other by ids that are computed
 * from a key, so nothing has to be read back after an insert. Three steps run one after the other,
 * and within a step the rows that an appeal points to are inserted before the appeal. Dates are
 * days before now and tell small stories, in which a decision must come after its cause.
 */
import type { Filling } from "./filling";
import { user } from "./people";
import { providerId } from "./providers";
import { idOf, sampleIds } from "./sample-ids";

const { admin, seniorAdmin } = sampleIds.users;

/**
 * One row of the moderation queue, in the order in which addModeration takes it apart. The
 * sureness is a share of 1 and becomes confidence_score.
 */
type Flag = [
  author: string,
  type: string,
  text: string,
  categories: string[],
  severity: string,
  sureness: number,
  status: string,
  daysAgo: number,
];

const flags: Flag[] = [
  [
    "petrov",
    "profile",
    "Signals for everybody, ask me how. 30% monthly, guaranteed.",
    ["scam", "fraud"],
    "critical",
    0.97,
    "approved",
    2,
  ],
  [
    "eriksen",
    "feed_post",
    "This coin will 50x before Friday, sell everything else.",
    ["misinformation"],
    "high",
    0.81,
    "pending",
    0.2,
  ],
  [
    "mbeki",
    "forum_topic",
    "Why are all providers here idiots?",
    ["toxic", "harassment"],
    "medium",
    0.74,
    "pending",
    0.7,
  ],
  [
    "haddad",
    "forum_topic",
    "Cheap copy of a paid course, write to me.",
    ["spam", "other"],
    "medium",
    0.88,
    "pending",
    1.1,
  ],
  ["jansen", "feed_post", "That stop was a joke.", ["toxic"], "low", 0.41, "rejected", 5],
  ["conti", "feed_post", "Never had a losing week.", ["misinformation", "manual_flag"], "high", 0.9, "approved", 8],
];

async function addModeration({ ago, insert }: Filling) {
  // One flag per author: a second one would get the same id. The appeal below finds its flag
  // through this, too.
  const id = (author: string) => idOf(`flag/${author}`);
  // A flagged profile is the user's own, so content_id is the user's id; posts and topics get one
  // computed from the author. Whatever isn't pending was reviewed 0.3 days after it was flagged,
  // so such a flag must be older than that: one from 2 days ago was reviewed 1.7 days ago.
  await insert(
    "moderation_queue",
    flags.map(([author, content_type, content, categories, severity, confidence_score, status, days]) => ({
      id: id(author),
      content_id: content_type === "profile" ? user(author) : idOf(`flagged/${author}`),
      content_type,
      content,
      user_id: user(author),
      categories,
      severity,
      confidence_score,
      status,
      reviewed_by: status === "pending" ? undefined : seniorAdmin,
      reviewed_at: status === "pending" ? undefined : ago(days - 0.3),
      created_at: ago(days),
    })),
  );
  // The first appeal comes 6 days ago, after its flag was raised (8) and reviewed (7.7). The
  // second names no flag and is already decided, a day after it was made.
  await insert("content_appeals", [
    {
      user_id: user("conti"),
      moderation_item_id: id("conti"),
      reason: "It was meant as a joke, my record is public anyway.",
      additional_context: "I can add the numbers below the post.",
      created_at: ago(6),
    },
    {
      user_id: user("follower"),
      reason: "My comment named a broker because somebody had asked for it.",
      status: "approved",
      admin_notes: "You are right, the comment is back.",
      reviewed_by: seniorAdmin,
      reviewed_at: ago(20),
      created_at: ago(21),
    },
  ]);
}

async function addBans({ ago, insert }: Filling) {
  const ban = (key: string) => idOf(`ban/${key}`);
  // Shows three kinds of bans. The permanent one has no end. The second ran for seven days, from
  // 49 to 42 days ago. The third would last until 3 days from now, since a negative number lies
  // ahead, but is_active is false because an appeal lifted it.
  await insert("user_bans", [
    {
      id: ban("petrov"),
      user_id: user("petrov"),
      banned_by: seniorAdmin,
      ban_type: "permanent",
      reason: "Promised returns and asked for deposits",
      created_at: ago(1.2),
    },
    {
      id: ban("mbeki"),
      user_id: user("mbeki"),
      banned_by: seniorAdmin,
      reason: "Insults in the forum",
      expires_at: ago(42),
      created_at: ago(49),
    },
    {
      id: ban("haddad"),
      user_id: user("haddad"),
      banned_by: admin,
      reason: "Advertising",
      is_active: false,
      expires_at: ago(-3),
      created_at: ago(11),
    },
  ]);
  // ban_id comes from the same function as the bans above, so the keys must match. The approved
  // appeal was made a day after its ban (11, then 10) and decided a day later (9), which is why
  // that ban is inactive.
  await insert("ban_appeals", [
    {
      user_id: user("petrov"),
      ban_id: ban("petrov"),
      reason: "Somebody else used my account that day.",
      created_at: ago(0.5),
    },
    {
      user_id: user("haddad"),
      ban_id: ban("haddad"),
      reason: "I only shared a free course, I don't earn anything with it.",
      status: "approved",
      admin_notes: "Lifted. Please ask a moderator before you share links.",
      reviewed_by: admin,
      reviewed_at: ago(9),
      created_at: ago(10),
    },
  ]);
}

async function addEnforcement({ ago, insert }: Filling) {
  // Builds a row from a provider's key. Only a resolved violation gets resolved_at, one day after
  // it was noted, so it must be older than a day: 26 days ago gives 25.
  const violation = (
    key: string,
    type: string,
    severity: string,
    status: string,
    days: number,
    description: string,
  ) => ({
    provider_id: providerId(key),
    violation_type: type,
    severity,
    status,
    description,
    resolved_at: status === "resolved" ? ago(days - 1) : undefined,
    created_at: ago(days),
  });
  await insert("provider_violations", [
    violation(
      "conti",
      "misleading_performance",
      "high",
      "pending",
      3,
      "A post claims no losing week; the record has seven.",
    ),
    violation(
      "conti",
      "stop_loss_removed",
      "critical",
      "escalated",
      9,
      "Stop cleared on an open signal minutes before it was reached.",
    ),
    violation(
      "ruales",
      "late_cancellation",
      "medium",
      "pending",
      5,
      "Order cancelled after the price had touched the entry.",
    ),
    violation("baek", "oversized_risk", "medium", "resolved", 26, "Risk of 8% on a single signal."),
  ]);
  // The reporter is given by a user id, the target by a provider id; the two come from different
  // functions and can't be exchanged.
  await insert("reports", [
    {
      reporter_id: user("ferrante"),
      target_type: "provider",
      target_id: providerId("conti"),
      reason: "misleading",
      details: 'Says "never had a losing week". I had three with him.',
      created_at: ago(4),
    },
    {
      reporter_id: user("jansen"),
      target_type: "provider",
      target_id: providerId("conti"),
      reason: "spam",
      details: "Five invitations to his paid group in one day.",
      created_at: ago(7),
    },
    {
      reporter_id: user("amundsen"),
      target_type: "provider",
      target_id: providerId("ruales"),
      reason: "other",
      created_at: ago(16),
    },
  ]);
  // The message isn't looked up: its id is computed from this key, and another spelling would
  // point elsewhere.
  await insert("message_reports", [
    {
      reporter_id: user("follower"),
      message_id: idOf("message/moderator/follower/1"),
      message_type: "dm",
      reason: "scam",
      created_at: ago(5.1),
    },
  ]);
  // Both closed alerts, the false positive among them, have a resolved_at one day after they were
  // raised; the open ones have none.
  await insert("fraud_alerts", [
    { alert_type: "multiple_accounts", risk_score: 83, created_at: ago(0.4) },
    { alert_type: "unusual_login_location", risk_score: 46, status: "investigating", created_at: ago(1.5) },
    { alert_type: "card_testing", risk_score: 91, status: "resolved", resolved_at: ago(12), created_at: ago(13) },
    {
      alert_type: "rapid_refund_requests",
      risk_score: 38,
      status: "false_positive",
      resolved_at: ago(21),
      created_at: ago(22),
    },
  ]);
  // The same remainder picks event and user, so each of the three users keeps to one kind of
  // event. The page changes with every entry, and six entries thus show each kind once on a signal
  // and once on a provider's profile.
  await insert("content_protection_events", [
    ...[0.3, 0.9, 2, 6, 11, 19].map((days, at) => ({
      event_type: ["screenshot_attempt", "copy_attempt", "print_attempt"][at % 3],
      user_id: user(["eriksen", "jansen", "laurent"][at % 3] as string),
      page_type: at % 2 ? "provider_profile" : "signal",
      created_at: ago(days),
    })),
  ]);
  await insert("system_alerts", [
    {
      title: "Price feed late for two symbols",
      description: "NATGAS and COFFEE were 40 seconds behind for three minutes.",
      error_code: "FEED_LATE",
      severity: "medium",
      created_at: ago(0.15),
    },
    {
      title: "Mail service refused a batch",
      description: "12 weekly reports are waiting for the next try.",
      error_code: "MAIL_429",
      severity: "high",
      status: "acknowledged",
      created_at: ago(0.8),
    },
    {
      title: "Payment look-up without answer",
      error_code: "CHAIN_TIMEOUT",
      severity: "critical",
      status: "resolved",
      resolved_at: ago(6),
      resolved_by: admin,
      resolution_notes: "Second source switched on.",
      created_at: ago(6.2),
    },
  ]);
}

/**
 * Each step waits for the one before; if one fails, the later ones don't run.
 */
export async function addTrust(filling: Filling) {
  await addModeration(filling);
  await addBans(filling);
  await addEnforcement(filling);
}
