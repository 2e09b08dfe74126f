import { useDeferredValue } from "react";
import { copySignal } from "~/signals/card/copy-signal";
import { SignalRowCard } from "~/signals/card/signal-row-card";
import type { PriceMap } from "../current-prices";
import type { ExplorerSignal } from "./explorer-signals";

export function ExplorerCards({ rows, prices }: { rows: ExplorerSignal[]; prices: PriceMap }) {
  // The first screen comes at once, the other cards between the user's touches.
  const shown = useDeferredValue(rows, rows.slice(0, 8));
  return (
    <ul className="grid grid-cols-1 gap-3 sm:grid-cols-2">
      {shown.map((row) => (
        // Cards that are off the screen cost nothing to draw. The containment is named for the tooltips, which place
        // themselves by it.
        <li key={row.id} className="contain-content [contain-intrinsic-size:auto_14rem] [content-visibility:auto]">
          <SignalRowCard row={row} prices={prices} onCopy={copySignal} />
        </li>
      ))}
    </ul>
  );
}
