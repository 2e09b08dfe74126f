/*
 * Checks the expiry labels around each threshold, then the sorting and searching of entries.
 * Everything is measured from one fixed moment, which is passed in place of the real clock.
 */
import { expect, it } from "vitest";
import type { MyProviderEntry } from "./my-providers";
import { getSubscriptionExpiryInfo } from "./subscription-expiry";
import { type ProviderOrder, visibleProviders } from "./visible-providers";

// In the weeks after this day no country changes its clocks, so the test gives the same everywhere.
const now = new Date(2026, 0, 12, 12);
/**
 * Negative hours give a moment in the past.
 */
const inHours = (hours: number) => new Date(now.getTime() + hours * 3_600_000).toISOString();
const { POSITIVE_INFINITY: endless, NEGATIVE_INFINITY: past } = Number;

// Pairs an hour apart show where a label changes: 8 × 24 − 1 = 191 hours are still 7 days, 192 are
// 8.
it.each([
  [null, "Active", "buy", false, endless],
  [inHours(-1), "Expired", "sell", true, past],
  [inHours(10), "0d left", "sell", true, 0],
  [inHours(30), "1d left", "sell", true, 1],
  [inHours(4 * 24 - 1), "3d left", "sell", true, 3],
  [inHours(4 * 24), "4d left", "warning", false, 4],
  [inHours(8 * 24 - 1), "7d left", "warning", false, 7],
  [inHours(8 * 24), "Expires Jan 20", "muted", false, 8],
])("says of an end at %s: %s", (expiresAt, label, color, urgent, days) => {
  expect(getSubscriptionExpiryInfo(expiresAt, now)).toEqual({ label, color, urgent, days });
});

/**
 * Leaving out the end means no subscription, while null means one without an end.
 */
const entry = (name: string, followedAt: string | null, win_rate: number | null, expires_at?: string | null) =>
  ({
    name,
    followedAt,
    win_rate,
    subscription: expires_at === undefined ? null : { expires_at },
  }) as MyProviderEntry;

const entries = [
  entry("Delta", null, 60, null),
  entry("beta", inHours(-48), null),
  entry("Alpha Trades", inHours(-24), 60, inHours(-2)),
  entry("Echo", null, 70, inHours(-90)),
  entry("Gamma", inHours(-72), 80, inHours(200)),
];

// Alpha Trades and Delta tie at 60, and Alpha Trades comes first though it stands later in the
// input. By expiry it also precedes Echo, which ended earlier: ended subscriptions aren't ordered
// by their dates.
it.each<[ProviderOrder, search: string, names: string[]]>([
  ["recent", "", ["Alpha Trades", "beta", "Gamma", "Delta", "Echo"]],
  ["name", "", ["Alpha Trades", "beta", "Delta", "Echo", "Gamma"]],
  ["winRate", "", ["Gamma", "Echo", "Alpha Trades", "Delta", "beta"]],
  ["expiry", "", ["Alpha Trades", "Echo", "Gamma", "beta", "Delta"]],
  ["recent", "ALP", ["Alpha Trades"]],
])("orders by %s, searching for %j", (order, search, names) => {
  expect(visibleProviders(entries, search, order, now).map(({ name }) => name)).toEqual(names);
});
