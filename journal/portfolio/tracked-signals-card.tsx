import { StoredStatusBadge } from "~/signals/explorer/stored-status-badge";
import { timeAgo } from "~/ui/format/dates";
import { ListCard } from "~/ui/list-card";
import { hasOwnEntry } from "../own-trade";
import { PositionRow } from "./position-row";
import { trackedSignals } from "./positions";
import { useOfCopies } from "./use-of-copies";

export const TrackedSignalsCard = ({ userId }: { userId: string }) => (
  <ListCard
    title="Tracked Signals"
    isCounted
    query={useOfCopies(userId, trackedSignals(userId))}
    height="max-h-[280px]"
    empty={{ title: "No tracked signals", text: "Signals that you track stand here while they wait or run" }}
  >
    {(signal) => (
      <PositionRow
        signal={signal}
        provider={signal.providers.name}
        time={timeAgo(signal.created_at)}
        hasOwnEntry={hasOwnEntry(signal)}
        status={<StoredStatusBadge status={signal.status} className="uppercase" />}
      />
    )}
  </ListCard>
);
