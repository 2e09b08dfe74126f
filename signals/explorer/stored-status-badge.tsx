import { type SignalState, StateBadge } from "~/ui/state-badge";

const looks: Record<string, [text: string, state: SignalState]> = {
  active: ["Active", "running"],
  closed: ["Closed", "even"],
  cancelled: ["Cancelled", "withdrawn"],
};

/** The status as it is stored; the cards say what it comes to at the current price. */
export function StoredStatusBadge({ status, className }: { status: string; className?: string }) {
  const [text, state] = looks[status] ?? ["Pending", "waiting"];
  return (
    <StateBadge state={state} className={className}>
      {text}
    </StateBadge>
  );
}
