import { timeAgo } from "~/ui/format/dates";
import { ListCard } from "~/ui/list-card";
import { hasOwnEntry } from "../own-trade";
import { PositionRow } from "./position-row";
import { activePositions } from "./positions";
import { useOfCopies } from "./use-of-copies";

export const ActivePositionsCard = ({ userId }: { userId: string }) => (
  <ListCard
    title="Active Positions"
    isCounted
    query={useOfCopies(userId, activePositions(userId))}
    // Beside the closed trades it grows to their height.
    height="max-h-[240px] lg:h-0 lg:max-h-none lg:min-h-[240px] lg:grow"
    empty={{ title: "No active positions", text: "Track signals to see them here" }}
  >
    {(signal) => (
      <PositionRow
        signal={signal}
        provider={signal.providers.name}
        time={timeAgo(signal.created_at)}
        hasOwnEntry={hasOwnEntry(signal)}
      />
    )}
  </ListCard>
);
