/** What a user can be told about. The priority types belong to the paid memberships. */
export const noticeTypes = [
  {
    name: "new_signals",
    title: "New Signals",
    text: "When a provider you follow posts a new signal",
    isPriority: false,
  },
  {
    name: "provider_updates",
    title: "Provider Updates",
    text: "Updates from providers you follow",
    isPriority: false,
  },
  {
    name: "trade_executions",
    title: "Signal Updates",
    text: "Notifications for your tracked signals, your plan's priority alerts included",
    isPriority: false,
  },
  {
    name: "account_activity",
    title: "Account Activity",
    text: "Login, billing, and security alerts",
    isPriority: false,
  },
  {
    name: "priority_near_entry",
    title: "Priority: Near Entry",
    text: "Alert when signals approach entry price",
    isPriority: true,
  },
  {
    name: "priority_triggered",
    title: "Priority: Trade Triggered",
    text: "Alert when signals become active",
    isPriority: true,
  },
  {
    name: "priority_break_even",
    title: "Priority: Break-even",
    text: "Alert when active trades reach break-even",
    isPriority: true,
  },
] as const;

/**
 * Derived from the list, so `name` is a union of the exact names and not just a string. Together
 * with the channel names it forms the keys of the preferences: a new entry needs a column for each
 * channel, such as new_signals_email and new_signals_sms. Without the priority mark, it also
 * starts switched on for email and in-app in firstPreferences.
 */
export type NoticeType = (typeof noticeTypes)[number];
