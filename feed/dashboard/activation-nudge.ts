/*
 * Turns the activation checklist into a reminder. It picks the first step that isn't completed and
 * hands its text and link to writeDailyNotice, which writes nothing if the user already had an
 * activation notice today.
 */
import type { User } from "@supabase/supabase-js";
import type { ActivationStep, ActivationStepId } from "~/feed/activation/activation-steps";
import { writeDailyNotice } from "./daily-notice";

/**
 * The Record type requires a text for each step id, so a new step doesn't compile until it has one
 * here.
 */
const texts: Record<ActivationStepId, { title: string; message: string }> = {
  create_signal: {
    title: "Create your first signal",
    message: "Open a structured trade to start building your edge. It only takes a minute.",
  },
  set_stop_loss: {
    title: "Define your risk",
    message: "Set a stop loss on your signal. Never trade without knowing your downside.",
  },
  set_take_profit: {
    title: "Set your exit target",
    message: "Add a take profit to your signal. Know where you're going before you enter.",
  },
  track_outcome: {
    title: "Track a trade outcome",
    message: "Close a signal and review the result. Accountability creates edge.",
  },
};

export interface Checklist {
  steps: readonly Pick<ActivationStep, "id" | "completed" | "href">[];
  isActivated: boolean;
  loading: boolean;
  /** Set when the check has failed. Steps that look open may then have been taken. */
  error?: unknown;
}

/** Reminds the user of the first step that they haven't taken yet. */
export async function checkActivationNudge(user: Pick<User, "id"> | null, checklist: Checklist): Promise<void> {
  const { steps, isActivated, loading, error } = checklist;
  // The order of steps decides: if create_signal is completed and set_stop_loss comes next and is
  // open, the notice is "Define your risk". With all steps completed this is undefined, and
  // nothing is written.
  const open = steps.find(({ completed }) => !completed);
  if (!user || !open || isActivated || loading || error) return;
  await writeDailyNotice(user.id, "activation", async () => ({ ...texts[open.id], link: open.href }));
}
