/*
 * Writes notifications, price alerts and preferences, and turns the events that the database has
 * collected into alerts with believable dates. Alerts come into being through tellPeople and are
 * dated and marked as read by updates afterwards, so each update has to follow the telling. Dates
 * come from signals, applications and moderation decisions, which therefore must be in the
 * database before.
 */
import { tellOfNearEntries } from "../engine/status-engine";
import { type Filling, hours } from "./filling";
import { everybody, standings, user } from "./people";

/**
 * Title and message are stored as written, with no values filled in later.
 */
type Notice = [person: string, type: string, title: string, message: string, link: string | null, daysAgo: number];

const notices: Notice[] = [
  [
    "trader",
    "subscription_activated",
    "Subscription Activated",
    "Your Trader subscription is now active.",
    "/subscription",
    11,
  ],
  [
    "pro",
    "subscription_activated",
    "Subscription Activated",
    "Your Pro subscription is now active.",
    "/subscription",
    6,
  ],
  [
    "elite",
    "subscription_activated",
    "Subscription Activated",
    "Your Elite subscription is now active.",
    "/subscription",
    3,
  ],
  [
    "provider",
    "tip_confirmed",
    "Tip Received",
    'You received a $40 tip on "The week\'s losers, one by one"',
    "/provider/earnings",
    4.9,
  ],
  [
    "provider",
    "payout_approved",
    "Payout Initiated!",
    "Your payout request for $120.00 has been approved and is being processed.",
    "/provider/earnings",
    24,
  ],
];

/**
 * Makes all alerts of what has happened so far, as the engine does. Mails about them aren't sent, since it happened
 * long ago.
 */
async function tellPeople({ sql }: Filling) {
  // The whole work is done by the condition, so the loop has no body. Each round takes the oldest
  // event that isn't told yet, and the same event comes back until it is marked as told. The loop
  // ends when no such event is left, so it relies on tell_some to mark them.
  while ((await sql("select tell_some(id) from alert_events where not is_told order by id limit 1")).length > 0);
  // There is no condition: everything that waits in this table goes, whoever put it there.
  await sql("delete from alerts_to_send");
}

/** Dates alerts like their signals. They are read if they came before the person's last visit. */
export async function dateAlerts(filling: Filling) {
  const { sql } = filling;
  // Both calls come before the update, which can only change alerts that exist already.
  await tellOfNearEntries(sql);
  await tellPeople(filling);
  // The visit counts with a margin of four hours. For somebody last seen an hour ago, alerts on
  // signals from the last five hours stay unread. Alerts without a signal find no partner in the
  // join and keep their values.
  await sql(`
    update signal_alerts a set created_at = s.created_at, is_read = s.created_at < p.last_seen_at - interval '4 hours'
    from signals s, profiles p where s.id = a.signal_id and p.user_id = a.user_id`);
}

export async function addNotices(filling: Filling) {
  const { ago, insert, sql } = filling;
  await insert(
    "notifications",
    notices.map(([person, type, title, message, link, days]) => ({
      user_id: user(person),
      type,
      title,
      message,
      link,
      created_at: ago(days),
    })),
  );
  // Creates the alerts that the next two updates correct. A decision alert then gets the date of
  // the person's latest review of that kind, so several decisions for one person share one date.
  await tellPeople(filling);
  // People were told of earlier decisions when staff made them.
  await sql(`
    update signal_alerts a set created_at = d.at
    from (
      select user_id, 'application_decided' as kind, max(reviewed_at) as at from provider_applications group by user_id
      union all select user_id, 'content_decided', max(reviewed_at) from moderation_queue group by user_id
    ) d where d.user_id = a.user_id and d.kind = a.alert_type and d.at is not null`);
  // Compares the dates set by the update above, so the two can't change places. Alerts about
  // signals are left out here, as dateAlerts handles them.
  await sql(`
    update signal_alerts a set is_read = true
    from profiles p where p.user_id = a.user_id and a.signal_id is null and a.created_at < p.last_seen_at`);
  // Three marks are spread and extended to show other states: one triggered and switched off, one
  // triggered but not switched off, and one switched off without having been triggered.
  await insert("price_alerts", [
    mark("follower", "EUR/USD", 1.113, "above", 5),
    mark("follower", "XAU/USD", 2310, "below", 12),
    mark("trader", "XAU/USD", 2385, "above", 2),
    mark("trader", "GBP/USD", 1.282, "below", 8),
    { ...mark("trader", "WTI", 79, "below", 9), is_enabled: false, is_triggered: true, triggered_at: ago(hours(30)) },
    mark("pro", "BTC/USD", 70000, "above", 4),
    mark("pro", "PEPE/USD", 0.0000105, "below", 1),
    { ...mark("pro", "NVDA", 120, "above", 14), is_triggered: true, triggered_at: ago(6) },
    mark("elite", "DE40", 18000, "below", 3),
    mark("elite", "US500", 5525, "above", 3),
    { ...mark("elite", "ETH/USD", 3600, "above", 20), is_enabled: false },
  ]);
  // Push messages are on for paid tiers and off for free ones.
  await insert(
    "notification_preferences",
    // The moderator has no row, as somebody who has never changed their settings.
    standings
      .filter((one) => one.role !== "moderator")
      .map((one) => ({ user_id: one.id, push_enabled: one.tier !== "free", priority_near_entry_in_app: true })),
  );
  await insert("signal_alert_preferences", [
    {
      user_id: user("elite"),
      expired_alerts: true,
      custom_filters: { assets: ["DE40", "US500", "XAU/USD"], min_win_rate: 0.6 },
    },
  ]);
  // The first twenty people get a row, and every second of them hides trading activity. Everybody
  // after them has no row.
  await insert(
    "feed_preferences",
    everybody.slice(0, 20).map((one, at) => ({ user_id: one.id, show_trading_activity: at % 2 === 0 })),
  );

  function mark(person: string, asset: string, price: number, direction: "above" | "below", days: number) {
    return { user_id: user(person), asset, target_price: price, direction, created_at: ago(days) };
  }
}
