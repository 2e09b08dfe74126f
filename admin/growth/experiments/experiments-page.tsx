/*
 * Compares the variants of the paywall experiment side by side, for a time range picked in the
 * header. The page holds the range and passes it to the query, which keeps a separate cache entry
 * for each range. The query returns one set of figures per variant, and each set becomes a panel
 * with the same tiles. The card's title, text and badge are fixed and don't depend on the data.
 */
import { useQuery } from "@tanstack/react-query";
import { Eye, FlaskConical, Monitor, MousePointerClick, Percent, ShoppingCart, Smartphone } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { ChoiceBar } from "~/ui/choice-bar";
import { capitalized } from "~/ui/format/capitalized";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { PulsingDot } from "~/ui/pulsing-dot";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { type ExperimentRange, paywallExperiment, type VariantMetrics } from "./paywall-metrics";

const ranges: [ExperimentRange, string][] = [
  ["7d", "7 Days"],
  ["14d", "14 Days"],
  ["30d", "30 Days"],
];

/** Which of two ways to close a signal's card makes more people subscribe. */
export function ExperimentsPage() {
  const [range, setRange] = useState<ExperimentRange>("14d");
  const metrics = useQuery(paywallExperiment(range));
  return (
    <AdminPage
      title="A/B Experiments"
      subtitle="Monitor and analyze active experiments across the platform"
      icon={FlaskConical}
      actions={<ChoiceBar isField name="Date range" value={range} options={ranges} onChange={setRange} />}
    >
      <TableCard
        title="Signal Card Paywall Experiment"
        text="Comparing blur overlay vs hard lock for non-subscriber signal cards. No card takes part yet."
        actions={
          <Badge variant="success">
            <PulsingDot className="bg-success" /> Running
          </Badge>
        }
      >
        <div className="grid gap-3 p-3 pt-0 lg:grid-cols-2">
          <QueryView query={metrics} loading={<LoadingPanels />} failed={{ className: "lg:col-span-2" }}>
            {(variants) => variants.map((one) => <VariantPanel key={one.variant} metrics={one} />)}
          </QueryView>
        </div>
      </TableCard>
    </AdminPage>
  );
}

/**
 * One placeholder for each of the two variants, so the grid has both columns filled while the
 * figures load. Another variant would need another placeholder.
 */
const LoadingPanels = () => (
  <>
    <Skeleton className="h-54" />
    <Skeleton className="h-54" />
  </>
);

/** Rounded here, since 1.15 is held as a little less and would otherwise be shown as 1.1. */
const rate = (percent: number) => plainPercent(Math.round(percent * 10) / 10, 1);

/**
 * Both panels share these, as each function works only from the metrics it is given. Impressions,
 * clicks and conversions are numbers of events, so one person can add to them several times.
 */
const tiles: Tile<VariantMetrics>[] = [
  { label: "Impressions", icon: Eye, value: ({ impressions }) => impressions },
  { label: "CTA Clicks", icon: MousePointerClick, value: ({ ctaClicks }) => ctaClicks },
  { label: "CTR", icon: Percent, value: ({ clickThroughRate }) => rate(clickThroughRate) },
  {
    label: "Conversions",
    icon: ShoppingCart,
    // The value counts completed subscriptions, while the rate below it divides them by users. Two
    // completions by a single user are shown as 2, with a rate of 200 percent.
    value: ({ subscriptionsCompleted }) => subscriptionsCompleted,
    note: ({ conversionRate }) => `${rate(conversionRate)} rate`,
  },
];

/**
 * The metrics have already loaded here, so they are wrapped as a query that has data and no error,
 * which is the form the tiles take. The line with the devices is left out while the variant has no
 * users, as it could only show two zeros.
 */
function VariantPanel({ metrics }: { metrics: VariantMetrics }) {
  const { variant, totalUsers, devices } = metrics;
  // Turns the stored value into a title: "hard_lock" becomes "Hard Lock Variant". The same text
  // labels the region, so that the two panels can be told apart without seeing them.
  const name = `${variant.split("_").map(capitalized).join(" ")} Variant`;
  return (
    <Card role="region" aria-label={name} className="flex flex-col gap-3 p-3">
      <div className="flex items-center justify-between gap-2">
        <h3 className="text-sm font-semibold text-foreground">{name}</h3>
        <Badge variant="outline">{grouped(totalUsers)} users</Badge>
      </div>
      <FigureTiles query={{ data: metrics, error: null }} tiles={tiles} className="grid-cols-2" />
      {totalUsers > 0 && (
        <p className="flex gap-4 text-xs text-muted-foreground">
          <span className="flex items-center gap-1.5">
            <Monitor aria-hidden className="size-3.5" /> {grouped(devices.desktop)} desktop
          </span>
          <span className="flex items-center gap-1.5">
            <Smartphone aria-hidden className="size-3.5" /> {grouped(devices.mobile)} mobile
          </span>
        </p>
      )}
    </Card>
  );
}
