import { useQuery } from "@tanstack/react-query";
import { Clock } from "lucide-react";
import { useId } from "react";
import { Skeleton } from "~/ui/skeleton";
import { useCurrentPrices } from "../current-prices";
import { PendingSignalCard } from "./pending-signal-card";
import { pendingSignalItem, pendingSignals } from "./pending-signals";

type PendingSignalsListProps = {
  /** Only this provider's signals. */
  providerId?: string;
  limit?: number;
  title?: string;
  /** Says so when nothing is waiting; otherwise there is then nothing at all. */
  showEmptyState?: boolean;
};

const grid = "grid grid-cols-1 gap-3 sm:grid-cols-2 lg:grid-cols-3";

/** The newest signals that wait for their entry, with the way the market still has to go. */
export function PendingSignalsList({
  providerId,
  limit = 12,
  title = "Awaiting entry",
  showEmptyState = false,
}: PendingSignalsListProps) {
  const heading = useId();
  const { data: rows, isLoading, isError } = useQuery(pendingSignals(providerId, limit));
  const prices = useCurrentPrices(rows?.map((row) => row.asset) ?? []).data ?? {};

  // What couldn't be read is not "no setups": the list then keeps silent, and asks again in a minute.
  if (!isLoading && !rows?.length && (isError || !showEmptyState)) return null;
  return (
    <section aria-labelledby={heading} aria-busy={isLoading} className="space-y-3">
      <div className="flex min-h-5 flex-wrap items-center gap-x-2 gap-y-0.5">
        <Clock className="size-4 text-primary" aria-hidden />
        <h2 id={heading} className="text-sm font-semibold text-foreground">
          {title}
        </h2>
        {rows && rows.length > 0 && (
          <>
            <span className="rounded-full bg-primary/10 px-1.5 py-0.5 text-10 font-semibold text-primary">
              {rows.length}
            </span>
            <p className="text-11 text-muted-foreground max-sm:w-full sm:ml-auto">
              Setups queued to trigger when price reaches their levels.
            </p>
          </>
        )}
      </div>
      {isLoading ? (
        <div className={grid}>
          {["first", "second", "third"].map((name) => (
            <Skeleton key={name} className="h-57 rounded-lg" />
          ))}
        </div>
      ) : rows?.length ? (
        <ul className={grid}>
          {rows.map((row) => (
            <li key={row.id}>
              <PendingSignalCard signal={pendingSignalItem(row, prices)} />
            </li>
          ))}
        </ul>
      ) : (
        <p className="rounded-lg border border-dashed px-6 py-8 text-center text-xs text-balance text-muted-foreground">
          No pending setups right now. Limit / stop orders from providers you follow will appear here the moment they're
          posted.
        </p>
      )}
    </section>
  );
}
