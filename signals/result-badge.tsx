/*
 * Turns a signal's result into a labelled state badge, with any children after the label.
 */
import type { ReactNode } from "react";
import { type SignalState, StateBadge } from "~/ui/state-badge";

/**
 * A result that isn't listed here, or null, gets the state "even"; null is also labelled CLOSED.
 */
const states: Record<string, SignalState> = { win: "won", loss: "lost", pending: "waiting" };

/** How a finished signal ended. */
export const ResultBadge = ({ result, children }: { result: string | null; children?: ReactNode }) => (
  <StateBadge state={states[result ?? ""] ?? "even"}>
    {result?.toUpperCase() ?? "CLOSED"}
    {children}
  </StateBadge>
);
