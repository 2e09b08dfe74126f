/*
 * Checks the ranker as a whole, with scorer, affinity and reranker in place. A table compares
 * exact points for single signals, and the later tests compare the order of identifiers in longer
 * lists. Ages count from a frozen clock, as freshness would otherwise shift the points between
 * runs.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { RankableSignal } from "./rankable-signal";
import { SignalRanker } from "./signal-ranker";

const now = Date.UTC(2027, 0, 1, 12);
const hoursAgo = (hours: number) => new Date(now - hours * 3_600_000).toISOString();

beforeEach(() => void vi.useFakeTimers({ now }));
afterEach(() => void vi.useRealTimers());

const signal = (fields: Partial<RankableSignal> = {}): RankableSignal => ({
  id: "one",
  provider_id: "provider",
  created_at: hoursAgo(0),
  rr_ratio: null,
  provider_performance_score: null,
  engagement_velocity_score: null,
  ...fields,
});

/**
 * The provider "both" is in both sets, which shows that a subscription outweighs following: it
 * counts 1 and not 0.7.
 */
const known = { followedProviderIds: new Set(["followed", "both"]), subscribedProviderIds: new Set(["both"]) };
const good = { status: "active", created_at: hoursAgo(1), provider_performance_score: 80, rr_ratio: 2 };

// The first row adds up to 0.216 for the provider, 0.2123 for freshness after an hour, 0.2 for the
// status, 0.06 for the ratio and 0.049 for following, which is 73.73 points. In the poor signal
// the base is 0.0951, so engagement may lift it only to 0.1426.
it.each([
  ["a good signal of a followed provider", { ...good, provider_id: "followed" }, known, 73.73],
  ["one that people act on", { ...good, provider_id: "followed", engagement_velocity_score: 1.5 }, known, 77.73],
  [
    "a poor signal, whose boost is capped",
    { status: "closed_sl", created_at: hoursAgo(100), provider_performance_score: 0, engagement_velocity_score: 3 },
    null,
    14.26,
  ],
  ["a signal of which nothing is known", {}, null, 56],
  [
    "the best there can be",
    {
      status: "Active",
      provider_id: "both",
      provider_performance_score: 130,
      rr_ratio: 9,
      engagement_velocity_score: 4,
    },
    known,
    100,
  ],
  ["a stranger's signal", { status: "active", provider_performance_score: 65 }, known, 62.65],
  [
    "a signal from the future",
    { status: "active", created_at: hoursAgo(-5), provider_performance_score: 65 },
    known,
    62.65,
  ],
])("scores %s", (_name, fields, context, score) => {
  expect(SignalRanker.rank([signal(fields)], context)[0]?.score).toBeCloseTo(score, 5);
});

/** `count` signals whose scores fall from one to the next. */
const falling = (count: number, from: number, fields: (at: number) => Partial<RankableSignal>) =>
  Array.from({ length: count }, (_, at) =>
    signal({ id: String(from + at).padStart(2, "0"), created_at: hoursAgo(from + at), ...fields(at) }),
  );

const order = (signals: RankableSignal[], limit?: number) =>
  SignalRanker.rank(signals, null, limit).map(({ signal: { id } }) => Number(id));

// The cut is 90, so all five weak signals are low and four of them rise. Sorted by provider these
// are 24, 23, 22 and 21, and number 20 stays behind although its score is the best of the five.
it("gives a fifth of the first twenty places to providers below the top fifth", () => {
  const strong = falling(20, 0, () => ({ provider_performance_score: 90 }));
  // Here the order of the providers' names is the reverse of the signals' scores.
  const weak = falling(5, 20, (at) => ({ provider_performance_score: 40, provider_id: `provider-${9 - at}` }));
  expect(order([...weak, ...strong])).toEqual([
    ...Array.from({ length: 16 }, (_, at) => at),
    ...[21, 22, 23, 24],
    ...[16, 17, 18, 19, 20],
  ]);
  // The limit is applied last, so signals that were moved up may still fall outside it.
  expect(order([...weak, ...strong], 10)).toEqual(Array.from({ length: 10 }, (_, at) => at));
});

// A ratio of 5 brings 15 points, more than the 13.5 that a performance of 40 loses against 90. So
// the head already holds at least four low entries and nothing has to move.
it("leaves a list alone whose head is mixed, and breaks ties by identifier", () => {
  const mixed = falling(30, 0, (at) =>
    at % 5 === 0 ? { provider_performance_score: 40, rr_ratio: 5 } : { provider_performance_score: 90 },
  );
  const byScore = [...SignalRanker.rank(mixed, null)].sort((a, b) => b.score - a.score);
  expect(SignalRanker.rank(mixed, null)).toEqual(byScore);
  expect(order([signal({ id: "3" }), signal({ id: "1" }), signal({ id: "2" })])).toEqual([1, 2, 3]);
});
