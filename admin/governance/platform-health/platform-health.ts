/*
 * Counts rows in six backend tables and rates them as health checks, offered as a query that pages
 * can share. The counts are gathered under the names that the rating expects, and the query caches
 * the rated checks instead of the numbers.
 */
import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { countEach } from "~/admin/count-each";
import { getBackendClient } from "~/core/backend/client";
import { countOnly } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { type HealthCheck, healthChecks } from "./health-checks";

async function checkPlatform(): Promise<HealthCheck[]> {
  // Worked out anew on each run and shared by new users and failed payments, so both cover the
  // same seven days.
  const since = subDays(rightNow(), 7).toISOString();
  const backend = getBackendClient();
  // Takes functions instead of queries, which leaves it to countEach to start them.
  const counts = await countEach(
    {
      users: () => backend.from("profiles").select("*", countOnly),
      newUsers: () => backend.from("profiles").select("*", countOnly).gte("created_at", since),
      providers: () => backend.from("providers").select("*", countOnly),
      activeSignals: () => backend.from("signals").select("*", countOnly).eq("status", "active"),
      failedPayments: () =>
        backend.from("payment_transactions").select("*", countOnly).eq("status", "failed").gte("created_at", since),
      pendingMails: () => backend.from("email_queue").select("*", countOnly).eq("status", "pending"),
      pendingReports: () => backend.from("content_reports").select("*", countOnly).eq("status", "pending"),
    },
    true,
  );
  return healthChecks(counts);
}

/**
 * A result counts as fresh for 30 seconds, so coming back to the page sooner doesn't count again
 * by itself.
 */
export const platformHealth = queryOptions({
  queryKey: ["admin-platform-health"],
  meta: {
    shows: ["profiles", "providers", "signals", "payment_transactions", "email_queue", "content_reports"],
  },
  queryFn: checkPlatform,
  staleTime: 30_000,
});
