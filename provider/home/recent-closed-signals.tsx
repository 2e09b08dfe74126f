import { useQuery } from "@tanstack/react-query";
import { format } from "date-fns/format";
import { DirectionBadge } from "~/signals/direction-badge";
import { shortPrice } from "~/signals/price-format";
import { ResultBadge } from "~/signals/result-badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from "~/ui/table";
import { type LastClosedSignal, lastClosedSignals } from "./home-reads";
import { SectionHeading } from "./section-heading";

const shown = 10;

export function RecentClosedSignals({ providerId }: { providerId: string }) {
  const signals = useQuery(lastClosedSignals(providerId));
  return (
    <section aria-labelledby="recent-signals" className="flex flex-col gap-3">
      <SectionHeading id="recent-signals" title="Recent Signals" link={["View All", "/provider/signals"]} />
      <QueryView
        query={signals}
        loading={<Skeleton className="h-80 rounded-lg" />}
        failed={{ title: "Couldn't load your closed signals" }}
      >
        {(rows) => (
          <Card className="overflow-hidden">
            <Table aria-label="Recent closed signals">
              <TableHeader className="max-sm:sr-only">
                <TableRow>
                  <TableHead>Date</TableHead>
                  <TableHead>Asset</TableHead>
                  <TableHead>Direction</TableHead>
                  <TableHead className="text-right">Entry</TableHead>
                  <TableHead>Result</TableHead>
                  <TableHead className="text-right">P/L</TableHead>
                </TableRow>
              </TableHeader>
              <TableBody>
                {rows.slice(0, shown).map((signal) => (
                  <ClosedSignalRow key={signal.id} signal={signal} />
                ))}
                {rows.length === 0 && (
                  <TableRow>
                    <TableCell colSpan={6} className="py-10 text-center text-balance text-muted-foreground">
                      No closed signals yet. Start publishing signals to build your track record!
                    </TableCell>
                  </TableRow>
                )}
              </TableBody>
            </Table>
          </Card>
        )}
      </QueryView>
    </section>
  );
}

const inks: Record<string, string> = { win: "text-buy", loss: "text-sell" };

/** On phones a row folds into two lines: what it was and what it brought, and below it when and at which price. */
function ClosedSignalRow({ signal }: { signal: LastClosedSignal }) {
  const { asset, direction, entry_price: entry, result, pnl_percentage: profit } = signal;
  return (
    <TableRow className="max-sm:grid max-sm:grid-cols-[auto_1fr_auto_auto] max-sm:items-center max-sm:gap-x-2 max-sm:gap-y-1 max-sm:px-3 max-sm:py-2.5 max-sm:*:p-0">
      <TableCell className="figure text-muted-foreground max-sm:order-5 max-sm:col-span-2 max-sm:text-11">
        {format(signal.closed_at ?? signal.created_at, "yyyy-MM-dd")}
      </TableCell>
      <TableCell className="font-semibold text-foreground max-sm:order-2">{asset}</TableCell>
      <TableCell className="max-sm:order-1">
        <DirectionBadge direction={direction} />
      </TableCell>
      <TableCell className="figure text-right max-sm:order-6 max-sm:col-span-2 max-sm:text-11 max-sm:text-muted-foreground">
        {entry === null ? "--" : shortPrice(entry)}
      </TableCell>
      <TableCell className="max-sm:order-3">
        <ResultBadge result={result ?? "pending"} />
      </TableCell>
      <TableCell
        className={cn(
          "figure text-right font-semibold max-sm:order-4 max-sm:min-w-16",
          inks[result ?? ""] ?? "text-muted-foreground",
        )}
      >
        {profit === null ? "--" : `${profit > 0 ? "+" : ""}${profit.toFixed(2)}%`}
      </TableCell>
    </TableRow>
  );
}
