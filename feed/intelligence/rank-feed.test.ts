/*
 * Runs rankFeed through the real ranker and checks the order, the cut to the limit and the shape
 * of the rows handed back.
 */
import { expect, it } from "vitest";
import type { FeedSignal } from "./feed-signals";
import { rankFeed } from "./rank-feed";

/**
 * Rows differ only in their id, what is derived from it, and the two scores, so nothing else can
 * explain the order.
 */
const row = (id: string, performance: number | null, velocity: number | null): FeedSignal => ({
  id,
  asset: "EUR/USD",
  direction: "buy",
  entry_price: 1.1,
  stop_loss: 1,
  take_profit_1: 1.2,
  fill_price: null,
  status: "active",
  pnl_percentage: null,
  rr_ratio: 1,
  created_at: "2027-01-01T00:00:00Z",
  activated_at: null,
  provider_id: `provider of ${id}`,
  providers: { name: id, avatar_url: null, is_verified: false, performance_score: performance, win_rate: null },
  // A list, as the backend sends it where it can't tell that there is only one.
  signal_engagement_audit: (velocity === null ? [] : [{ engagement_velocity_score: velocity }]) as never,
});

it("puts good, busy and followed providers first, and hands the rows back with their scores", () => {
  const rows = [row("unknown", null, null), row("good", 90, null), row("busy", null, 3), row("followed", null, null)];
  const context = { followedProviderIds: new Set(["provider of followed"]), subscribedProviderIds: new Set<string>() };
  // Three of four rows are asked for, so "unknown" has to drop out although it stands first in the
  // input.
  const ranked = rankFeed(rows, context, 3);
  expect(ranked.map(({ id }) => id)).toEqual(["good", "busy", "followed"]);
  // An exact match, so a helper field left over from ranking would fail it.
  expect(ranked[0]).toEqual({
    ...rows[1],
    _feedScore: expect.any(Number),
    _scoreComponents: expect.objectContaining({ providerScore: 0.9, userAffinityBoost: 0.3 }),
  });
});
