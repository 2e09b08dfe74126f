/*
 * Draws several campaigns side by side as a table of figures, a bar chart and a radar chart. A
 * campaign arrives with its place, which gives it one colour in the table head and in both charts,
 * and one key under which its numbers stand in the chart points. The charts take their measures
 * from records of functions, which `pointsOf` turns round so that a point is a measure and holds a
 * number per campaign. The table goes over `rows` instead and marks how each later campaign stands
 * against the first one.
 */
import { Minus, TrendingDown, TrendingUp } from "lucide-react";
import { ChartCard } from "~/admin/chart-card";
import { LateBarChart, LateRadarChart } from "~/core/late-charts";
import type { ChartColor } from "~/ui/charts/chart-color";
import { ColorDot } from "~/ui/charts/color-dot";
import { grouped } from "~/ui/format/counts";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from "~/ui/table";
import { TableCard } from "~/ui/table-card";
import { type CampaignResult, radarScales } from "./campaign-figures";

/** The colours of the compared campaigns, by their place in the comparison. */
export const places = [
  { key: "first", color: "primary" },
  { key: "second", color: "buy" },
  { key: "third", color: "sell" },
  { key: "fourth", color: "forex" },
] as const satisfies { key: string; color: ChartColor }[];

type Place = (typeof places)[number];

/**
 * The caller sets the place; it isn't derived from the array index here. Two campaigns with the
 * same place would share a key, and in `pointsOf` the later one would overwrite the number of the
 * earlier one.
 */
interface ComparedCampaign extends CampaignResult {
  place: Place;
}

/**
 * A key is the label of a point and its function picks or scales the number. The order of the
 * entries is the order of the points.
 */
type Measures = Record<string, (campaign: CampaignResult) => number>;
/**
 * The place keys are optional because fewer than four campaigns may be compared. Two campaigns
 * with 120 and 80 clicks give the label "Clicks" with first 120 and second 80.
 */
type ComparedPoint = { label: string } & Partial<Record<Place["key"], number>>;

/** Each measure of all campaigns, as a chart draws it. */
const pointsOf = (campaigns: ComparedCampaign[], measures: Measures): ComparedPoint[] =>
  Object.entries(measures).map(([label, value]) => ({
    label,
    ...Object.fromEntries(campaigns.map((campaign) => [campaign.place.key, value(campaign)])),
  }));

/**
 * All four are counts, so the one writer of the bar chart, `grouped`, fits every bar. A rate or an
 * amount of money added here would be written as a count too.
 */
const counts: Measures = {
  Impressions: ({ impressions }) => impressions,
  Clicks: ({ clicks }) => clicks,
  Conversions: ({ conversions }) => conversions,
  Uses: ({ uses }) => uses,
};

export function CampaignComparison({ campaigns }: { campaigns: ComparedCampaign[] }) {
  // The key in a series comes from the same place as the key that `pointsOf` writes, which is what
  // ties a series to its numbers.
  const series = campaigns.map(({ place, name }) => ({ ...place, name }));
  return (
    <>
      <TableCard title="Performance Metrics">
        <MetricsTable campaigns={campaigns} />
      </TableCard>
      <div className="grid gap-4 xl:grid-cols-2">
        <ChartCard title="Performance Comparison" isTall>
          <LateBarChart
            name="Performance comparison"
            points={pointsOf(campaigns, counts)}
            series={series}
            write={grouped}
            isSideways
            empty=""
          />
        </ChartCard>
        <ChartCard title="Overall Performance Radar" isTall>
          <LateRadarChart
            name="Overall performance"
            points={pointsOf(campaigns, radarScales)}
            series={series}
            write={(value) => value.toFixed(1)}
            writeTick={String}
            empty=""
          />
        </ChartCard>
      </div>
    </>
  );
}

interface Row {
  label: string;
  /**
   * Gives the bare number, because the cells also subtract the first campaign's value from it.
   * `write` is applied to the shown text alone.
   */
  value: (campaign: CampaignResult) => number;
  write: (value: number) => string;
  className?: string;
}

/**
 * The rates come in as percentages: 1 click on 4 impressions is 25 here and not 0.25.
 */
const rate = (value: number) => plainPercent(value, 2);

const rows: Row[] = [
  { label: "Impressions", value: ({ impressions }) => impressions, write: grouped },
  { label: "Clicks", value: ({ clicks }) => clicks, write: grouped },
  { label: "CTR", value: ({ ctr }) => ctr, write: rate },
  { label: "Conversions", value: ({ conversions }) => conversions, write: grouped },
  { label: "Conversion Rate", value: ({ conversionRate }) => conversionRate, write: rate },
  { label: "Revenue", value: ({ revenue }) => revenue, write: shortDollars, className: "text-buy" },
  { label: "Total Uses", value: ({ uses }) => uses, write: grouped },
];

/**
 * Columns follow the order of the array, while the dot takes its colour from the place. The first
 * column gets no indicator, as the others are measured against it.
 */
const MetricsTable = ({ campaigns }: { campaigns: ComparedCampaign[] }) => (
  <Table aria-label="Campaign metrics comparison">
    <TableHeader>
      <TableRow>
        <TableHead>Metric</TableHead>
        {campaigns.map(({ id, name, place }) => (
          <TableHead key={id} className="min-w-32 py-2 text-foreground normal-case">
            <span className="flex items-center gap-1.5">
              <ColorDot color={place.color} />
              <span title={name} className="line-clamp-2">
                {name}
              </span>
            </span>
          </TableHead>
        ))}
      </TableRow>
    </TableHeader>
    <TableBody>
      {rows.map(({ label, value, write, className }) => (
        <TableRow key={label}>
          <TableHead scope="row" className="normal-case">
            {label}
          </TableHead>
          {campaigns.map((campaign, at) => (
            <TableCell key={campaign.id}>
              <span className="figure inline-flex items-center gap-1.5">
                <span className={className ?? "text-foreground"}>{write(value(campaign))}</span>
                {at > 0 && campaigns[0] && <Indicator difference={value(campaign) - value(campaigns[0])} />}
              </span>
            </TableCell>
          ))}
        </TableRow>
      ))}
    </TableBody>
  </Table>
);

/** Compares a campaign with the first one, by the exact figures and not the rounded ones that are shown. */
function Indicator({ difference }: { difference: number }) {
  if (difference > 0) return <TrendingUp role="img" aria-label="higher than first" className="size-3.5 text-buy" />;
  if (difference < 0) return <TrendingDown role="img" aria-label="lower than first" className="size-3.5 text-sell" />;
  // Reached at a difference of 0, so two campaigns without any results get this mark in every row.
  return <Minus role="img" aria-label="equal to first" className="size-3.5 text-muted-foreground" />;
}
