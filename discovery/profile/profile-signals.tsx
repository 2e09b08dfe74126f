/*
 * Lists a provider's signals, with chips to narrow them by asset class and a button for more. The
 * query depends on `limit` alone: raising it reads a longer list from the top, while the shorter
 * one stays on screen as placeholder data. The chips only filter what is already loaded, so
 * choosing one sends no request.
 */
import { useQuery } from "@tanstack/react-query";
import { ChartLine } from "lucide-react";
import { useState } from "react";
import { PendingSignalsList } from "~/signals/awaiting/pending-signals-list";
import { Button } from "~/ui/button";
import { ChoiceChip } from "~/ui/choice-chip";
import { EmptyState } from "~/ui/empty-state";
import { Skeleton } from "~/ui/skeleton";
import { newestSignals, type ProfileSignal } from "./provider-reads";
import { ProviderSignalCard } from "./provider-signal-card";

/**
 * Both the length of the first read and what each press of the button adds: 10, 20, 30.
 */
const step = 10;

/** What a provider has published, the newest first. */
export function ProfileSignals({ providerId }: { providerId: string }) {
  const [limit, setLimit] = useState(step);
  const [asset, setAsset] = useState("all");
  const { data, isPlaceholderData, isPending, isError, refetch } = useQuery(newestSignals(providerId, limit));
  const loaded = data ?? [];
  // Placeholder data counts as reading too, so the skeletons appear below the old list and the
  // button can't be pressed twice for one step.
  const isReading = isPending || isPlaceholderData;
  // Covers the loaded signals only. A class can come out short here and grow once more are loaded.
  const shown = loaded.filter(({ asset_type }) => asset === "all" || asset_type === asset);
  // A full read suggests that there is more: 20 signals at a limit of 20 keep the button, 13
  // remove it. With exactly 20 stored, one more press reads up to 30, gets 20 and the button goes.
  return (
    <div className="flex flex-col gap-4">
      <PendingSignalsList providerId={providerId} limit={6} title="Awaiting entry from this provider" />
      {loaded.length > 0 && <AssetChips signals={loaded} chosen={asset} onChoose={setAsset} />}
      {shown.length > 0 && (
        <ul className="flex flex-col gap-3">
          {shown.map((signal) => (
            <li key={signal.id}>
              <ProviderSignalCard signal={signal} />
            </li>
          ))}
        </ul>
      )}
      {isReading && (
        <div role="status" aria-label="Loading signals" className="flex flex-col gap-3">
          {["first", "second", "third"].map((name) => (
            <Skeleton key={name} className="h-32 rounded-lg" />
          ))}
        </div>
      )}
      {shown.length === 0 && !isReading && (
        <EmptyState
          icon={ChartLine}
          title="No signals found"
          text={isError && "They couldn't be loaded just now."}
          action={
            isError && (
              <Button variant="outline" onClick={() => refetch()}>
                Try again
              </Button>
            )
          }
        />
      )}
      {(isPlaceholderData || loaded.length === limit) && (
        <Button variant="outline" size="lg" disabled={isReading} onClick={() => setLimit(limit + step)}>
          {isReading ? "Loading..." : "Load More Signals"}
        </Button>
      )}
    </div>
  );
}

interface AssetChipsProps {
  /**
   * The loaded signals before filtering, since filtered ones would leave no chips for the other
   * classes.
   */
  signals: ProfileSignal[];
  chosen: string;
  onChoose: (asset: string) => void;
}

function AssetChips({ signals, chosen, onChoose }: AssetChipsProps) {
  // "all" comes first, then each class once in the order of the list. Signals without a class add
  // nothing: forex, null, forex, crypto gives all, forex, crypto.
  const assets = new Set(["all", ...signals.flatMap(({ asset_type }) => asset_type ?? [])]);
  return (
    <fieldset className="flex flex-wrap gap-1.5">
      <legend className="sr-only">Asset class</legend>
      {[...assets].map((asset) => (
        <ChoiceChip key={asset} isChosen={asset === chosen} onClick={() => onChoose(asset)}>
          {asset.toUpperCase()}
        </ChoiceChip>
      ))}
    </fieldset>
  );
}
