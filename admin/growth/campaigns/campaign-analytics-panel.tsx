/*
 * Puts figures, charts, live events and running A/B tests on one page. The chosen range goes to
 * Figures and DailyCharts only; the other charts, the events and the tests take no range. The
 * "Live" badge and the list of recent events both depend on the live hook having returned at least
 * one event. Each section reads its own data, so the panel itself passes down nothing but the
 * range.
 */
import { useQuery } from "@tanstack/react-query";
import {
  Activity,
  DollarSign,
  type LucideIcon,
  Megaphone,
  Percent,
  Ticket,
  TrendingDown,
  TrendingUp,
} from "lucide-react";
import { type ReactNode, useState } from "react";
import { figureOf } from "~/admin/figure-tiles";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import { FilterSelect } from "~/core/filter-select";
import { Badge } from "~/ui/badge";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { dateText } from "~/ui/format/dates";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { scrollStop } from "~/ui/scroll-stop";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { abTests } from "./ab-tests";
import { DailyCharts, TypeChart, VariantChart } from "./campaign-charts";
import { campaignEventStyle } from "./campaign-event-feed";
import { type CampaignRange, useCampaignMetrics } from "./campaign-events";
import { CampaignStatus } from "./campaign-status";
import { useCampaigns, useDiscountCodes } from "./campaigns";
import { useLiveCampaignEvents } from "./live-campaign-events";

/**
 * Each pair holds the value for the queries and the text for the filter. A misspelt value does not
 * compile, but a range of the type that is missing here goes unnoticed and just can't be chosen.
 */
const ranges: [CampaignRange, string][] = [
  ["7d", "Last 7 days"],
  ["30d", "Last 30 days"],
  ["90d", "Last 90 days"],
  ["1y", "Last year"],
];

/** Above this percentage, a rate of conversions is good. */
const goodRate = 3;

/** How campaigns do, and what people do with them right now. */
export function CampaignAnalyticsPanel() {
  // The choice lives in this component, so it is back at 30 days when the panel is mounted again.
  const [range, choose] = useState<CampaignRange>("30d");
  // The list below shows the first ten events in the order in which the hook returns them. An
  // amount is written only when it is above zero, so null and zero leave the row without one.
  const events = useLiveCampaignEvents();
  return (
    <>
      <div className="flex flex-wrap items-center gap-3">
        <h2 className="text-sm font-semibold text-foreground">Campaign Analytics</h2>
        {events.length > 0 && (
          <Badge variant="success" role="img" aria-label="Live event feed">
            <Activity aria-hidden className="size-3 animate-pulse" />
            Live
          </Badge>
        )}
        <div className="ml-auto">
          <FilterSelect name="Analytics time range" value={range} options={ranges} onChange={choose} />
        </div>
      </div>
      <Figures range={range} />
      <DailyCharts range={range} />
      <div className="grid gap-4 xl:grid-cols-[2fr_1fr]">
        <VariantChart />
        <TypeChart />
      </div>
      {events.length > 0 && (
        <TableCard title="Recent Events (Real-time)" icon={Activity}>
          <div ref={scrollStop} className="max-h-72 overflow-y-auto border-t -outline-offset-2">
            <ul aria-label="Recent events" className="divide-y">
              {events.slice(0, 10).map(({ id, event_type, revenue_amount, created_at }) => (
                <li key={id} className="flex items-center gap-2 px-3 py-2 text-xs">
                  <Badge variant={campaignEventStyle(event_type).badge}>{event_type}</Badge>
                  {(revenue_amount ?? 0) > 0 && (
                    <span className="figure font-semibold text-buy">+{shortDollars(revenue_amount ?? 0)}</span>
                  )}
                  <span className="figure ml-auto text-muted-foreground">
                    {dateText(created_at, "MMM d, HH:mm:ss")}
                  </span>
                </li>
              ))}
            </ul>
          </div>
        </TableCard>
      )}
      <RunningTests />
    </>
  );
}

/**
 * Builds four tiles from three queries. Only the metrics follow the range: the count of active
 * campaigns and the redemptions stay the same when another range is chosen, while the impressions
 * beneath the active campaigns do change.
 */
