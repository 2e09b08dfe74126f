import { FigureRow, FigureTile } from "~/ui/figure-tile";
import type { Signal } from "../signal";
import { countOwnSignals } from "./own-signal-list";

interface OwnSignalCountsProps {
  /** Undefined while they are on their way, null when they couldn't be read. */
  signals: Signal[] | null | undefined;
}

/** Over all signals, whatever the filters. */
export function OwnSignalCounts({ signals }: OwnSignalCountsProps) {
  const counts = signals && countOwnSignals(signals);
  const unknown = signals === null ? null : undefined;
  return (
    <FigureRow className="grid-cols-4">
      <FigureTile label="Total" value={counts?.total ?? unknown} />
      <FigureTile label="Active" value={counts?.active ?? unknown} className="text-buy" />
      <FigureTile label="Wins" value={counts?.wins ?? unknown} className="text-buy" />
      <FigureTile label="Losses" value={counts?.losses ?? unknown} className="text-sell" />
    </FigureRow>
  );
}
