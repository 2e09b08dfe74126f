/** The settings that the page edits, with what each counts as while it has no value. */
const withoutValue = {
  platform_name: "Vornacle",
  platform_logo_url: "",
  maintenance_mode: "false",
  default_currency: "USD",
  default_timezone: "UTC",
  public_registration: "false",
  default_user_role: "follower",
};

export type SettingKey = keyof typeof withoutValue;

/** Every value is a text. A switch is on only if its text is "true". */
export type SettingValues = Record<string, string | null>;

export const settingText = (values: SettingValues, key: SettingKey): string => values[key] ?? withoutValue[key];

export const currencies = {
  USD: "USD - United States Dollar",
  EUR: "EUR - Euro",
  GBP: "GBP - British Pound",
  JPY: "JPY - Japanese Yen",
  AUD: "AUD - Australian Dollar",
  CAD: "CAD - Canadian Dollar",
  CHF: "CHF - Swiss Franc",
};

export const timezones = {
  UTC: "(UTC+00:00) Coordinated Universal Time",
  "America/New_York": "(UTC-05:00) Eastern Time (US & Canada)",
  "America/Chicago": "(UTC-06:00) Central Time (US & Canada)",
  "America/Denver": "(UTC-07:00) Mountain Time (US & Canada)",
  "America/Los_Angeles": "(UTC-08:00) Pacific Time (US & Canada)",
  "Europe/London": "(UTC+00:00) London",
  "Europe/Paris": "(UTC+01:00) Paris, Berlin, Rome",
  "Asia/Tokyo": "(UTC+09:00) Tokyo",
  "Asia/Singapore": "(UTC+08:00) Singapore",
  "Australia/Sydney": "(UTC+11:00) Sydney",
};

const labels: Record<string, string> = {
  platform_name: "Platform Name",
  maintenance_mode: "Maintenance Mode",
  default_currency: "Default Currency",
  default_timezone: "Default Timezone",
  public_registration: "Public Registration",
  default_user_role: "Default User Role",
  min_payout_threshold: "Min Payout Threshold",
};

/** The name of a setting in the history; its key where it has no label. */
export const settingLabel = (key: string): string => (Object.hasOwn(labels, key) && labels[key]) || key;
