/*
 * Lists the signals a user is tracking that are still active, each with its current price. The
 * positions come first, and their assets then decide which prices are asked for.
 */
import { useCurrentPrices } from "~/signals/current-prices";
import { ListCard } from "~/ui/list-card";
import { activePositions } from "./positions";
import { TrackedPosition } from "./tracked-position";
import { useOfCopies } from "./use-of-copies";

export function ActivePositionsCard({ userId }: { userId: string }) {
  const query = useOfCopies(userId, activePositions(userId));
  // Until the positions have arrived the asset list is empty. An asset without a price reaches its
  // row as null, not as 0.
  const { data: prices } = useCurrentPrices(query.data?.map(({ asset }) => asset) ?? [], { fillsIn: true });
  return (
    <ListCard
      title="Active Positions"
      isCounted
      query={query}
      // On a wide screen this card becomes as high as that of the closed trades beside it.
      height="max-h-[240px] lg:h-0 lg:max-h-none lg:min-h-[240px] lg:grow"
      empty={{ title: "No active positions", text: "Track signals to see them here" }}
    >
      {(signal) => <TrackedPosition signal={signal} price={prices?.[signal.asset]?.current_price ?? null} />}
    </ListCard>
  );
}
