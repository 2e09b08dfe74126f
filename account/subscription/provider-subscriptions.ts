import { queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { rightNow } from "~/ui/clock";

/** The providers that the user pays for. */
export const providerSubscriptions = (userId: string) =>
  queryOptions({
    queryKey: ["provider-subscriptions", userId],
    meta: { shows: ["provider_subscriptions", "providers"] },
    queryFn: async () => {
      const subscriptions = await allRows((from, to) =>
        getBackendClient()
          .from("provider_subscriptions")
          .select("id, provider_id, status, tier, started_at, expires_at, providers(name, avatar_url)")
          .eq("user_id", userId)
          .order("id")
          .range(from, to),
      );
      return subscriptions.filter(isHeld);
    },
  });

/** The stored status stays "active" after the time has run out. */
export const hasRunOut = ({ expires_at }: { expires_at: string | null }): boolean =>
  expires_at !== null && new Date(expires_at) < rightNow();

/** Whether the user still has a subscription: a cancelled one lasts until the end of what was paid for. */
export const isHeld = (one: { status: string; expires_at: string | null }): boolean =>
  one.status === "active" || (one.status === "cancelled" && one.expires_at !== null && !hasRunOut(one));

/** Whether the user pays for this provider already. */
export function useIsSubscribed(providerId: string): boolean {
  const userId = useAuth().user?.id;
  const { data = [] } = useQuery({ ...providerSubscriptions(userId ?? ""), enabled: userId !== undefined });
  return data.some((one) => one.provider_id === providerId && !hasRunOut(one));
}
