/*
 * Lists the tracked signals that wait for their entry or run, each with its stored status. The
 * read goes through useOfCopies, so for a user without copies the list is empty and no signals are
 * requested.
 */
import { StoredStatusBadge } from "~/signals/explorer/stored-status-badge";
import { ListCard } from "~/ui/list-card";
import { trackedSignals } from "./positions";
import { TrackedPosition } from "./tracked-position";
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
      <TrackedPosition signal={signal} status={<StoredStatusBadge status={signal.status} className="uppercase" />} />
    )}
  </ListCard>
);
