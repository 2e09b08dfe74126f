/*
 * Derives a display status from the stored state and the price, then maps it to a badge's look,
 * while the words come from the derivation.
 */
import { type SignalState, StateBadge } from "~/ui/state-badge";
import { deriveSignalDisplayStatus, type SignalDisplayStatus } from "../display-status";
import type { SignalCardModel } from "./card-model";

/**
 * The Record type makes the compiler demand a look for every display status.
 */
const states: Record<SignalDisplayStatus, SignalState> = {
  tp_hit: "won",
  sl_hit: "lost",
  break_even: "even",
  triggered: "running",
  near_entry: "running",
  pending: "waiting",
  expired: "withdrawn",
  closed: "even",
  cancelled: "withdrawn",
};

/** The wide card's status: what the signal's stored state means at the current price. */
export function SignalStatusBadge({ signal, targets }: { signal: SignalCardModel; targets: number[] }) {
  // Missing levels go in as 0 and a missing activation or result as null.
  const { displayStatus, label } = deriveSignalDisplayStatus({
    status: signal.status,
    direction: signal.direction,
    entryPrice: signal.entryPrice ?? 0,
    stopLoss: signal.stopLoss ?? 0,
    takeProfit: targets,
    currentPrice: signal.currentPrice,
    activatedAt: signal.activatedAt ?? null,
    result: signal.result ?? null,
  });
  // Near the entry but not activated still looks like waiting; the label is unchanged.
  const isWaiting = displayStatus === "near_entry" && !signal.activatedAt;
  return <StateBadge state={isWaiting ? "waiting" : states[displayStatus]}>{label}</StateBadge>;
}
