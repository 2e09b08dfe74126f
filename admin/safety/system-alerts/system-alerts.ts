import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest } from "~/core/backend/rows";
import { mentions } from "~/ui/mentions";

export type SystemAlert = Tables<"system_alerts">;

/** All alerts, the newest first. `useSystemAlerts` keeps them current. */
export const systemAlerts = queryOptions({
  queryKey: ["system-alerts"],
  meta: { shows: ["system_alerts"] },
  queryFn: () => allFromNewest(() => getBackendClient().from("system_alerts").select("*")),
});

export const isActive = ({ status }: Pick<SystemAlert, "status">): boolean => status !== "resolved";

interface AlertFilters {
  text: string;
  severity: string;
  status: string;
}

/** The active alerts whose title or error code has the text in it. */
export function activeAlerts(alerts: SystemAlert[], { text, severity, status }: AlertFilters): SystemAlert[] {
  return alerts.filter(
    (alert) =>
      isActive(alert) &&
      mentions(text, alert.title, alert.error_code) &&
      (severity === "all" || alert.severity === severity) &&
      (status === "all" || alert.status === status),
  );
}

const endOf = ({ resolved_at, created_at }: SystemAlert): number => Date.parse(resolved_at ?? created_at);

/** The resolved alerts, sorted by when they were resolved. */
export const pastAlerts = (alerts: SystemAlert[], isOldestFirst: boolean): SystemAlert[] =>
  alerts
    .filter((alert) => !isActive(alert))
    .sort((one, other) => (isOldestFirst ? endOf(one) - endOf(other) : endOf(other) - endOf(one)));
