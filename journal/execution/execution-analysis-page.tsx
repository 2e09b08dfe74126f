/*
 * Shows how trades divide among the ways of execution, what deviations brought, and the
 * conclusions from both. One list of trades feeds the two statistics, and the insights are built
 * from those rows and not from the trades, so all the cards speak of the same set. The insights
 * card is left out when nothing can be concluded.
 */
import { ClipboardCheck } from "lucide-react";
import { useMemo } from "react";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { AnalyticsCard } from "../analytics-card";
import { AnalyticsPage, useAnalysedTrades } from "../analytics-page";
import { followedSignal } from "../trade-journal";
import { DeviationList } from "./deviation-list";
import { buildExecutionInsights, type ExecutionInsight, statsByDeviation, statsByExecution } from "./execution";
import { ExecutionBreakdown } from "./execution-breakdown";

/**
 * Typed by the insight's own `type`, so a new type doesn't compile until it has a badge here.
 */
const looks: Record<ExecutionInsight["type"], BadgeVariant> = { positive: "buy", negative: "sell", neutral: "default" };

/** How closely somebody follows signals, and what it costs them not to. */
export function ExecutionAnalysisPage() {
  const read = useAnalysedTrades(followedSignal);
  const { trades } = read;
  // Both statistics go through the whole list several times, hence they are kept until `trades` is
  // another array.
  const execution = useMemo(() => statsByExecution(trades), [trades]);
  const deviations = useMemo(() => statsByDeviation(trades), [trades]);
  // Needs no memo: it looks through nine rows at most, four statuses and up to five deviations.
  const insights = buildExecutionInsights(execution, deviations);
  return (
    <AnalyticsPage
      title="Execution Analysis"
      icon={ClipboardCheck}
      subject="execution analysis"
      read={read}
      links={[
        ["/journal/analytics/performance", "Performance", "R-multiples & sessions"],
        ["/journal/analytics/provider-fit", "Provider Fit", "Find your best matches"],
      ]}
    >
      <ExecutionBreakdown rows={execution} />
      <DeviationList rows={deviations} />
      {insights.length > 0 && (
        <AnalyticsCard title="Execution Insights" isPro>
          <ul className="flex flex-wrap gap-2">
            {insights.map(({ type, message }) => (
              <li key={message} className="flex">
                <Badge variant={looks[type]} className="px-2 py-1 font-sans text-xs whitespace-normal">
                  {message}
                </Badge>
              </li>
            ))}
          </ul>
        </AnalyticsCard>
      )}
    </AnalyticsPage>
  );
}
