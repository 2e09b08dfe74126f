/*
 * Shows the moderation figures of one query as tiles, charts and a list of categories. `tiles`
 * describes the tiles as functions of the loaded `ModerationStats`, and `StatsCharts` reshapes the
 * counted pairs into labelled, coloured points. The rows themselves are counted before, in
 * `moderationStats`; here the figures are only turned into shares, ordered and written out.
 */
import { useQuery } from "@tanstack/react-query";
import { TrendingDown, TrendingUp } from "lucide-react";
import { ChartCard } from "~/admin/chart-card";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { totalOf } from "~/admin/total-of";
import { LateAreaChart, LateBarChart, LateRingChart } from "~/core/late-charts";
import { Badge } from "~/ui/badge";
import type { ChartColor } from "~/ui/charts/chart-color";
import { ColorDot } from "~/ui/charts/color-dot";
import { asWords, capitalized } from "~/ui/format/capitalized";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { type ModerationStats, moderationStatistics } from "./moderation-stats";

/**
 * Keys are the stored category names. A name that is missing here still shows, in the muted
 * colour.
 */
const categoryColors: Record<string, ChartColor> = {
  fraud: "sell",
  scam: "#f97316",
  toxic: "primary",
  spam: "#84cc16",
  misinformation: "buy",
  harassment: "#14b8a6",
  hate_speech: "#06b6d4",
  adult_content: "#8b5cf6",
  violence: "#ec4899",
};

/**
 * The order of the keys matters as well as the colours: `severityRanks` is taken from it, so a new
 * severity belongs at its place from worst to mildest.
 */
const severityColors: Record<string, ChartColor> = {
  critical: "sell",
  high: "#f97316",
  medium: "primary",
  low: "#3b82f6",
};

/**
 * String keys such as these come back in the order they were written, which ranks critical 0, high
 * 1, medium 2 and low 3.
 */
const severityRanks = Object.keys(severityColors);

/** A rate beside a mark that says whether it is above its limit. */
const RateWithMark = ({ rate, limit, above, below }: { rate: number; limit: number; above: string; below: string }) => (
  <>
    {plainPercent(rate, 1)}
    {rate > limit ? (
      <TrendingUp role="img" aria-label="high" className={`size-4 ${above}`} />
    ) : (
      <TrendingDown role="img" aria-label="low" className={`size-4 ${below}`} />
    )}
  </>
);

/** Uses the larger unit as soon as there is a whole one of it. */
const duration = (time: number, unit: string, most: number, next: string): string =>
  time < most ? `${Math.round(time)}${unit}` : `${(time / most).toFixed(1)}${next}`;

const tiles: Tile<ModerationStats>[] = [
  {
    label: "Total Flagged (30d)",
    value: ({ totalFlagged }) => totalFlagged,
    note: ({ pendingReview }) => `${grouped(pendingReview)} pending review`,
  },
  {
    label: "False Positive Rate",
    // Here a high rate is the bad sign. The comparison is strict: 33.3 gets the rising mark in the
    // destructive colour, exactly 30 still the falling one.
    value: (stats) => (
      <RateWithMark rate={stats.falsePositiveRate} limit={30} above="text-destructive" below="text-success" />
    ),
    note: ({ approved }) => `${grouped(approved)} approved after review`,
  },
  {
    label: "True Detections",
    value: ({ rejected }) => rejected,
    // The share is of everything flagged, undecided items included, so it can grow without new
    // items as the queue is worked off.
    note: ({ detectionRate }) => `${plainPercent(detectionRate, 1)} confirmed violations`,
  },
  {
    label: "Avg Review Time",
    // In minutes, so 45 reads "45m" and 90 reads "1.5h".
    value: ({ avgReviewTime }) => duration(avgReviewTime, "m", 60, "h"),
    note: () => "Time to human review",
  },
  {
    label: "Total Appeals (30d)",
    value: ({ totalAppeals }) => totalAppeals,
    note: ({ pendingAppeals }) => `${grouped(pendingAppeals)} pending review`,
  },
  {
    label: "Appeal Approval Rate",
    // The colours run the other way than for false positives: above 50 is shown as success, 50 or
    // less as a warning.
    value: (stats) => (
      <RateWithMark rate={stats.appealApprovalRate} limit={50} above="text-success" below="text-warning" />
    ),
    note: ({ approvedAppeals, rejectedAppeals }) =>
      `${grouped(approvedAppeals)} approved / ${grouped(rejectedAppeals)} rejected`,
  },
  {
    label: "Avg Appeal Review Time",
    // This figure is already in hours, hence the other unit and limit: 12 reads "12h" and 36 reads
    // "1.5d".
    value: ({ avgAppealReviewTime }) => duration(avgAppealReviewTime, "h", 24, "d"),
    note: () => "Time to appeal decision",
  },
  {
    label: "Overturn Rate",
    value: ({ rejected, overturnRate }) => plainPercent(overturnRate, rejected === 0 ? 0 : 1),
    note: () => "Of rejected content overturned",
  },
];

