import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { getBackendClient } from "~/core/backend/client";
import { countOf, countOnly } from "~/core/backend/rows";
import { governanceKeys } from "../keys";
import { type HealthCheck, type HealthCounts, healthChecks } from "./health-checks";

async function checkPlatform(): Promise<HealthCheck[]> {
  const since = subDays(new Date(), 7).toISOString();
  const backend = getBackendClient();
  const requests: Record<keyof HealthCounts, () => Parameters<typeof countOf>[0]> = {
    users: () => backend.from("profiles").select("*", countOnly),
    newUsers: () => backend.from("profiles").select("*", countOnly).gte("created_at", since),
    providers: () => backend.from("providers").select("*", countOnly),
    activeSignals: () => backend.from("signals").select("*", countOnly).eq("status", "active"),
    failedPayments: () =>
      backend.from("payment_transactions").select("*", countOnly).eq("status", "failed").gte("created_at", since),
    pendingMails: () => backend.from("email_queue").select("*", countOnly).eq("status", "pending"),
    pendingReports: () => backend.from("content_reports").select("*", countOnly).eq("status", "pending"),
  };
  const counts: Partial<HealthCounts> = {};
  const failures: unknown[] = [];
  // One after the other: whoever looks after a platform in trouble adds no load to it.
  for (const [name, request] of Object.entries(requests)) {
    counts[name as keyof HealthCounts] = await countOf(request()).catch((error) => {
      failures.push(error);
      return null;
    });
  }
  // Without a single answer nothing was checked.
  if (failures.length === Object.keys(requests).length) throw failures[0];
  return healthChecks(counts as HealthCounts);
}

export const platformHealth = queryOptions({
  queryKey: governanceKeys.platformHealth,
  meta: {
    shows: ["profiles", "providers", "signals", "payment_transactions", "email_queue", "content_reports"],
  },
  queryFn: checkPlatform,
  staleTime: 30_000,
});
