/*
 * Ranks the followed providers by the total profit of their signals and shows each with its place,
 * total, wins and losses. rankProviders does the counting and sorting on each render, and the rows
 * only format what it returns. It sorts a new array, so the list that the caller passes in keeps
 * its order.
 */
import { Badge } from "~/ui/badge";
import { Card, CardHeader, CardTitle } from "~/ui/card";
import { counted } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { Portrait } from "~/ui/portrait";
import { Progress } from "~/ui/progress";
import { scrollStop } from "~/ui/scroll-stop";
import type { FollowedProviderSummary } from "./build-portfolio";
import { ProfitBadge } from "./profit-badge";
import { type ProviderRanking, rankProviders } from "./rank-providers";

/**
 * The place is the position in the sorted list, so providers with equal totals still get different
 * places, in the order in which they were passed in. A total of null is sorted as 0, which puts it
 * above the providers with a loss.
 */
export const ProviderPerformanceCard = ({ providers }: { providers: FollowedProviderSummary[] }) => (
  <Card>
    <CardHeader className="h-12 justify-center">
      <CardTitle>Provider Performance</CardTitle>
    </CardHeader>
    <div ref={scrollStop} className="max-h-[320px] overflow-y-auto border-t -outline-offset-2">
      <ol className="divide-y">
        {rankProviders(providers).map((ranking, at) => (
          <li key={ranking.provider.id}>
            <RankedProvider ranking={ranking} place={at + 1} />
          </li>
        ))}
      </ol>
    </div>
  </Card>
);

function RankedProvider({ ranking, place }: { ranking: ProviderRanking; place: number }) {
  // The signal count takes in signals without a result, so it can exceed wins plus losses. With 5
  // signals, 3 won and 1 lost, the win rate is 3 / 4, or 75. With none won or lost it is 0.
  const { provider, totalPnl, signalCount, wins, losses, winRate } = ranking;
  return (
    <div className="flex flex-wrap items-center gap-x-6 gap-y-2 px-3 py-2.5">
      <div className="flex min-w-0 flex-1 basis-56 items-center gap-3">
        <div className="relative shrink-0">
          <Portrait name={provider.name} picture={provider.avatar_url} className="size-9" />
          <Badge
            variant={place === 1 ? "default" : "secondary"}
            className="figure absolute -right-1.5 -bottom-1 min-w-4 px-1 py-0"
          >
            {place}
          </Badge>
        </div>
        <div className="min-w-0 flex-1">
          <p className="truncate text-sm font-semibold text-foreground">{provider.name}</p>
          <p className="text-xs text-muted-foreground">{counted(signalCount, "signal")}</p>
        </div>
        <ProfitBadge percent={totalPnl} />
      </div>
      <div className="flex flex-1 basis-56 items-center gap-3 text-xs">
        <div className="flex flex-1 flex-col gap-1">
          <p className="flex justify-between text-muted-foreground">
            Wins vs. losses <span className="figure font-semibold text-foreground">{plainPercent(winRate)}</span>
          </p>
          <Progress value={winRate} aria-label={`Wins of ${provider.name} vs. losses`} />
        </div>
        <Badge variant="buy">{wins} Wins</Badge>
        <Badge variant="sell">{losses} Losses</Badge>
      </div>
    </div>
  );
}
