import { useDeferredValue } from "react";
import { CardItem } from "~/signals/card/card-item";
import { copySignal } from "~/signals/card/copy-signal";
import { SignalRowCard } from "~/signals/card/signal-row-card";
import type { PriceMap } from "../current-prices";
import type { ExplorerSignal } from "./explorer-signals";

export function ExplorerCards({ rows, prices }: { rows: ExplorerSignal[]; prices: PriceMap }) {
  // The first screen is drawn at once, and the other cards in the background, so that the page stays quick to touch.
  const shown = useDeferredValue(rows, rows.slice(0, 8));
  return (
    <ul className="grid grid-cols-1 gap-3 sm:grid-cols-2">
      {shown.map((row) => (
        <CardItem key={row.id}>
          <SignalRowCard row={row} prices={prices} onCopy={copySignal} />
        </CardItem>
      ))}
    </ul>
  );
}
