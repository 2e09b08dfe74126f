/*
 * Renders the heading of a signal's page: a back button, the asset, its direction, badges for its
 * state, and the actions at the far end. The badges depend on the status alone, and both halves
 * wrap on narrow screens.
 */
import { ArrowLeft } from "lucide-react";
import { useWayBack } from "~/core/locale/use-way-back";
import { Button } from "~/ui/button";
import { StateBadge } from "~/ui/state-badge";
import { DirectionBadge } from "../direction-badge";
import { orderTypeLabel } from "../order-type-label";
import { ResultBadge } from "../result-badge";
import { SignalActions } from "./signal-actions";
import type { SignalDetails } from "./signal-details";

export function SignalTitleRow({ signal }: { signal: SignalDetails }) {
  const back = useWayBack("/signals-explorer");
  // At most one of the three states below applies. The result is shown only once the signal is
  // closed, and the order type only while it is pending, when it still matters how the entry will
  // be filled. A status such as "cancelled" gets no badge here.
  const { status, order_type } = signal;
  return (
    <div className="flex flex-wrap items-center justify-between gap-x-4 gap-y-2.5">
      <div className="flex min-w-0 flex-wrap items-center gap-2">
        {/* Hidden on narrow screens, where the frame's header has the same button. */}
        <Button variant="ghost" size="icon" aria-label="Go back" onClick={back} className="max-md:hidden">
          <ArrowLeft aria-hidden />
        </Button>
        <h1 className="font-mono text-xl font-bold text-foreground">{signal.asset}</h1>
        <DirectionBadge direction={signal.direction} hasIcon />
        {status === "closed" && <ResultBadge result={signal.result} />}
        {status === "active" && <StateBadge state="running">LIVE</StateBadge>}
        {status === "pending" && (
          <>
            <StateBadge state="waiting">Pending</StateBadge>
            <span className="text-xs text-muted-foreground">{orderTypeLabel(order_type)}</span>
          </>
        )}
      </div>
      <SignalActions signal={signal} />
    </div>
  );
}
