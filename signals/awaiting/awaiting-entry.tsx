import { useQuery } from "@tanstack/react-query";
import { ErrorPanel } from "~/ui/error-panel";
import { pendingSignals } from "./pending-signals";
import { PendingSignalsList } from "./pending-signals-list";

const limit = 12;

/** The awaiting signals where nothing else stands beside them: a failed read must not leave the page blank. */
export function AwaitingEntry() {
  const signals = useQuery(pendingSignals(undefined, limit));
  if (signals.isError && !signals.data) {
    return <ErrorPanel error={signals.error} onRetry={() => void signals.refetch()} />;
  }
  return <PendingSignalsList limit={limit} title="Awaiting entry" showEmptyState />;
}
