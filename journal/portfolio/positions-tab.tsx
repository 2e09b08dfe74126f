import { useQuery } from "@tanstack/react-query";
import { copySignal } from "~/signals/card/copy-signal";
import { SignalRowCard } from "~/signals/card/signal-row-card";
import { ActivePositionsCard } from "./active-positions-card";
import type { FollowedProviderSummary } from "./build-portfolio";
import { ClosedTradesCard } from "./closed-trades-card";
import { activePositions, closedCopies, savedSignals } from "./positions";
import { SavedSignalsCard } from "./saved-signals-card";
import { useOfCopies } from "./use-of-copies";

const noPrices = {};

type PositionsTabProps = { providers: FollowedProviderSummary[]; userId: string };

/** The user's own signals, then everything new of the followed providers. */
export function PositionsTab({ providers, userId }: PositionsTabProps) {
  const signals = providers.flatMap((provider) =>
    // A win rate of 0 isn't shown, since it can also mean that there is none yet.
    provider.recentSignals.map((signal) => ({
      ...signal,
      providers: { ...provider, win_rate: provider.win_rate || null },
    })),
  );
  return (
    <div className="flex flex-col gap-3">
      <OwnSignals userId={userId} />
      {signals.length === 0 ? (
        <p className="py-8 text-center text-xs text-muted-foreground">No signals from your providers yet</p>
      ) : (
        <ul
          aria-label="Recent signals of your providers"
          className="grid grid-cols-1 gap-3 sm:grid-cols-2 xl:grid-cols-3"
        >
          {signals.map((signal) => (
            <li key={signal.id}>
              <SignalRowCard row={signal} prices={noPrices} onCopy={copySignal} />
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}

/** What the user has saved and tracked, whoever published it. */
const OwnSignals = ({ userId }: { userId: string }) => (
  <>
    <SavedSignalsCard userId={userId} />
    <div className="grid grid-cols-1 gap-3 lg:grid-cols-2">
      <ActivePositionsCard userId={userId} />
      <ClosedTradesCard userId={userId} />
    </div>
  </>
);

/** The same for somebody who follows nobody, and hidden while there is nothing to show. */
export function OwnSignalsIfAny({ userId }: { userId: string }) {
  const saved = useQuery(savedSignals(userId));
  const active = useOfCopies(userId, activePositions(userId));
  const closed = useOfCopies(userId, closedCopies(userId));
  return (
    <div hidden={![saved, active, closed].some(({ data }) => data?.length)} className="flex flex-col gap-3">
      <OwnSignals userId={userId} />
    </div>
  );
}
