import { useQuery } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { useLiveQueries } from "~/core/backend/use-live-queries";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import { type SystemAlert, systemAlerts } from "./system-alerts";

/** The platform's alerts, kept current while others add or settle some. */
export function useSystemAlerts() {
  useLiveQueries([systemAlerts.queryKey], "system-alerts-realtime", [{ table: "system_alerts" }], {
    perMount: false,
  });
  return useQuery(systemAlerts);
}

/** Marks an alert as seen by somebody who takes care of it. */
export const useAcknowledgement = ({ id }: SystemAlert) =>
  useSingleMutation({
    mutationKey: ["system_alerts", id],
    mutationFn: () => decide("system_alerts", { id, status: "new" }, { status: "acknowledged" }),
    meta: { changes: ["system_alerts"], done: "Alert acknowledged", failed: "Failed to acknowledge alert" },
  });

/** Resolves an alert. The notes are stored as they were typed. */
export function useResolution({ id, status }: SystemAlert) {
  const { user } = useAuth();
  return useSingleMutation({
    mutationKey: ["system_alerts", id],
    mutationFn: async (resolution_notes: string) => {
      await decide("system_alerts", { id, status }, { status: "resolved", resolved_by: user?.id, resolution_notes });
    },
    meta: { changes: ["system_alerts"], done: "Alert resolved", failed: "Failed to resolve alert" },
  });
}
