/*
 * Shows eight tiles that draw on two queries. The list of campaigns gives the numbers by status
 * and the total of uses, while the events of the past year give revenue and conversion. Each value
 * passes through `figureOf`, which takes the query and a function that works out the figure from
 * its data.
 */
import { Clock, DollarSign, Flame, type LucideIcon, Megaphone, Pause, PencilLine, Percent, Ticket } from "lucide-react";
import type { ReactNode } from "react";
import { figureOf } from "~/admin/figure-tiles";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import { Badge } from "~/ui/badge";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { useCampaignMetrics } from "./campaign-events";
import { useCampaigns } from "./campaigns";

/** How many campaigns there are, and what they brought in a year. */
export function CampaignStatsStrip() {
  const campaigns = useCampaigns();
  // Covers 365 days back from now. The total of uses comes from the campaigns themselves and has
  // no such bound.
  const year = useCampaignMetrics("1y");
  const count = (status: string) => figureOf(campaigns, (all) => withStatus(all, status).length);
  const active = count("active");
  // The value may be something other than a number, so its type is tested before the comparison.
  // Only a count above 0 gets the badge and the highlight.
  const hasActive = typeof active === "number" && active > 0;
  // The average conversion weighs days by their impressions: 1 conversion on 10 and 1 on 90 make 2
  // on 100, so 2%, and not the mean of the two daily rates.
  const tiles: { label: string; icon: LucideIcon; value: ReactNode; className?: string }[] = [
    { label: "Total Campaigns", icon: Megaphone, value: figureOf(campaigns, (all) => all.length) },
    {
      label: "Active",
      icon: Flame,
      value: hasActive ? (
        <>
          {active}
          <Badge variant="success">Live</Badge>
        </>
      ) : (
        active
      ),
      className: hasActive ? "border-buy/40 bg-buy/5 text-buy" : "text-buy",
    },
    { label: "Scheduled", icon: Clock, value: count("scheduled") },
    { label: "Paused", icon: Pause, value: count("paused"), className: "text-sell" },
    { label: "Draft", icon: PencilLine, value: count("draft"), className: "text-muted-foreground" },
    {
      label: "Total Revenue",
      icon: DollarSign,
      value: figureOf(year, ({ totalRevenue }) => shortDollars(totalRevenue)),
      className: "text-buy",
    },
    {
      label: "Total Uses",
      icon: Ticket,
      value: figureOf(campaigns, (all) => totalOf(all, ({ current_uses }) => current_uses)),
    },
    {
      label: "Avg Conversion",
      icon: Percent,
      value: figureOf(year, ({ avgConversionRate }) => plainPercent(avgConversionRate, 1)),
      className: "text-buy",
    },
  ];
  return (
    <>
      {campaigns.isPending && (
        <p role="status" className="sr-only">
          Loading campaign stats
        </p>
      )}
      <FigureRow className="grid-cols-2 sm:grid-cols-4 2xl:grid-cols-8">
        {tiles.map((tile) => (
          <FigureTile key={tile.label} {...tile} />
        ))}
      </FigureRow>
    </>
  );
}
