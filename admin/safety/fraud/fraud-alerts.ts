import { EyeOff } from "lucide-react";
import { decide } from "~/admin/decide";
import { newestRows } from "~/admin/newest-rows";
import type { Tables } from "~/core/backend/database.gen";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";

export type FraudAlert = Tables<"fraud_alerts">;

export const fraudAlerts = newestRows("fraud_alerts", ["admin-fraud-alerts"], 50);
export const abuseAlerts = newestRows("fraud_alerts", ["admin-abuse-fraud-alerts"], 30);

/** Shown when there are no alerts, since an empty list would pass for good news. */
export const unwatched = {
  icon: EyeOff,
  title: "No fraud alerts detected",
  text: "Nothing is watched by itself: no payment or sign-up is checked for fraud yet.",
};

/** Only for these alerts: the finance pages have other limits for a high risk. */
export const riskBand = (score: number) => (score >= 80 ? "high" : score >= 50 ? "medium" : "low");

export type FraudStatus = "investigating" | "resolved" | "false_positive";

export function useFraudStatus({ id, status: shown }: FraudAlert) {
  return useSingleMutation({
    mutationKey: ["fraud_alerts", id],
    mutationFn: async (status: FraudStatus, { client }) => {
      await decide("fraud_alerts", { id, status: shown }, { status }, client);
    },
    onSuccess: (_, status) => say("success", `Alert marked as ${status}`),
    meta: { changes: ["fraud_alerts"], failed: "Failed to update alert" },
  });
}
