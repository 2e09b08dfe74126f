import { Bell, CreditCard, type LucideIcon, RefreshCw, RotateCcw, Shield } from "lucide-react";
import { isUnclear, typedNumber } from "~/ui/form/typed-number";
import { shortPrice } from "~/ui/format/prices";

export interface Rule {
  /** The key under which the rule is stored, as a text. */
  key: string;
  label: string;
  help?: string;
  /** A switch, a number, or one of some choices with their texts. */
  control: "switch" | "number" | Record<string, string>;
  /** The value that holds while nothing is stored. */
  otherwise: string;
  /** The key of a switch. The rule is shown only while that is on. */
  needs?: string;
}

export interface RuleTab {
  id: string;
  label: string;
  icon: LucideIcon;
  title: string;
  text: string;
  save: string;
  /** The groups of rules, with a line between them. */
  blocks: Rule[][];
}

const onOff = (key: string, label: string, help: string): Rule => ({
  key,
  label,
  help,
  control: "switch",
  otherwise: "true",
});

const number = (key: string, label: string, otherwise: string, more: Partial<Rule> = {}): Rule => ({
  key,
  label,
  control: "number",
  otherwise,
  ...more,
});

export const ruleTabs: RuleTab[] = [
  {
    id: "general",
    label: "General",
    icon: CreditCard,
    title: "General Settings",
    text: "Configure default payment behavior",
    save: "Save General Settings",
    blocks: [
      [
        {
          key: "default_currency",
          label: "Default Currency",
          control: { USD: "USD", EUR: "EUR", GBP: "GBP" },
          otherwise: "USD",
        },
      ],
      [
        onOff("auto_capture", "Auto-Capture Payments", "Automatically capture authorized payments"),
        onOff("payment_confirmation_email", "Payment Confirmation Email", "Send email receipts for completed payments"),
      ],
    ],
  },
  {
    id: "fraud",
    label: "Fraud Prevention",
    icon: Shield,
    title: "Fraud Prevention",
    text: "Configure fraud detection and risk management",
    save: "Save Fraud Settings",
    blocks: [
      [onOff("fraud_detection_enabled", "Fraud Detection", "Enable automated fraud detection")],
      [
        {
          key: "risk_threshold",
          label: "Risk Threshold",
          help: "Transactions above this risk level will be flagged",
          control: { low: "Low", medium: "Medium", high: "High" },
          otherwise: "medium",
        },
        onOff(
          "block_high_risk",
          "Block High-Risk Transactions",
          "Automatically block transactions flagged as high risk",
        ),
        number("require_verification_above", "Require Verification Above ($)", "1000"),
      ],
    ],
  },
  {
    id: "refunds",
    label: "Refunds",
    icon: RotateCcw,
    title: "Refund Policy",
    text: "Configure automatic refund rules",
    save: "Save Refund Settings",
    blocks: [
      [
        number("auto_approve_refunds_under", "Auto-Approve Refunds Under ($)", "50", {
          help: "Refunds below this amount will be auto-approved",
        }),
        number("refund_window_days", "Refund Window (Days)", "30"),
        number("require_approval_above", "Require Approval Above ($)", "100"),
      ],
    ],
  },
  {
    id: "recovery",
    label: "Recovery",
    icon: RefreshCw,
    title: "Payment Recovery",
    text: "Configure failed payment retry behavior",
    save: "Save Recovery Settings",
    blocks: [
      [onOff("enable_auto_retry", "Enable Auto-Retry", "Automatically retry failed payments")],
      [
        number("max_retry_attempts", "Max Retry Attempts", "3"),
        number("retry_interval_hours", "Retry Interval (Hours)", "24"),
        onOff("send_dunning_emails", "Send Dunning Emails", "Email users about failed payments"),
      ],
    ],
  },
  {
    id: "notifications",
    label: "Notifications",
    icon: Bell,
    title: "Notification Settings",
    text: "Configure payment-related notifications",
    save: "Save Notification Settings",
    blocks: [
      [
        onOff("notify_high_value", "High-Value Transaction Alerts", "Notify on transactions above threshold"),
        number("high_value_threshold", "High-Value Threshold ($)", "500", { needs: "notify_high_value" }),
      ],
      [
        onOff("notify_on_dispute", "Dispute Notifications", "Notify when a dispute is opened"),
        onOff("notify_on_fraud_alert", "Fraud Alert Notifications", "Notify on detected fraud attempts"),
      ],
    ],
  },
];

/** What the form holds, by key: a switch is "true" or "false", a number what was typed. */
export type RuleTexts = Record<string, string>;

const canShow = (control: Rule["control"], stored: string): boolean =>
  control === "number"
    ? typedNumber(stored) !== null && !isUnclear(stored)
    : control === "switch" || Object.hasOwn(control, stored);

/** A stored value that its field can't show counts as not stored. */
export function rulesFrom(rows: { setting_key: string; setting_value: string }[]): RuleTexts {
  const stored = new Map(rows.map((row) => [row.setting_key, row.setting_value]));
  const textOf = ({ key, control, otherwise }: Rule) => {
    const text = stored.get(key);
    if (text === undefined || !canShow(control, text)) return otherwise;
    return control === "switch" ? String(text === "true") : text;
  };
  return Object.fromEntries(ruleTabs.flatMap(({ blocks }) => blocks.flat().map((rule) => [rule.key, textOf(rule)])));
}

/** The text that is stored for a rule. An emptied number is 0. */
export const storedText = ({ control }: Rule, text: string): string =>
  control === "number" ? shortPrice(typedNumber(text) ?? 0) : text;

/** A rule whose number can't be read stays visible until it has been corrected. */
export const isShown = ({ key, needs }: Rule, texts: RuleTexts): boolean =>
  !needs || texts[needs] === "true" || isUnclear(texts[key] ?? "");

export const hasUnclearNumber = ({ blocks }: RuleTab, texts: RuleTexts): boolean =>
  blocks.flat().some(({ key, control }) => control === "number" && isUnclear(texts[key] ?? ""));