function Figures({ range }: { range: CampaignRange }) {
  const metrics = useCampaignMetrics(range);
  const campaigns = useCampaigns();
  const codes = useDiscountCodes();
  // Undefined until the metrics have arrived, and then the notes that need them are left out. A
  // note with a zero still appears, because "0 impressions" is a text that isn't empty.
  const known = metrics.data;
  // Only the conversion rate can point down. The comparison includes the limit: a rate of exactly
  // 3 gets the red badge, 3.01 the green one. The other tiles leave isDown unset, so their badges
  // look positive whatever their numbers are, even the one with the discounts.
  const tiles: { label: string; icon: LucideIcon; value: ReactNode; change?: string; isDown?: boolean }[] = [
    {
      label: "Active Campaigns",
      icon: Megaphone,
      value: figureOf(campaigns, (all) => withStatus(all, "active").length),
      change: known && `${known.totalImpressions} impressions`,
    },
    {
      label: "Conversion Rate",
      icon: Percent,
      value: figureOf(metrics, ({ avgConversionRate }) => plainPercent(avgConversionRate, 2)),
      change: known && `${known.totalConversions} conversions`,
      isDown: known && known.avgConversionRate <= goodRate,
    },
    {
      label: "Revenue Impact",
      icon: DollarSign,
      value: figureOf(metrics, ({ totalRevenue }) => shortDollars(totalRevenue)),
      change: known && `-${shortDollars(known.totalDiscount)} discounts`,
    },
    {
      label: "Total Redemptions",
      icon: Ticket,
      value: figureOf(codes, (all) => totalOf(all, ({ current_uses }) => current_uses)),
      change: codes.data && `${codes.data.filter(({ is_active }) => is_active).length} active codes`,
    },
  ];
  // The two fields for the note are taken out first, so that the rest can be spread onto the tile.
  // The note keeps its height without a badge, which stops the tiles from jumping when the data
  // arrives. Labels serve as keys and have to be unique.
  return (
    <FigureRow>
      {tiles.map(({ change, isDown, ...tile }) => (
        <FigureTile
          key={tile.label}
          {...tile}
          note={
            <span className="flex h-7 items-end">
              {change && (
                <Badge variant={isDown ? "destructive" : "success"}>
                  {isDown ? (
                    <TrendingDown aria-hidden className="size-3" />
                  ) : (
                    <TrendingUp aria-hidden className="size-3" />
                  )}
                  {change}
                </Badge>
              )}
            </span>
          }
        />
      ))}
    </FigureRow>
  );
}

/**
 * Uses the same abTests query as the card for A/B tests, and so the same cached data, but keeps
 * only running tests and does not limit their number.
 */
function RunningTests() {
  const tests = useQuery(abTests);
  // Stays undefined until the tests are loaded, which the title shows as a dash, while a loaded
  // list without running tests gives 0. The filtered list replaces the data given to QueryView, so
  // that its states are judged by the running tests and not by all of them.
  const running = tests.data?.filter(({ status }) => status === "running");
  return (
    <TableCard title={`Running A/B Tests (${running?.length ?? "—"})`}>
      <QueryView
        query={{ ...tests, data: running }}
        loading={<Skeleton className="m-3 mt-0 h-20" />}
        failed={{ className: "m-3 mt-0" }}
        empty={<EmptyState title="No running A/B tests. Start a test to see performance data." className="m-3 mt-0" />}
      >
        {(shown) => (
          <ul className="grid gap-3 px-3 pb-3 md:grid-cols-2 xl:grid-cols-3">
            {shown.map(({ id, name, status, variants }) => (
              <li key={id} className="flex flex-col gap-2 rounded-lg border p-3 text-xs">
                <div className="flex items-start justify-between gap-2">
                  <h3 className="min-w-0 font-semibold wrap-anywhere text-foreground">{name}</h3>
                  <CampaignStatus status={status} />
                </div>
                {variants.map((variant) => (
                  <p key={variant.id} className="flex justify-between gap-3 text-muted-foreground">
                    <span className="min-w-0 wrap-anywhere">{variant.name}</span>
                    <span className="figure shrink-0 text-foreground">{plainPercent(variant.ctr ?? 0, 2)} CTR</span>
                  </p>
                ))}
              </li>
            ))}
          </ul>
        )}
      </QueryView>
    </TableCard>
  );
}
