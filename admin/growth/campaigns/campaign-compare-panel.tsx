import { useQuery } from "@tanstack/react-query";
import { GitCompare, Minus, Plus, TrendingDown, TrendingUp, X } from "lucide-react";
import { useMemo, useState } from "react";
import { ChartCard } from "~/admin/chart-card";
import { LateBarChart, LateRadarChart } from "~/core/late-charts";
import { Button } from "~/ui/button";
import { type ChartColor, chartColor } from "~/ui/charts/chart-color";
import { EmptyState } from "~/ui/empty-state";
import { grouped } from "~/ui/format/counts";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Select, SelectContent, SelectItem, SelectTrigger } from "~/ui/select";
import { Skeleton } from "~/ui/skeleton";
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from "~/ui/table";
import { TableCard } from "~/ui/table-card";
import { campaignEvents } from "./campaign-events";
import { type CampaignResult, campaignResults, radarScales } from "./campaign-figures";
import { campaignList } from "./campaigns";

/** A compared campaign has the colour of its place. */
const places = [
  { key: "first", color: "primary" },
  { key: "second", color: "buy" },
  { key: "third", color: "sell" },
  { key: "fourth", color: "forex" },
] as const satisfies { key: string; color: ChartColor }[];

const colorAt = (at: number) => chartColor(places[at]?.color ?? "muted");

const prompt = "Select at least 2 campaigns to compare their performance metrics.";

/** Up to four campaigns side by side, with what happened in the last 90 days. */
export function CampaignComparePanel() {
  const [selected, select] = useState<string[]>([]);
  const campaigns = useQuery(campaignList);
  const events = useQuery(campaignEvents("90d"));
  const results = useMemo(
    () => campaigns.data && events.data && campaignResults(campaigns.data, events.data),
    [campaigns.data, events.data],
  );
  const all = campaigns.data ?? [];
  const nameOf = (id: string) => all.find((campaign) => campaign.id === id)?.name ?? "Deleted campaign";
  return (
    <>
      <TableCard
        title="Select Campaigns to Compare"
        text="Select up to 4 campaigns to compare their performance metrics."
      >
        <div className="flex flex-wrap items-center gap-2 px-3 pb-3">
          {selected.map((id, at) => (
            <span
              key={id}
              className="inline-flex max-w-full items-center gap-1 rounded-sm border border-l-3 bg-secondary py-0.5 pr-0.5 pl-2 text-xs text-foreground"
              style={{ borderLeftColor: colorAt(at) }}
            >
              <span className="truncate">{nameOf(id)}</span>
              <Button
                variant="ghost"
                size="icon-sm"
                aria-label={`Remove ${nameOf(id)}`}
                onClick={() => select(selected.filter((other) => other !== id))}
              >
                <X aria-hidden />
              </Button>
            </span>
          ))}
          {selected.length < places.length && (
            <Select value="" onValueChange={(id) => select([...selected, id])}>
              <SelectTrigger aria-label="Add campaign to compare" className="w-auto">
                <span className="text-foreground">
                  <Plus aria-hidden className="mr-1.5 inline size-3.5 align-[-0.2em]" />
                  Add Campaign
                </span>
              </SelectTrigger>
              <SelectContent>
                {all
                  .filter(({ id }) => !selected.includes(id))
                  .map(({ id, name }) => (
                    <SelectItem key={id} value={id}>
                      {name}
                    </SelectItem>
                  ))}
              </SelectContent>
            </Select>
          )}
        </div>
      </TableCard>
      <QueryView
        query={{
          data: results,
          error: campaigns.error ?? events.error,
          refetch: () => [campaigns.refetch(), events.refetch()],
        }}
        isEmpty={() => false}
        loading={<Skeleton className="h-40" />}
      >
        {(known) => {
          const compared = selected.flatMap((id) => known.find((result) => result.id === id) ?? []);
          return compared.length < 2 ? (
            <EmptyState icon={GitCompare} title={prompt} />
          ) : (
            <Comparison campaigns={compared} />
          );
        }}
      </QueryView>
    </>
  );
}

interface Measure {
  label: string;
  value: (campaign: CampaignResult) => number;
  write: (value: number) => string;
  className?: string;
}

const rate = (value: number) => plainPercent(value, 2);

const measures: Measure[] = [
  { label: "Impressions", value: ({ impressions }) => impressions, write: grouped },
  { label: "Clicks", value: ({ clicks }) => clicks, write: grouped },
  { label: "CTR", value: ({ ctr }) => ctr, write: rate },
  { label: "Conversions", value: ({ conversions }) => conversions, write: grouped },
  { label: "Conversion Rate", value: ({ conversionRate }) => conversionRate, write: rate },
  { label: "Revenue", value: ({ revenue }) => revenue, write: shortDollars, className: "text-buy" },
  { label: "Total Uses", value: ({ uses }) => uses, write: grouped },
];

type PlaceKey = (typeof places)[number]["key"];
type ComparedPoint = { label: string } & Partial<Record<PlaceKey, number>>;

/** A measure of all compared campaigns, as a chart draws it. */
const pointOf = (label: string, values: number[]): ComparedPoint => ({
  label,
  ...Object.fromEntries(values.map((value, at) => [places[at]?.key, value])),
});

function Comparison({ campaigns }: { campaigns: CampaignResult[] }) {
  const series = campaigns.flatMap(({ name }, at) => (places[at] ? [{ ...places[at], name }] : []));
  const scales = campaigns.map(radarScales);
  return (
    <>
      <TableCard title="Performance Metrics">
        <MetricsTable campaigns={campaigns} />
      </TableCard>
      <div className="grid gap-4 xl:grid-cols-2">
        <ChartCard title="Performance Comparison" isTall>
          <LateBarChart
            name="Performance comparison"
            points={[
              pointOf(
                "Impressions",
                campaigns.map(({ impressions }) => impressions),
              ),
              pointOf(
                "Clicks",
                campaigns.map(({ clicks }) => clicks),
              ),
              pointOf(
                "Conversions",
                campaigns.map(({ conversions }) => conversions),
              ),
              pointOf(
                "Uses",
                campaigns.map(({ uses }) => uses),
              ),
            ]}
            series={series}
            write={grouped}
            isSideways
            empty=""
          />
        </ChartCard>
        <ChartCard title="Overall Performance Radar" isTall>
          <LateRadarChart
            name="Overall performance"
            points={(["CTR", "Conv Rate", "Engagement", "ROI", "Usage"] as const).map((label) =>
              pointOf(
                label,
                scales.map((scale) => scale[label]),
              ),
            )}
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

const MetricsTable = ({ campaigns }: { campaigns: CampaignResult[] }) => (
  <Table aria-label="Campaign metrics comparison">
    <TableHeader>
      <TableRow>
        <TableHead>Metric</TableHead>
        {campaigns.map(({ id, name }, at) => (
          <TableHead key={id} className="min-w-28 normal-case" style={{ color: colorAt(at) }}>
            {name}
          </TableHead>
        ))}
      </TableRow>
    </TableHeader>
    <TableBody>
      {measures.map(({ label, value, write, className }) => (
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

/** Against the first campaign, whatever the shown digits say. */
function Indicator({ difference }: { difference: number }) {
  if (difference > 0) return <TrendingUp role="img" aria-label="higher than first" className="size-3.5 text-buy" />;
  if (difference < 0) return <TrendingDown role="img" aria-label="lower than first" className="size-3.5 text-sell" />;
  return <Minus role="img" aria-label="equal to first" className="size-3.5 text-muted-foreground" />;
}
