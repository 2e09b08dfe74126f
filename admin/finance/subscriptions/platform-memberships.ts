import { queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

export type StoredMembership = Pick<
  Tables<"profiles">,
  "id" | "user_id" | "full_name" | "username" | "subscription_tier" | "subscription_expiry" | "created_at"
>;

/** Whoever pays for the platform or has paid for it, those with the latest end first. Further ones aren't counted. */
export const platformMemberships = queryOptions({
  queryKey: ["admin-subscriptions"],
  meta: { shows: ["profiles"] },
  queryFn: (): Promise<StoredMembership[]> =>
    rowsOf(
      getBackendClient()
        .from("profiles")
        .select("id, user_id, full_name, username, subscription_tier, subscription_expiry, created_at")
        .neq("subscription_tier", "free")
        .order("subscription_expiry", { ascending: false, nullsFirst: false })
        .order("id")
        .limit(200),
    ),
  refetchOnMount: "always",
});

export interface Membership extends StoredMembership {
  isActive: boolean;
}

export const membershipAt = (membership: StoredMembership, now: Date): Membership => ({
  ...membership,
  isActive: membership.subscription_expiry !== null && new Date(membership.subscription_expiry) > now,
});

export function membershipFigures(memberships: Membership[]) {
  const active = memberships.filter(({ isActive }) => isActive).length;
  return { total: memberships.length, active, expired: memberships.length - active };
}

/** Ends a membership now, unless it was renewed or changed since it was shown. Its tier stays, and counts no more. */
export async function cancelPlatformSubscription(shown: StoredMembership): Promise<void> {
  const { id, subscription_tier, subscription_expiry } = shown;
  const now = rightNow().toISOString();
  await decide(
    "profiles",
    { id, subscription_tier, subscription_expiry },
    { subscription_expiry: now, updated_at: now },
  );
}
