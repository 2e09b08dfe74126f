/*
 * Draws the charts of the campaign analytics: conversion rate and revenue by day, results of A/B
 * test variants, and the mix of campaign types. Each one wraps a query in a QueryView inside a
 * ChartCard, then turns the rows into points or slices with a label. Only the daily charts take a
 * range.
 */
import { useQuery } from "@tanstack/react-query";
import { ChartCard } from "~/admin/chart-card";
import { shareOf } from "~/admin/share-of";
import { LateAreaChart, LateBarChart, LateRingChart } from "~/core/late-charts";
import type { ChartColor } from "~/ui/charts/chart-color";
import { capitalized } from "~/ui/format/capitalized";
import { grouped } from "~/ui/format/counts";
import { calendarDay, shortDay } from "~/ui/format/dates";
import { dollars, shortAmount, shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { type CampaignRange, useCampaignDailyStats, variantResults } from "./campaign-events";
import { typeMix } from "./campaign-figures";
import { useCampaigns } from "./campaigns";

/**
 * Both cards draw from one query and one list of points, so they cover the same days and load
 * together.
 */
export function DailyCharts({ range }: { range: CampaignRange }) {
  const stats = useCampaignDailyStats(range);
  // Adds the label for the axis to each day. The day's own fields are spread last, so a field
  // named label among them would win over this one.
  const points = stats.data?.map((day) => ({ label: shortDay(calendarDay(day.date)), ...day }));
  return (
    <div className="grid gap-4 xl:grid-cols-2">
      <ChartCard title="Conversion Rate Over Time">
        <QueryView query={{ ...stats, data: points }} loading={<ChartSkeleton name="Loading conversion chart" />}>
          {(days) => (
            <LateAreaChart
              name="Conversion rate by day"
              points={days}
              series={[{ key: "conversionRate", name: "Conversion Rate", color: "primary" }]}
              write={(rate) => plainPercent(rate, 2)}
              writeTick={(rate) => `${shortAmount(rate)}%`}
              empty="No conversion data yet. Events will appear here as they're tracked."
            />
          )}
        </QueryView>
      </ChartCard>
      <ChartCard title="Revenue Impact">
        <QueryView query={{ ...stats, data: points }} loading={<ChartSkeleton name="Loading revenue chart" />}>
          {(days) => (
            <LateBarChart
              name="Revenue by day"
              points={days}
              series={[
                { key: "revenue", name: "Gross Revenue", color: "buy" },
                { key: "netRevenue", name: "Net Revenue", color: "primary" },
              ]}
              write={shortDollars}
              // With amounts below $1,000, every line would be labelled "$0k".
              writeTick={days.some(({ revenue }) => revenue >= 1000) ? thousands : shortDollars}
              empty="No revenue data yet. Conversion events will appear here."
            />
          )}
        </QueryView>
      </ChartCard>
    </div>
  );
}

/**
 * Labels the revenue axis as soon as one day has a gross revenue of 1000 or more; net revenue has
 * no say in that. An amount of 12000 is passed on as 12 and gets the "k" behind it.
 */
const thousands = (amount: number) => `${dollars(amount / 1000, 0)}k`;

/**
 * Fills the card while its data loads. Several cards can be loading at once, so each needs a name
 * of its own for screen readers.
 */
const ChartSkeleton = ({ name }: { name: string }) => (
  <div role="status" aria-label={name} className="size-full">
    <Skeleton className="size-full" />
  </div>
);

/**
 * The two series have different units: conversions are counts, written with grouped, while ctr
 * brings its own function to be written as a percentage.
 */
export const VariantChart = () => (
  <ChartCard title="A/B Test Performance">
    <QueryView query={useQuery(variantResults)} loading={<ChartSkeleton name="Loading A/B test chart" />}>
      {(variants) => (
        <LateBarChart
          name="Results of A/B test variants"
          points={variants.map((variant) => ({ label: variant.name, ...variant }))}
          series={[
            { key: "conversions", name: "Conversions", color: "buy" },
            { key: "ctr", name: "CTR %", color: "primary", write: (rate) => plainPercent(rate, 2) },
          ]}
          write={grouped}
          isSideways
          empty="No A/B test data yet. Start tracking variant performance to see results."
        />
      )}
    </QueryView>
  </ChartCard>
);

/**
 * Colours are handed out by position and start again after the last: a sixth type has index 5, and
 * 5 % 5 = 0 gives it "primary" again. The fallback "muted" would be reached only if this list were
 * empty.
 */
const sliceColors: ChartColor[] = ["primary", "buy", "sell", "forex", "stocks"];

/**
 * Each share is taken of all campaigns, so the slice of a type with 3 out of 12 campaigns is
 * computed from 3 and 12.
 */
export const TypeChart = () => (
  <ChartCard title="Campaign Types">
    <QueryView query={useCampaigns()} loading={<ChartSkeleton name="Loading campaign types" />}>
      {(campaigns) => (
        <LateRingChart
          name="Campaign types"
          slices={typeMix(campaigns).map(({ type, count }, at) => ({
            label: capitalized(type),
            value: count,
            color: sliceColors[at % sliceColors.length] ?? "muted",
            text: plainPercent(shareOf(count, campaigns.length)),
          }))}
          empty="No campaigns created yet."
        />
      )}
    </QueryView>
  </ChartCard>
);
