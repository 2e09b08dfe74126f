import type { BadgeVariant } from "~/ui/badge";

interface Severity {
  label: "Safe" | "Caution" | "Warning" | "Danger";
  text: string;
  /** Classes for background and border. */
  tint: string;
}

/** The yellow between green and orange, which the theme names after commodities. */
export const caution = "text-commodities";
export const alarming = "text-warning";

const severities: [below: number, severity: Severity][] = [
  [10, { label: "Safe", text: "text-buy", tint: "border-buy/30 bg-buy/8" }],
  [20, { label: "Caution", text: caution, tint: "border-commodities/30 bg-commodities/8" }],
  [30, { label: "Warning", text: alarming, tint: "border-warning/30 bg-warning/8" }],
];
const danger: Severity = { label: "Danger", text: "text-sell", tint: "border-sell/30 bg-sell/8" };

/** How bad a drawdown is, by its unrounded percentage. */
export const drawdownSeverity = (percent: number): Severity =>
  severities.find(([below]) => percent < below)?.[1] ?? danger;

export function severityBadge(percent: number): BadgeVariant {
  if (percent >= 30) return "destructive";
  return percent >= 10 ? "warning" : "success";
}
