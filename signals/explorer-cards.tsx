import { toast } from "sonner";
import type { SignalCardModel } from "./card-model";
import { signalCardModel } from "./card-model";
import { type ExplorerSignal, isWithheld } from "./explorer-signals";
import { SignalGridCard } from "./signal-grid-card";
import { signalSummary } from "./signal-summary";

const copy = (signal: SignalCardModel) =>
  navigator.clipboard.writeText(signalSummary(signal)).then(
    () => toast.success("Signal copied to clipboard"),
    () => toast.error("Failed to copy"),
  );

export function ExplorerCards({ rows }: { rows: ExplorerSignal[] }) {
  return (
    <ul className="grid gap-3 sm:grid-cols-2">
      {rows.map((row) => (
        // Cards that are off the screen cost nothing to draw. The containment is named for the tooltips, which place
        // themselves by it.
        <li key={row.id} className="contain-content [contain-intrinsic-size:auto_14rem] [content-visibility:auto]">
          <SignalGridCard
            signal={{ ...signalCardModel(row), isPremium: isWithheld(row) }}
            isProviderSubscribed={!isWithheld(row)}
            onCopy={copy}
          />
        </li>
      ))}
    </ul>
  );
}
