import { useDeferredValue } from "react";
import { copyText } from "~/core/copy-text";
import { say } from "~/core/say";
import { type SignalCardModel, signalCardModel } from "~/signals/card/card-model";
import { SignalGridCard } from "~/signals/card/signal-grid-card";
import { signalSummary } from "~/signals/card/signal-summary";
import type { PriceMap } from "../current-prices";
import { isWithheld } from "../signal";
import type { ExplorerSignal } from "./explorer-signals";

async function copy(signal: SignalCardModel): Promise<void> {
  if (await copyText(signalSummary(signal))) say("success", "Signal copied to clipboard");
  else say("error", "Failed to copy");
}

export function ExplorerCards({ rows, prices }: { rows: ExplorerSignal[]; prices: PriceMap }) {
  // The first screen comes at once, the other cards between the user's touches.
  const shown = useDeferredValue(rows, rows.slice(0, 8));
  return (
    <ul className="grid grid-cols-1 gap-3 sm:grid-cols-2">
      {shown.map((row) => (
        // Cards that are off the screen cost nothing to draw. The containment is named for the tooltips, which place
        // themselves by it.
        <li key={row.id} className="contain-content [contain-intrinsic-size:auto_14rem] [content-visibility:auto]">
          <SignalGridCard
            signal={{
              ...signalCardModel(row),
              isPremium: isWithheld(row),
              currentPrice: prices[row.asset]?.current_price,
            }}
            isProviderSubscribed={!isWithheld(row)}
            onCopy={copy}
          />
        </li>
      ))}
    </ul>
  );
}
