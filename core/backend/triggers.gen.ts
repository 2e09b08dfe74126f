// Made from the database schema by `npm run types`. Not to be edited.
import type { Table } from "./database.gen";

/** What the database's triggers change with a table. */
export const triggerEffects: { [changed in Table]?: readonly Table[] } = {
  ban_appeals: ["user_bans"],
  blog_post_views: ["blog_posts"],
  content_appeals: ["content_reports","moderation_queue"],
  crypto_payments: ["notifications","payment_recovery","payment_transactions","profiles","providers","referrals","signal_alerts","system_analytics"],
  feed_comments: ["feed_posts"],
  forum_posts: ["forum_topics"],
  kyc_submissions: ["providers"],
  message_reports: ["content_reports","moderation_queue"],
  moderation_queue: ["content_reports"],
  notifications: ["signal_alerts"],
  payout_requests: ["notifications","signal_alerts"],
  platform_settings: ["settings_change_history"],
  price_alerts: ["notifications","signal_alerts"],
  profiles: ["system_analytics"],
  provider_applications: ["application_status_history","notifications","profiles","providers","signal_alerts","system_analytics","user_roles"],
  provider_broadcasts: ["notifications","signal_alerts"],
  provider_followers: ["chat_group_members","providers"],
  provider_subscription_payments: ["notifications","payment_recovery","payment_transactions","provider_subscriptions","providers","signal_alerts"],
  provider_violations: ["providers"],
  refund_requests: ["payment_refunds"],
  reports: ["content_reports","provider_reports"],
  signals: ["chat_group_messages","copied_signals","providers","signal_alerts","system_analytics","trade_journal"],
  user_roles: ["profiles","system_analytics"],
};
