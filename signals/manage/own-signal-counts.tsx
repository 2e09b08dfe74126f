/*
 * Shows four counts of a provider's signals as tiles.
 */
import { useQuery } from "@tanstack/react-query";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { ownSignalCounts } from "./own-signals";

/** Over all signals, whatever the filters. */
export function OwnSignalCounts({ providerId }: { providerId: string }) {
  const { data: counts, isError } = useQuery(ownSignalCounts(providerId));
  // Null after a failure and undefined while loading, so that a tile can tell them apart. A count
  // of 0 isn't replaced by either, and counts already read stay if a later read fails.
  const unknown = isError ? null : undefined;
  return (
    <FigureRow className="grid-cols-4">
      <FigureTile label="Total" value={counts?.total ?? unknown} />
      <FigureTile label="Active" value={counts?.active ?? unknown} className="text-buy" />
      <FigureTile label="Wins" value={counts?.wins ?? unknown} className="text-buy" />
      <FigureTile label="Losses" value={counts?.losses ?? unknown} className="text-sell" />
    </FigureRow>
  );
}
