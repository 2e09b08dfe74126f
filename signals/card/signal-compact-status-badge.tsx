import { Check, Clock, X } from "lucide-react";
import { Badge } from "~/ui/badge";
import { PulsingDot } from "~/ui/pulsing-dot";
import type { SignalCardFacts } from "./card-facts";
import type { SignalCardModel } from "./card-model";

type SignalCompactStatusBadgeProps = {
  signal: SignalCardModel;
  facts: Pick<SignalCardFacts, "isTriggered" | "isAwaiting">;
};

/** The narrow card's status: it tells how a signal closed, and keeps silent about everything that isn't live. */
export function SignalCompactStatusBadge({ signal, facts }: SignalCompactStatusBadgeProps) {
  const { status, result } = signal;
  const reason = signal.exitReason?.toLowerCase() ?? "";
  if (status === "closed" && result === "win") {
    return (
      <Badge variant="success">
        <Check className="size-2.5" aria-hidden />
        {reason.includes("tp") ? "TP Hit" : "Won"}
      </Badge>
    );
  }
  if (status === "closed" && result === "loss") {
    return (
      <Badge variant="destructive">
        <X className="size-2.5" aria-hidden />
        {reason.includes("sl") ? "SL Hit" : "Loss"}
      </Badge>
    );
  }
  if (status === "closed") return <Badge variant="outline">Closed</Badge>;
  if (facts.isTriggered) {
    return (
      <Badge variant="success">
        <PulsingDot className="bg-buy" />
        Active
      </Badge>
    );
  }
  if (!facts.isAwaiting) return null;
  return (
    <Badge variant="outline" className="border-primary/40 text-primary">
      <Clock className="size-2.5" aria-hidden />
      Pending
    </Badge>
  );
}
