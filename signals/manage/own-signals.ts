import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";
import { signalKeys } from "../keys";

/** Every signal that the provider has published, newest first. */
export const ownSignals = (providerId: string) =>
  queryOptions({
    queryKey: [...signalKeys.own, providerId],
    queryFn: () =>
      allRows((from, to) =>
        getBackendClient()
          .from("signals")
          .select("*")
          .eq("provider_id", providerId)
          .order("created_at", { ascending: false })
          .order("id")
          .range(from, to),
      ),
    refetchInterval: 10_000,
    staleTime: 5_000,
    refetchOnMount: true,
  });
