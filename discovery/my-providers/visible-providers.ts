import { rightNow } from "~/ui/clock";
import { mentions } from "~/ui/mentions";
import type { MyProviderEntry } from "./my-providers";
import { getSubscriptionExpiryInfo } from "./subscription-expiry";

export const providerOrders = {
  recent: "Recently added",
  name: "Name (A–Z)",
  winRate: "Win rate (high to low)",
  expiry: "Subscription expiring first",
};

export type ProviderOrder = keyof typeof providerOrders;

/** The number by which entries are ordered, smallest first. Entries with equal numbers are ordered by name. */
const rank: Record<ProviderOrder, (entry: MyProviderEntry, now: Date) => number> = {
  recent: ({ followedAt }) => (followedAt ? -Date.parse(followedAt) : Number.POSITIVE_INFINITY),
  name: () => 0,
  winRate: (entry) => -(entry.win_rate ?? 0),
  expiry: ({ subscription }, now) =>
    subscription ? getSubscriptionExpiryInfo(subscription.expires_at, now).days : Number.POSITIVE_INFINITY,
};

/** The entries whose name contains the search, in the chosen order. */
export function visibleProviders(
  entries: readonly MyProviderEntry[],
  search: string,
  order: ProviderOrder,
  now = rightNow(),
): MyProviderEntry[] {
  return entries
    .filter(({ name }) => mentions(search, name))
    .map((entry) => ({ entry, rank: rank[order](entry, now) }))
    .sort((one, other) =>
      // Compared first, because infinity minus infinity is no number.
      one.rank === other.rank ? one.entry.name.localeCompare(other.entry.name) : one.rank - other.rank,
    )
    .map(({ entry }) => entry);
}
