/*
 * Fills the moderation tables with sample cases: broken rules, reports by users, fraud alerts,
 * content protection events and system alerts. Times are counted back from the start with `ago`,
 * and `insert` leaves out undefined columns, so a row without a status gets the table's default.
 * The reports go in before the updates of provider_reports, which copy their times and then settle
 * some rows by the wording of the reason. Those updates find their rows by content, so a changed
 * reason or reporter above must be followed through below.
 */
import type { Filling } from "./filling";
import { user } from "./people";
import { providerId } from "./providers";
import { idOf, sampleIds } from "./sample-ids";

const { admin } = sampleIds.users;

/** Rules that providers broke, what people reported, and what the platform noticed by itself. */
export async function addEnforcement({ ago, insert, sql }: Filling) {
  // A resolved case was closed one day after it was recorded: the 26 days given for baek put
  // resolved_at 25 days back. A resolved entry therefore needs an age of at least one day, or its
  // end would lie in the future. For other states the undefined value makes `insert` drop the
  // column.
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
      "A post claims no losing week; the record has several.",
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
  // Nothing here inserts into provider_reports; this changes rows that are there by now and gives
  // them the time of the report with the same provider and reporter. A second report by one person
  // on the same provider would give the join two sources, and PostgreSQL would take the time of
  // either.
  await sql(
    `update provider_reports p set created_at = r.created_at from reports r
     where r.target_id = p.provider_id and r.reporter_id = p.reporter_id`,
  );
  // two are settled by now
  await sql(
    `update provider_reports set status = 'resolved', admin_notes = 'Warned, the post is gone.', reviewed_by = ($2::text)::uuid,
       reviewed_at = ($1::text)::timestamptz where reason like 'Spam%'`,
    [ago(6.2), admin],
  );
  // The match is on the wording in provider_reports, 'Other' with a capital, although the report
  // above went in as 'other'. A different spelling would update no row and raise no error. The
  // decision falls one day after the report, 15 against 16 days back.
  await sql(
    `update provider_reports set status = 'dismissed', reviewed_by = ($2::text)::uuid, reviewed_at = ($1::text)::timestamptz
     where reason = 'Other'`,
    [ago(15), admin],
  );
  // The message id is derived from this path, so the path must equal the one under which the
  // message was stored.
  await insert("message_reports", [
    {
      reporter_id: user("follower"),
      message_id: idOf("message/moderator/follower/1"),
      message_type: "dm",
      reason: "scam",
      created_at: ago(5.1),
    },
  ]);
  // Three sets of columns occur here, so `insert` sends three statements: one for the alerts
  // without a status, one for the alert under investigation and one for the two that have an end.
  await insert("fraud_alerts", [
    { alert_type: "multiple_accounts", risk_score: 83, created_at: ago(0.4) },
    { alert_type: "withdrawal_after_new_password", risk_score: 72, created_at: ago(0.7) },
    { alert_type: "self_referral", risk_score: 55, created_at: ago(3.2) },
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
  // Remainders of the index choose the values, so event and user repeat together after four rows
  // and the page after three. Index 5 gives 5 % 4 = 1 and 5 % 3 = 2: a screen recording by jansen,
  // without page_type because undefined is left out.
  await insert("content_protection_events", [
    ...[0.1, 0.3, 0.35, 0.9, 1.4, 2, 2.1, 4, 6, 7.5, 11, 12, 19].map((days, at) => ({
      event_type: ["screenshot_attempt", "screen_recording", "copy_attempt", "print_attempt"][at % 4],
      user_id: user(["eriksen", "jansen", "eriksen", "laurent"][at % 4] as string),
      page_type: ["signal", "provider_profile", undefined][at % 3],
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
      title: "Backup took longer than usual",
      description: "41 minutes instead of 12. Nothing is missing.",
      severity: "low",
      created_at: ago(2.4),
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
