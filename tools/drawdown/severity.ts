import type { BadgeVariant } from "~/ui/badge";

interface Severity {
  label: "Safe" | "Caution" | "Warning" | "Danger";
  text: string;
  /** Ground and border. */
  tint: string;
}

const severities: [below: number, severity: Severity][] = [
  [10, { label: "Safe", text: "text-buy", tint: "border-buy/30 bg-buy/8" }],
  [20, { label: "Caution", text: "text-warning", tint: "border-warning/30 bg-warning/8" }],
  [30, { label: "Warning", text: "text-commodities", tint: "border-commodities/30 bg-commodities/8" }],
];
const danger: Severity = { label: "Danger", text: "text-sell", tint: "border-sell/30 bg-sell/8" };

/** How bad a drawdown is, by its unrounded percentage. */
export const drawdownSeverity = (percent: number): Severity =>
  severities.find(([below]) => percent < below)?.[1] ?? danger;

export function severityBadge(percent: number): BadgeVariant {
  if (percent >= 30) return "destructive";
  return percent >= 10 ? "warning" : "success";
}
