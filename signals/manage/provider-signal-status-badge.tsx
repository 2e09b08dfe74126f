import { type SignalState, StateBadge } from "~/ui/state-badge";
import type { Signal } from "../signal";

type State = Pick<Signal, "status" | "activated_at" | "manual_status" | "result">;

export function providerStatusLook({
  status,
  activated_at,
  manual_status,
  result,
}: State): [text: string, state: SignalState] {
  if (status === "pending" || (status === "active" && !activated_at)) return ["Pending", "waiting"];
  if (status === "active") return ["Active", "running"];
  if (status === "cancelled") return ["Cancelled", "withdrawn"];
  if (manual_status === "expired") return ["Expired", "withdrawn"];
  if (result === "win") return ["Won", "won"];
  if (result === "loss") return ["Loss", "lost"];
  return ["Breakeven", "even"];
}

export function ProviderSignalStatusBadge({ signal }: { signal: State }) {
  const [text, state] = providerStatusLook(signal);
  return <StateBadge state={state}>{text}</StateBadge>;
}
