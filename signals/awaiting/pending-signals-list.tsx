import { useQuery } from "@tanstack/react-query";
import { Clock } from "lucide-react";
import { type ReactNode, useDeferredValue, useId } from "react";
import { cn } from "~/ui/cn";
import { sidewaysRow } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { type PriceMap, useCurrentPrices } from "../current-prices";
import { PendingSignalCard } from "./pending-signal-card";
import { type PendingRow, pendingSignalItem, pendingSignals } from "./pending-signals";

type PendingSignalsListProps = {
  /** Only this provider's signals. */
  providerId?: string;
  limit?: number;
  title?: string;
  /** Prices that the page has read for more than this list. Without them the list reads its own. */
  prices?: PriceMap;
  /** Which of them to show; by default all. */
  only?: (signal: PendingRow) => boolean;
  /** Shows a note when no signals are waiting. Otherwise nothing is shown then. */
  showEmptyState?: boolean;
};

/**
 * One row that scrolls sideways, since pages have something more important below. Cards become wider only for long
 * prices, so that each keeps its prices on one line and all are equally high.
 */
const layout = cn(sidewaysRow, "*:max-w-full *:min-w-68");

/** The newest signals that wait for their entry, with the way the market still has to go. */
export function PendingSignalsList({
  providerId,
  limit = 12,
  title = "Awaiting entry",
  prices: given,
  only,
  showEmptyState = false,
}: PendingSignalsListProps) {
  const select = only && ((rows: PendingRow[]) => rows.filter(only));
  const signals = useQuery({ ...pendingSignals(providerId, limit), select });
  const symbols = given ? [] : (signals.data ?? []).map((row) => row.asset);
  const read = useCurrentPrices(symbols, { fillsIn: true });
  const prices = given ?? read.data ?? {};

  return (
    <QueryView
      query={signals}
      loading={
        <Section title={title} isBusy>
          <div className={layout}>
            {["first", "second", "third"].map((name) => (
              <Skeleton key={name} className="h-52.5 rounded-lg" />
            ))}
          </div>
        </Section>
      }
      empty={
        showEmptyState ? (
          <Section title={title}>
            <p className="rounded-lg border border-dashed px-6 py-8 text-center text-xs text-balance text-muted-foreground">
              No pending setups right now. Limit / stop orders from providers you follow will appear here the moment
              they're posted.
            </p>
          </Section>
        ) : null
      }
      // After a failed read the list shows nothing, since "no setups" may be wrong. It is read again in a minute.
      failed={null}
    >
      {(rows) => (
        <Section title={title} count={rows.length}>
          <Cards rows={rows} prices={prices} />
        </Section>
      )}
    </QueryView>
  );
}

type CardsProps = { rows: PendingRow[]; prices: PriceMap };

/** Draws the first cards at once and the others right after them, in room that is kept for them. */
function Cards({ rows, prices }: CardsProps) {
  const drawn = useDeferredValue(rows.length, 3);
  return (
    <ul className={layout}>
      {rows.map((row, position) => (
        <li key={row.id} className="min-h-52.5">
          {position < drawn && <PendingSignalCard signal={pendingSignalItem(row, prices)} />}
        </li>
      ))}
    </ul>
  );
}

type SectionProps = { title: string; count?: number; isBusy?: boolean; children: ReactNode };

function Section({ title, count, isBusy, children }: SectionProps) {
  const heading = useId();
  return (
    <section aria-labelledby={heading} aria-busy={isBusy} className="space-y-3">
      <div className="flex min-h-5 flex-wrap items-center gap-x-2 gap-y-0.5">
        <Clock className="size-4 text-primary" aria-hidden />
        <h2 id={heading} className="text-sm font-semibold text-foreground">
          {title}
        </h2>
        {count !== undefined && (
          <>
            <span className="rounded-full brand-tint px-1.5 py-0.5 text-10 font-semibold">{count}</span>
            <p className="text-xs text-muted-foreground max-sm:w-full sm:ml-auto">
              Setups queued to trigger when price reaches their levels.
            </p>
          </>
        )}
      </div>
      {children}
    </section>
  );
}
