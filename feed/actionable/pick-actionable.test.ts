/*
 * Pins down which active signals pickActionable() shows, in which state and in which order.
 * signal() builds a row that is shown as it stands, and the cases change just the fields they are
 * about, so a failure points at one rule. Ages are measured against a clock frozen at `now`, and
 * the expected prices follow from rr_progress, the share of the way from the entry to the first
 * target.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { noRelevance } from "./actionable-relevance";
import type { ActiveSignal } from "./active-signals";
import { pickActionable } from "./pick-actionable";

const now = Date.parse("2027-01-01T12:00:00Z");
const hour = 3_600_000;

beforeEach(() => void vi.useFakeTimers({ now }));
afterEach(() => void vi.useRealTimers());

/**
 * hoursOld, pps, tier and standing are shorthands that signal() turns into created_at and the
 * fields inside `providers`. The rest replaces the row's own fields as it is.
 */
type Fields = Partial<Omit<ActiveSignal, "providers">> & {
  hoursOld?: number;
  pps?: number | null;
  tier?: string;
  standing?: string;
};

let made = 0;
/** A running signal of the best provider that was just published, unless told otherwise. */
function signal({ hoursOld = 0, pps = 100, tier, standing = "active", ...fields }: Fields = {}): ActiveSignal {
  made += 1;
  // `...fields` comes last and so wins over the defaults. pps falls back to 100 only when it is
  // undefined, so a case can pass null for a provider without a score.
  return {
    id: `signal-${String(made).padStart(3, "0")}`,
    provider_id: "provider",
    asset: "EUR/USD",
    asset_type: "forex",
    direction: "buy",
    entry_price: 100,
    fill_price: null,
    stop_loss: 95,
    take_profit_1: 110,
    take_profit_2: null,
    take_profit_3: null,
    created_at: new Date(now - hoursOld * hour).toISOString(),
    activated_at: "2027-01-01T00:00:00Z",
    status: "active",
    is_premium: false,
    rr_ratio: 5,
    rr_progress: 0.3,
    risk_level: "medium",
    timeframe: "1h",
    result: null,
    manual_status: null,
    providers: {
      id: "provider",
      name: "Northline",
      avatar_url: null,
      is_verified: true,
      win_rate: 70,
      performance_score: pps,
      provider_tier: tier ?? "gold",
      enforcement_status: standing,
    },
    signal_engagement_audit: { engagement_velocity_score: 3, anomaly_flag: false },
    ...fields,
  };
}

const pick = (rows: ActiveSignal[]) => pickActionable(rows, noRelevance);

describe("the state of a signal", () => {
  const waiting = { activated_at: null };
  // Entry 100 and target 110 lie 10 apart, so rr_progress 0.3 gives 100 + 0.3 × 10 = 103. The sale
  // has its target at 90, and the same 0.3 gives 97. At 0.04 the price is 100.4, which counts as
  // near the entry whether the signal is activated or not.
  it.each([
    ["on its way", { rr_progress: 0.3 }, { _displayStatus: "triggered", _currentPrice: 103, _statePriority: 100 }],
    ["back at its entry", { rr_progress: 0.04 }, { _displayStatus: "near_entry", _statePriority: 90 }],
    ["at its target", { rr_progress: 1 }, undefined],
    ["at its stop", { rr_progress: -1 }, undefined],
    ["sold", { direction: "sell", take_profit_1: 90, stop_loss: 105 }, { _currentPrice: 97 }],
    ["waiting", { ...waiting, rr_progress: 0.3 }, { _displayStatus: "pending", _statePriority: 40 }],
    ["waiting close by", { ...waiting, rr_progress: 0.04 }, { _displayStatus: "near_entry" }],
    ["waiting without a price", { ...waiting, rr_progress: null }, { _displayStatus: "pending", _distancePct: null }],
    ["without a price", { rr_progress: null }, { _displayStatus: "triggered", _distancePct: null }],
    ["with a price as text", { rr_progress: "0.3" as never }, { _displayStatus: "triggered", _currentPrice: null }],
    ["taken back by its provider", { manual_status: "expired" }, undefined],
  ] satisfies [string, Fields, object | undefined][])("%s", (_, fields, found) => {
    const [picked] = pick([signal(fields)]);
    if (found) expect(picked).toMatchObject(found);
    else expect(picked).toBeUndefined();
  });
});

