/*
 * Shows a provider's latest closed signals in a table, in the order in which the query gives them:
 * last closed first. QueryView handles the waiting and the failure, and the table itself says so
 * when there are no rows.
 */
import { useQuery } from "@tanstack/react-query";
import { ResultBadge } from "~/signals/result-badge";
import { Card } from "~/ui/card";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { ClosedSignalsTable } from "../closed-signals-table";
import { lastClosedSignals } from "./home-reads";
import { SectionHeading } from "./section-heading";

/**
 * The query reads up to 20 rows, and this cuts them for display: of 14 rows the first 10 are
 * shown, of 6 all 6.
 */
const shown = 10;

/**
 * A row without a closing time is given its creation time, so the table has a date for each row,
 * and a missing result is shown as "pending".
 */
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
            <ClosedSignalsTable
              name="Recent closed signals"
              titles={{ direction: "Direction", outcome: "Result" }}
              signals={rows.slice(0, shown).map((row) => ({ ...row, closed_at: row.closed_at ?? row.created_at }))}
              outcome={({ result }) => <ResultBadge result={result ?? "pending"} />}
              empty="No closed signals yet. Start publishing signals to build your track record!"
            />
          </Card>
        )}
      </QueryView>
    </section>
  );
}
