import { getBackendClient } from "~/core/backend/client";
import { countOf, countOnly } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

/** How many subscriptions to providers bring in money each month. One that has run out stays "active" until it is paid anew. */
export const runningSubscriptions = (now = rightNow()): Promise<number> =>
  countOf(
    getBackendClient()
      .from("provider_subscriptions")
      .select("*", countOnly)
      .eq("status", "active")
      .or(`expires_at.is.null,expires_at.gt.${now.toISOString()}`),
  );
