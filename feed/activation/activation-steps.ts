/*
 * Derives the first steps from a user's signals, without reading or storing anything. Each
 * milestone pairs its texts with a test on one signal, and `activationSteps` counts it as
 * completed as soon as one signal passes. Different signals may complete different steps, and an
 * empty list completes none.
 */
import type { Address } from "~/core/locale/addresses";
import type { Signal } from "~/signals/signal";

export type ActivationStepId = "create_signal" | "set_stop_loss" | "set_take_profit" | "track_outcome";

export interface ActivationStep {
  id: ActivationStepId;
  label: string;
  description: string;
  completed: boolean;
  /** The caption of the button that opens `href`. */
  cta: string;
  href: Address;
}

type OwnSignal = Pick<Signal, "stop_loss" | "take_profit_1"> & { status: string };

/**
 * Leaves out the two fields that `activationSteps` fills in itself.
 */
interface Milestone extends Omit<ActivationStep, "completed" | "href"> {
  isReachedBy: (signal: OwnSignal) => boolean;
}

/**
 * The order here is the order in which the steps are shown.
 */
const milestones: Milestone[] = [
  {
    id: "create_signal",
    label: "Create your first signal",
    description: "Open a structured trade with a clear direction and entry price.",
    cta: "Create Signal",
    isReachedBy: () => true,
  },
  {
    id: "set_stop_loss",
    label: "Set a stop loss",
    description: "Define your risk before entering. Never trade without a stop loss.",
    cta: "Create Signal",
    // Compares with null and not for truthiness, so a stored 0 counts as set.
    isReachedBy: (signal) => signal.stop_loss !== null,
  },
  {
    id: "set_take_profit",
    label: "Set a take profit",
    description: "Know your exit before you enter. Structure beats randomness.",
    cta: "Create Signal",
    isReachedBy: (signal) => signal.take_profit_1 !== null,
  },
  {
    id: "track_outcome",
    label: "Track a trade outcome",
    description: "Close a signal and review the result. Accountability creates edge.",
    cta: "View Signals",
    // A cancelled signal has no outcome to track and doesn't count.
    isReachedBy: (signal) => ["closed", "won", "lost"].includes(signal.status),
  },
];

/** The first steps of a trader, and which of them one's own signals have already taken. */
export const activationSteps = (signals: readonly OwnSignal[]): ActivationStep[] =>
  milestones.map(({ isReachedBy, ...step }) => ({ ...step, completed: signals.some(isReachedBy), href: "/signals" }));
