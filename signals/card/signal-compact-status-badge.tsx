/*
 * Picks one badge by testing from the closed states to the live ones, where the first match wins.
 */
import { StateBadge } from "~/ui/state-badge";
import type { SignalCardFacts } from "./card-facts";
import type { SignalCardModel } from "./card-model";

type SignalCompactStatusBadgeProps = {
  signal: SignalCardModel;
  facts: Pick<SignalCardFacts, "isTriggered" | "isAwaiting">;
};

/** The narrow card's status. It says how a signal closed, and shows nothing for one that isn't live. */
export function SignalCompactStatusBadge({ signal, facts }: SignalCompactStatusBadgeProps) {
  const { status, result } = signal;
  // Lower case lets "TP_hit" match "tp". Without a reason the badge falls back to "Won" or "Loss".
  const reason = signal.exitReason?.toLowerCase() ?? "";
  if (status === "closed" && result === "win") {
    return <StateBadge state="won">{reason.includes("tp") ? "TP Hit" : "Won"}</StateBadge>;
  }
  if (status === "closed" && result === "loss") {
    return <StateBadge state="lost">{reason.includes("sl") ? "SL Hit" : "Loss"}</StateBadge>;
  }
  // Has to follow the two checks above, as it takes any other result, such as a break-even.
  if (status === "closed") return <StateBadge state="even">Closed</StateBadge>;
  if (facts.isTriggered) return <StateBadge state="running">Active</StateBadge>;
  // When nothing is awaited this returns false, which React draws as nothing.
  return facts.isAwaiting && <StateBadge state="waiting">Pending</StateBadge>;
}
