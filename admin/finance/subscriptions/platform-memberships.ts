/*
 * Reads the paid memberships from `profiles` in pages, counts them, tells whether one is running
 * and ends one. The pages carry stored columns only, and `membershipAt` adds `isActive` for a
 * moment that its caller passes. The counts draw the same line in the backend: an end later than
 * now is active, an end at or before now, or none, is expired. Cancelling sets the end to now and
 * so moves a row from the first group to the second.
 */
import { queryOptions } from "@tanstack/react-query";
import { countEach } from "~/admin/count-each";
import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { countOnly, quoted } from "~/core/backend/rows";
import { newestFirst, type PagedList } from "~/core/query/use-pages";
import { rightNow } from "~/ui/clock";

export type StoredMembership = Pick<
  Tables<"profiles">,
  "id" | "user_id" | "full_name" | "username" | "subscription_tier" | "subscription_expiry" | "created_at"
>;

/** Everybody who pays for the platform or has done so. Those with the latest end come first. */
export const platformMemberships: PagedList<StoredMembership> = {
  queryKey: ["admin-subscriptions"],
  shows: ["profiles"],
  read: newestFirst(() =>
    getBackendClient()
      .from("profiles")
      .select("id, user_id, full_name, username, subscription_tier, subscription_expiry, created_at", {
        count: "exact",
      })
      .neq("subscription_tier", "free")
      .order("subscription_expiry", { ascending: false, nullsFirst: false }),
  ),
};

export const membershipCounts = queryOptions({
  queryKey: ["admin-subscription-counts"],
  meta: { shows: ["profiles"] },
  queryFn: () => {
    // Taken once for both filters, so that a membership ending about now can't be missed by both
    // or counted by both.
    const now = rightNow().toISOString();
    // Builds a new query at each call, because the filters below are added to the builder that it
    // returns.
    const members = () => getBackendClient().from("profiles").select("id", countOnly).neq("subscription_tier", "free");
    return countEach({
      total: members,
      active: () => members().gt("subscription_expiry", now),
      // Comparing null in SQL is never true, so a paid tier without an end needs its own
      // condition. With it, the two filters cover all rows that `total` counts.
      expired: () => members().or(`subscription_expiry.lte.${quoted(now)},subscription_expiry.is.null`),
    });
  },
  refetchOnMount: "always",
});

export type MembershipCounts = Awaited<ReturnType<NonNullable<typeof membershipCounts.queryFn>>>;

export interface Membership extends StoredMembership {
  isActive: boolean;
}

export const membershipAt = (membership: StoredMembership, now: Date): Membership => ({
  ...membership,
  isActive: membership.subscription_expiry !== null && new Date(membership.subscription_expiry) > now,
});

/**
 * Ends a membership now, unless it was renewed or changed since it was shown. Its tier stays stored, but no longer
 * counts.
 */
export async function cancelPlatformSubscription(shown: StoredMembership): Promise<void> {
  const { id, subscription_tier, subscription_expiry } = shown;
  // `membershipAt` asks for an end strictly later than its moment, so a membership that ends
  // exactly now already counts as expired.
  const now = rightNow().toISOString();
  await decide(
    "profiles",
    { id, subscription_tier, subscription_expiry },
    { subscription_expiry: now, updated_at: now },
  );
}