/** How moderation went in the last 30 days. It follows what happens while it is shown. */
export function ModerationStatsPanel() {
  // One query feeds tiles and charts, so both show the same read.
  const stats = useQuery(moderationStatistics);
  return (
    <>
      <FigureTiles query={stats} tiles={tiles} />
      <QueryView query={stats} loading={<Skeleton className="h-160" />}>
        {(data) => <StatsCharts {...data} />}
      </QueryView>
    </>
  );
}

const nothing = "Nothing was flagged in these days.";

function StatsCharts({ dailyTrend, byCategory, bySeverity, byContentType }: ModerationStats) {
  // The sum of the category counts, not the number of items: an item with two categories counts
  // twice, and one without any not at all. Shares of it add up to 100, as with counts of 3, 1 and
  // 1, which give 60, 20 and 20 percent. With no categories it is 0, but then there is no entry to
  // divide.
  const found = totalOf(byCategory, ([, count]) => count);
  // One list for the ring and for the badges below, so that both have the same order and colours.
  const categories = byCategory.map(([name, count]) => ({
    label: asWords(name),
    value: count,
    color: categoryColors[name] ?? ("muted" as const),
    text: plainPercent((count / found) * 100),
  }));
  // `toSorted` makes a copy, which leaves the array in the query's cache as it was. Ranks decide,
  // not counts: low with 9 and high with 2 come out as high, low.
  const severities = bySeverity
    // A severity without a rank comes first.
    .toSorted(([one], [other]) => severityRanks.indexOf(one) - severityRanks.indexOf(other))
    .map(([name, count]) => ({
      label: capitalized(name),
      count,
      color: severityColors[name] ?? ("muted" as const),
    }));
  return (
    <>
      <div className="grid gap-4 lg:grid-cols-2">
        <ChartCard title="Detection Trend (14 days)">
          <LateAreaChart
            name="Detection trend"
            points={dailyTrend}
            series={[
              { key: "flagged", name: "Flagged", color: "primary" },
              { key: "rejected", name: "Rejected", color: "sell" },
              { key: "approved", name: "Approved", color: "buy" },
            ]}
            write={grouped}
            empty={nothing}
          />
        </ChartCard>
        <ChartCard title="Category Breakdown">
          <LateRingChart name="Categories" slices={categories} empty={nothing} />
        </ChartCard>
        <ChartCard title="Severity Distribution">
          <LateBarChart
            name="Flagged content by severity"
            points={severities}
            series={[{ key: "count", name: "Flagged", color: "primary" }]}
            write={grouped}
            isSideways
            empty={nothing}
          />
        </ChartCard>
        <ChartCard title="Content Type">
          <LateBarChart
            name="Flagged content by type"
            points={byContentType.map(([name, count]) => ({ label: asWords(name), count }))}
            series={[{ key: "count", name: "Flagged", color: "primary" }]}
            write={grouped}
            empty={nothing}
          />
        </ChartCard>
      </div>
      <TableCard title="Detection Categories">
        <ul className="flex flex-wrap gap-1.5 px-3 pb-3">
          {categories.map(({ label, value, color }) => (
            <li key={label}>
              <Badge variant="outline" className="gap-1.5 text-xs">
                <ColorDot color={color} />
                {label}: {grouped(value)}
              </Badge>
            </li>
          ))}
        </ul>
      </TableCard>
    </>
  );
}
