import { engagementVelocity } from "~/feed/ranking/rankable-signal";
import { SignalRanker } from "~/feed/ranking/signal-ranker";
import { deriveSignalDisplayStatus, type SignalDisplayStatus } from "~/signals/display-status";
import { signalEntry } from "~/signals/signal-levels";
import { currentTime } from "~/ui/clock";
import type { ActionableRelevance } from "./actionable-relevance";
import type { ActiveSignal } from "./active-signals";
import { blockedTiers } from "./blocked-tiers";

/** The feed's own order of states; the badges on the cards have another one. */
const priorities = { triggered: 100, near_entry: 90, pending: 40 };

export type ActionableStatus = keyof typeof priorities;

export interface ActionableSignal extends ActiveSignal {
  _displayStatus: ActionableStatus;
  /** How far the price is from the entry, in percent of the entry; null while no price is known. */
  _distancePct: number | null;
  /** Computed from how far the trade has come towards its target. */
  _currentPrice: number | null;
  _statePriority: number;
  _isRelevant: boolean;
  /** The points that `SignalRanker` gives. */
  _signalScore: number;
  /** The provider's performance score. */
  _pps: number;
}

const leastPerformance = 65;
const leastScore = 70;
const longest = 72 * 3_600_000;

const isActionable = (status: SignalDisplayStatus): status is ActionableStatus => status in priorities;

function scoresOf(rows: readonly ActiveSignal[], relevance: ActionableRelevance | null): Map<string, number> {
  const rankable = rows.map((row) => ({
    id: row.id,
    provider_id: row.provider_id,
    status: row.status,
    created_at: row.created_at,
    rr_ratio: row.rr_ratio,
    provider_performance_score: row.providers?.performance_score ?? null,
    engagement_velocity_score: engagementVelocity(row.signal_engagement_audit),
  }));
  // Providers that the user subscribes to count as followed here.
  const context = relevance && { followedProviderIds: relevance.providerIds, subscribedProviderIds: new Set<string>() };
  return new Map(SignalRanker.rank(rankable, context, 200).map(({ signal, score }) => [signal.id, score]));
}

function priceOf({ direction, rr_progress }: ActiveSignal, entry: number, target: number): number | null {
  if (typeof rr_progress !== "number") return null;
  return entry + (direction === "buy" ? 1 : -1) * rr_progress * Math.abs(target - entry);
}

/** The signal with what the feed knows of it, or null when there is nothing to act on. */
function actionableSignal(
  row: ActiveSignal,
  score: number,
  relevance: ActionableRelevance | null,
  now: number,
): ActionableSignal | null {
  const { performance_score, provider_tier, enforcement_status } = row.providers ?? {};
  const performance = performance_score ?? 0;
  const isTrusted = ![provider_tier, enforcement_status].some((word) =>
    blockedTiers.includes(word?.toLowerCase() ?? ""),
  );
  if (!isTrusted || performance < leastPerformance || now - Date.parse(row.created_at) > longest) return null;

  const [entry, stopLoss, target] = [signalEntry(row), row.stop_loss, row.take_profit_1].map(Number);
  if (!entry || !stopLoss || !target || score < leastScore) return null;

  const price = priceOf(row, entry, target);
  const { displayStatus, distanceFromEntryPct } = deriveSignalDisplayStatus({
    status: row.status,
    direction: row.direction,
    entryPrice: entry,
    stopLoss,
    takeProfit: [row.take_profit_1, row.take_profit_2, row.take_profit_3].map(Number).filter(Boolean),
    currentPrice: price,
    activatedAt: row.activated_at,
    result: row.result,
    manualStatus: row.manual_status,
  });
  if (!isActionable(displayStatus)) return null;
  return {
    ...row,
    _displayStatus: displayStatus,
    _distancePct: distanceFromEntryPct,
    _currentPrice: price,
    _statePriority: priorities[displayStatus],
    _isRelevant: Boolean(relevance?.providerIds.has(row.provider_id) || relevance?.signalIds.has(row.id)),
    _signalScore: score,
    _pps: performance,
  };
}

/** The order of two signals. Distances and scores that hardly differ count as equal, and the next criterion decides. */
function inOrder(a: ActionableSignal, b: ActionableSignal): number {
  const nearer = (a._distancePct ?? 999) - (b._distancePct ?? 999);
  const better = b._signalScore - a._signalScore;
  return (
    b._statePriority - a._statePriority ||
    (Math.abs(nearer) > 0.01 ? nearer : 0) ||
    (Math.abs(better) > 0.5 ? better : 0) ||
    b._pps - a._pps ||
    Date.parse(b.created_at) - Date.parse(a.created_at) ||
    Number(b._isRelevant) - Number(a._isRelevant)
  );
}

interface Picked {
  status?: SignalDisplayStatus | "all";
  limit?: number;
}

/** What a follower can act on now, the most urgent first. `relevance` is null while nobody is signed in. */
export function pickActionable(
  rows: readonly ActiveSignal[],
  relevance: ActionableRelevance | null,
  { status = "all", limit = 10 }: Picked = {},
): ActionableSignal[] {
  const now = currentTime();
  const scores = scoresOf(rows, relevance);
  return rows
    .flatMap((row) => actionableSignal(row, scores.get(row.id) ?? 0, relevance, now) ?? [])
    .filter((signal) => status === "all" || signal._displayStatus === status)
    .sort(inOrder)
    .slice(0, limit);
}
