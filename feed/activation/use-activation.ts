import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { useEffect, useMemo } from "react";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { activationSteps } from "./activation-steps";

async function readOwnSignals(userId: string) {
  const provider = getBackendClient().from("providers").select("signals (stop_loss, take_profit_1, status)");
  const own = provider.eq("user_id", userId).limit(50, { referencedTable: "signals" });
  return (await oneOrNone(own.maybeSingle()))?.signals ?? [];
}

const ownSignals = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["activation", userId],
    meta: { shows: ["signals", "providers"] },
    queryFn: userId ? () => readOwnSignals(userId) : skipToken,
    // Read at each visit, since signals close by themselves.
    refetchOnMount: "always",
  });

/**
 * The signed-in user's first steps. They are checked anew each time that something showing them opens. If that fails
 * there is an `error`, and steps that look open may have been taken.
 */
export function useActivation() {
  const { user } = useAuth();
  const { data, error, isPending, isFetchedAfterMount, refetch } = useQuery(ownSignals(user?.id));
  const steps = useMemo(() => activationSteps(data ?? []), [data]);

  useEffect(() => {
    if (error) console.error("Error checking activation:", error);
  }, [error]);

  const completedCount = steps.filter(({ completed }) => completed).length;
  return {
    steps,
    completedCount,
    totalCount: steps.length,
    percentage: Math.round((completedCount / steps.length) * 100),
    isActivated: completedCount === steps.length,
    loading: Boolean(user) && (isPending || !isFetchedAfterMount),
    error,
    refetch,
  };
}