/** 70 points for a reader without any tie to the provider. */
const justGood = { pps: 70, rr_ratio: 2, signal_engagement_audit: null as never };
/**
 * Only the ratio differs, by 0.01, so this row fails on points alone and a tie to the provider can
 * lift it.
 */
const tooFewPoints = { ...justGood, rr_ratio: 1.99 };

// Limits are tested from both sides: 72 hours pass and one millisecond more (1 / hour) doesn't, a
// score of 65 passes and 64.9 doesn't.
it.each([
  [true, "72 hours old", { hoursOld: 72 }],
  [false, "a moment older", { hoursOld: 72 + 1 / hour }],
  [true, "of a provider who just passes", { pps: 65 }],
  [false, "of one who doesn't", { pps: 64.9 }],
  [false, "of an unknown record", { pps: null }],
  [false, "of a blocked provider", { tier: "Suspended" }],
  [false, "of a provider under review", { standing: "under_review" }],
  [true, "with just enough points", justGood],
  [false, "with too few points", tooFewPoints],
  [false, "without an entry", { entry_price: 0 }],
  [false, "without a stop", { stop_loss: null }],
  [false, "without a target", { take_profit_1: null }],
  [false, "with withheld levels", { entry_price: null, stop_loss: null, take_profit_1: null }],
] satisfies [boolean, string, Fields][])("shown (%s): %s", (isShown, _, fields) => {
  expect(pick([signal(fields)])).toHaveLength(isShown ? 1 : 0);
});

it("counts a tie to the provider, which nobody has who is not signed in", () => {
  const row = signal(tooFewPoints);
  const followed = { providerIds: new Set(["provider"]), signalIds: new Set<string>() };
  expect(pickActionable([row], followed)).toMatchObject([{ _isRelevant: true }]);
  expect(pickActionable([row], noRelevance)).toEqual([]);
  // null stands for a reader who isn't signed in: the same row is shown then, while the empty sets
  // of a member without ties hide it.
  expect(pickActionable([row], null)).toMatchObject([{ _isRelevant: false }]);
  const saved = { providerIds: new Set<string>(), signalIds: new Set(["saved"]) };
  expect(pickActionable([signal({ id: "saved" })], saved)).toMatchObject([{ _isRelevant: true }]);
});

describe("the order", () => {
  // The target is 10 percent from the entry, so at(5) is an rr_progress of 0.5, a price of 105.
  // Distances of 0.8 and 0.805 percent count as equal below, 0.8 and 0.82 don't.
  const at = (percent: number) => ({ rr_progress: percent / 10 });
  it.each([
    ["running before near", { ...at(5), rr_ratio: 4 }, at(0.1)],
    ["near before waiting", { ...at(0.4), activated_at: null }, { ...at(0.6), activated_at: null }],
    ["the nearer, whatever the score", { ...at(0.8), rr_ratio: 4 }, at(0.82)],
    ["the better one of two as near", at(0.805), { ...at(0.8), rr_ratio: 4 }],
    ["an unknown distance last", { ...at(3), rr_ratio: 4 }, { rr_progress: null }],
    ["the better provider of two as good", { pps: 99, hoursOld: 0.2 }, { pps: 98 }],
    ["the newer of two alike", { hoursOld: 0.1 }, { hoursOld: 0.2 }],
    ["the saved one of two alike", { id: "saved" }, {}],
  ] satisfies [string, Fields, Fields][])("%s", (_, first, second) => {
    const relevance = { providerIds: new Set<string>(), signalIds: new Set(["saved"]) };
    const [one, other] = [signal(first), signal(second)];
    // Both input orders must give the same result, or a sort that leaves ties as they came could
    // pass.
    for (const rows of [
      [one, other],
      [other, one],
    ]) {
      expect(pickActionable(rows, relevance).map(({ id }) => id)).toEqual([one.id, other.id]);
    }
  });
});

it("cuts what is left of one state", () => {
  const rows = [signal(), signal({ rr_progress: 0.04 }), signal({ rr_progress: 0.03 }), signal({ rr_progress: 0.02 })];
  // The first row, at 0.3, has another state. The others are 0.4, 0.3 and 0.2 percent from the
  // entry, and the two nearest stay, so the sort has to come before the cut.
  const near = pickActionable(rows, noRelevance, { status: "near_entry", limit: 2 });
  expect(near.map(({ id }) => id)).toEqual([rows[3]?.id, rows[2]?.id]);
});
