export type SignalDisplayStatus =
  "tp_hit" | "sl_hit" | "break_even" | "triggered" | "near_entry" | "pending" | "expired" | "closed" | "cancelled";

export type SignalDisplayVariant = "success" | "danger" | "warning" | "info" | "neutral";

interface Look {
  /** Higher is more urgent. */
  priority: number;
  label: string;
  variant: SignalDisplayVariant;
}

export interface SignalDisplayState extends Look {
  displayStatus: SignalDisplayStatus;
  /** How far the price is from the entry, in percent of the entry. Null when that is unknown or no longer matters. */
  distanceFromEntryPct: number | null;
  /** Whether the provider has set this state, and not the market. */
  isManualOverride: boolean;
}

export interface SignalDisplayInput {
  status: string;
  direction: string;
  /** 0 when missing. */
  entryPrice: number;
  /** 0 or null when missing. */
  stopLoss: number | null;
  /** First target first. */
  takeProfit: readonly number[];
  currentPrice?: number | null;
  activatedAt: string | null;
  result: string | null;
  manualStatus?: string | null;
}

const looks: Record<SignalDisplayStatus, Look> = {
  tp_hit: { priority: 100, label: "TP Hit", variant: "success" },
  sl_hit: { priority: 90, label: "SL Hit", variant: "danger" },
  break_even: { priority: 80, label: "Break-even", variant: "warning" },
  triggered: { priority: 60, label: "Active", variant: "success" },
  near_entry: { priority: 50, label: "Near Entry", variant: "warning" },
  pending: { priority: 30, label: "Pending", variant: "info" },
  expired: { priority: 20, label: "Expired", variant: "neutral" },
  closed: { priority: 15, label: "Closed", variant: "neutral" },
  cancelled: { priority: 10, label: "Cancelled", variant: "neutral" },
};

/** What a signal's stored state and the current price mean to somebody looking at it now. */
export function deriveSignalDisplayStatus(
  signal: SignalDisplayInput,
  { nearEntryThresholdPct = 0.5 }: { nearEntryThresholdPct?: number } = {},
): SignalDisplayState {
  const { status, result, manualStatus } = signal;
  if (status === "cancelled") return state("cancelled", null);
  if (status === "closed") {
    if (manualStatus === "break_even") return state("break_even", null, true);
    return state(closedAs(result), null);
  }
  const distance = distanceFromEntry(signal);
  if (manualStatus === "break_even" || manualStatus === "expired") return state(manualStatus, distance, true);
  if (status !== "active") return state("pending", distance);

  // The tolerance makes a price at exactly the threshold count as near: the computed distance can be slightly larger.
  const isNear = distance !== null && distance <= nearEntryThresholdPct + 1e-9;
  if (!signal.activatedAt) return state(isNear ? "near_entry" : "pending", distance);
  return state(levelReached(signal) ?? (isNear ? "near_entry" : "triggered"), distance);
}

const state = (
  displayStatus: SignalDisplayStatus,
  distanceFromEntryPct: number | null,
  isManualOverride = false,
): SignalDisplayState => {
  const { priority, label, variant } = looks[displayStatus];
  return { displayStatus, priority, distanceFromEntryPct, isManualOverride, label, variant };
};

function closedAs(result: string | null): SignalDisplayStatus {
  if (result === "win") return "tp_hit";
  if (result === "loss") return "sl_hit";
  return result === "break_even" ? "break_even" : "closed";
}

function distanceFromEntry({ currentPrice, entryPrice }: SignalDisplayInput): number | null {
  if (currentPrice === null || currentPrice === undefined || !entryPrice) return null;
  return 100 * Math.abs((currentPrice - entryPrice) / entryPrice);
}

/** The target is checked first, so a price beyond both levels counts as a win. */
function levelReached({ direction, currentPrice, takeProfit, stopLoss }: SignalDisplayInput) {
  if (currentPrice === null || currentPrice === undefined) return null;
  const side = direction === "buy" ? 1 : direction === "sell" ? -1 : 0;
  if (side === 0) return null;
  const [target] = takeProfit;
  if (target !== undefined && side * currentPrice >= side * target) return "tp_hit";
  return stopLoss && side * currentPrice <= side * stopLoss ? "sl_hit" : null;
}
