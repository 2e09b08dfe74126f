import { queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";
import { together } from "~/core/query/together";
import { type PayoutRequest, type ProviderStream, type Tip, tipTime } from "./earnings";

/** Nothing is kept for the next visit, which would begin with an old balance: tips come in, and staff pay out. */
const gcTime = 0;

const providerStreams = (providerId: string) =>
  queryOptions({
    // Without "all", this would be the key of the live studio's shorter list.
    queryKey: ["provider-streams", providerId, "all"],
    meta: { shows: ["live_streams"] },
    queryFn: () =>
      allRows<ProviderStream>((from, to) =>
        getBackendClient()
          .from("live_streams")
          .select("id, title")
          .eq("provider_id", providerId)
          .order("id")
          .range(from, to),
      ),
    gcTime,
  });

async function fetchTips(providerId: string): Promise<Tip[]> {
  const tips = await allRows<Tip>((from, to) =>
    getBackendClient()
      .from("crypto_payments")
      .select("*, profiles(full_name, username)")
      .eq("provider_id", providerId)
      .eq("status", "confirmed")
      .order("id")
      .range(from, to),
  );
  return tips.sort((one, other) => Date.parse(tipTime(other)) - Date.parse(tipTime(one)));
}

const streamTips = (providerId: string) =>
  queryOptions({
    queryKey: ["provider-tips", providerId],
    meta: { shows: ["crypto_payments", "profiles"] },
    queryFn: () => fetchTips(providerId),
    gcTime,
  });

const ownPayouts = (userId: string) =>
  queryOptions({
    queryKey: ["my-payouts", userId],
    meta: { shows: ["payout_requests"] },
    queryFn: () =>
      allRows<PayoutRequest>((from, to) =>
        getBackendClient()
          .from("payout_requests")
          .select("*")
          .eq("user_id", userId)
          .order("created_at", { ascending: false })
          .order("id")
          .range(from, to),
      ),
    gcTime,
  });

/** All reads that the balance needs. With only some of them it could count money that was paid out already. */
export function useEarnings(userId: string, providerId: string) {
  const streams = useQuery(providerStreams(providerId));
  const tips = useQuery(streamTips(providerId));
  const payouts = useQuery(ownPayouts(userId));
  return together({ streams, tips, payouts });
}

export type EarningsQuery = ReturnType<typeof useEarnings>;
