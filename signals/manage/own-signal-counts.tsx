import { FigureRow, FigureTile } from "~/ui/figure-tile";
import type { Signal } from "../signal";
import { countOwnSignals } from "./own-signal-list";

/** Over all signals, whatever the filters; without `signals` the figures are not known. */
export function OwnSignalCounts({ signals }: { signals: Signal[] | undefined }) {
  const counts = signals && countOwnSignals(signals);
  return (
    <FigureRow className="grid-cols-4">
      <FigureTile label="Total" value={counts?.total ?? null} />
      <FigureTile label="Active" value={counts?.active ?? null} className="text-buy" />
      <FigureTile label="Wins" value={counts?.wins ?? null} className="text-buy" />
      <FigureTile label="Losses" value={counts?.losses ?? null} className="text-sell" />
    </FigureRow>
  );
}
