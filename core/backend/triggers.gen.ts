// Made from the database schema by `npm run types`. Not to be edited.
import type { Table } from "./database.gen";

/** What the database's triggers change with a table. */
export const triggerEffects: { [changed in Table]?: readonly Table[] } = {
  ban_appeals: ["audit_log","chat_groups","notifications","providers","signal_alerts","system_analytics","user_bans"],
  blog_post_views: ["blog_posts"],
  community_read_receipts: ["forum_topics"],
  content_appeals: ["chat_group_messages","content_reports","direct_messages","feed_posts","forum_posts","forum_topics","moderation_queue","notifications","signal_alerts"],
  crypto_payments: ["chat_groups","notifications","payment_recovery","payment_refunds","payment_transactions","profiles","providers","referrals","refund_requests","signal_alerts","system_analytics"],
  feed_comments: ["feed_posts"],
  forum_posts: ["forum_topics"],
  kyc_submissions: ["chat_groups","notifications","providers","signal_alerts"],
  live_chat_messages: ["support_transfer_requests"],
  message_reports: ["chat_group_messages","content_reports","direct_messages","feed_posts","forum_posts","forum_topics","moderation_queue","notifications","signal_alerts"],
  moderation_queue: ["chat_group_messages","content_reports","direct_messages","feed_posts","forum_posts","forum_topics","notifications","signal_alerts"],
  notifications: ["signal_alerts"],
  payout_requests: ["notifications","signal_alerts"],
  platform_settings: ["settings_change_history"],
  price_alerts: ["notifications","signal_alerts"],
  profiles: ["chat_groups","crypto_payments","notifications","payment_recovery","payment_refunds","payment_transactions","providers","referrals","refund_requests","signal_alerts","system_analytics"],
  provider_applications: ["application_status_history","chat_groups","crypto_payments","notifications","payment_recovery","payment_refunds","payment_transactions","profiles","providers","referrals","refund_requests","signal_alerts","system_analytics","user_roles"],
  provider_followers: ["chat_group_members","chat_groups","providers"],
  provider_reports: ["chat_groups","provider_violations","providers"],
  provider_subscription_payments: ["chat_groups","notifications","payment_recovery","payment_transactions","provider_subscriptions","providers","signal_alerts"],
  provider_violations: ["chat_groups","providers"],
  providers: ["chat_groups"],
  refund_requests: ["chat_groups","crypto_payments","notifications","payment_recovery","payment_refunds","payment_transactions","profiles","providers","referrals","signal_alerts","system_analytics"],
  reports: ["chat_groups","content_reports","provider_reports","provider_violations","providers"],
  signals: ["chat_group_messages","chat_groups","copied_signals","forum_posts","forum_topics","providers","system_analytics","trade_journal"],
  system_alerts: ["system_analytics"],
  user_bans: ["audit_log","chat_groups","notifications","providers","signal_alerts","system_analytics"],
  user_roles: ["chat_groups","crypto_payments","notifications","payment_recovery","payment_refunds","payment_transactions","profiles","providers","referrals","refund_requests","signal_alerts","system_analytics"],
};
