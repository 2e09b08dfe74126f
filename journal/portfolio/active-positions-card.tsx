import { ListCard } from "~/ui/list-card";
import { activePositions } from "./positions";
import { TrackedPosition } from "./tracked-position";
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
    {(signal) => <TrackedPosition signal={signal} />}
  </ListCard>
);
