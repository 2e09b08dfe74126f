/*
 * Puts two reads into one card: the figures of a provider's audience and its latest follows.
 * QueryView picks what to show from the metrics alone, either the loading shape, the empty state,
 * the failure note or Engagement. The follows only hold the card back during their first load, and
 * add a short list at the end if there are any.
 */
import { useQuery } from "@tanstack/react-query";
import { Lightbulb, Target, TrendingUp } from "lucide-react";
import { Card, CardTitle } from "~/ui/card";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { timeAgo } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { Progress } from "~/ui/progress";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { UnreadNote } from "~/ui/unread-note";
import { providerTrustMetrics, type RecentFollow, recentFollows, type TrustMetrics } from "./trust-metrics";

/** How the provider's audience responds. */
export function SubscriberEngagementCard({ providerId }: { providerId: string }) {
  // Besides the body, this feeds the small note in the heading. The note appears as soon as there
  // is a follower, even while the follows are still loading and the body is held back.
  const metrics = useQuery(providerTrustMetrics(providerId));
  // While this first loads, QueryView gets the metrics with their data taken out, so figures and
  // list come in together and the card doesn't grow in a second step. If the read fails, its data
  // stays undefined and turns into an empty list, so the figures still show, without recent
  // activity.
  const follows = useQuery(recentFollows(providerId));
  return (
    <Card className="flex flex-col gap-4 p-4">
      <div className="flex min-h-4 items-baseline justify-between gap-3">
        <CardTitle>Subscriber Engagement</CardTitle>
        {metrics.data && metrics.data.totalFollowers > 0 && (
          <span className="text-xs text-muted-foreground">Trust metrics</span>
        )}
      </div>
      <QueryView
        query={follows.isLoading ? { ...metrics, data: undefined } : metrics}
        loading={<Loading />}
        isEmpty={({ totalFollowers }) => totalFollowers === 0}
        empty={<NoFollowers />}
        failed={<UnreadNote onRetry={metrics.refetch}>Your audience couldn't be read.</UnreadNote>}
      >
        {(known) => <Engagement metrics={known} follows={follows.data ?? []} />}
      </QueryView>
    </Card>
  );
}

/**
 * Only drawn with at least one follower, because isEmpty catches a total of 0 before. Of the
 * follows handed in, which can be five, the first three are listed, and they arrive newest first.
 * A follower without a readable profile, or with an empty name, is listed as "User".
 */
function Engagement({ metrics, follows }: { metrics: TrustMetrics; follows: RecentFollow[] }) {
  const { totalFollowers, newFollowersLast7Days, activeSubscribers, retentionRate, signalOpenRate } = metrics;
  return (
    <>
      <FigureRow className="grid-cols-2">
        <FigureTile
          label="Followers"
          value={totalFollowers}
          note={
            newFollowersLast7Days > 0 && <span className="text-buy">+{grouped(newFollowersLast7Days)} this week</span>
          }
        />
        <FigureTile
          label="Active subs"
          value={activeSubscribers}
          note={activeSubscribers === 0 ? "Paid subscribers (soon)" : "Paid subscribers"}
        />
      </FigureRow>
      <Rate name="Retention rate" percent={retentionRate} />
      <Rate name="Signal engagement" percent={signalOpenRate} />
      {follows.length > 0 && (
        <div className="flex flex-col gap-2 border-t pt-3">
          <h3 className="text-xs font-medium text-muted-foreground">Recent activity</h3>
          <ul className="flex flex-col gap-2">
            {follows.slice(0, 3).map(({ id, profile, created_at }) => (
              <li key={id} className="flex items-center gap-2 text-xs">
                <Portrait name={profile?.full_name || "User"} picture={profile?.avatar_url} className="size-6" />
                <span className="truncate text-foreground">{profile?.full_name || "User"} followed</span>
                <time dateTime={created_at} className="ml-auto shrink-0 text-xs text-muted-foreground">
                  {timeAgo(created_at)}
                </time>
              </li>
            ))}
          </ul>
        </div>
      )}
    </>
  );
}

/**
 * Only the printed figure is rounded: 66.6 reads as 67%, while the bar gets 66.6. The caller has
 * to keep percent between 0 and 100, which trustMetrics does by capping both rates. The name is
 * given to the bar again as its label, since the visible text isn't tied to it.
 */
const Rate = ({ name, percent }: { name: string; percent: number }) => (
  <div className="flex flex-col gap-1.5">
    <div className="flex items-baseline justify-between text-xs">
      <span className="text-muted-foreground">{name}</span>
      <span className="figure font-semibold text-foreground">{Math.round(percent)}%</span>
    </div>
    <Progress value={percent} aria-label={name} />
  </div>
);

/**
 * The 0 is written out instead of passed in, because the card shows this only when totalFollowers
 * is 0. Rates are left out as well.
 */
const NoFollowers = () => (
  <div className="flex flex-col gap-3 text-xs text-muted-foreground">
    <p className="flex justify-between">
      Total followers <span className="figure font-semibold text-foreground">0</span>
    </p>
    <p className="flex gap-2 rounded-sm bg-secondary/50 p-3 leading-relaxed">
      <Lightbulb aria-hidden className="mt-0.5 size-4 shrink-0 text-primary" />
      <span>
        <strong className="text-foreground">Building trust:</strong> Post high-quality signals and let results speak for
        themselves. Followers come to providers with consistent, transparent performance.
      </span>
    </p>
    <p className="flex items-center gap-2">
      <Target aria-hidden className="size-3.5 shrink-0" />
      Define clear entry, SL, and TP levels
    </p>
    <p className="flex items-center gap-2">
      <TrendingUp aria-hidden className="size-3.5 shrink-0" />
      Maintain consistent risk-reward ratios
    </p>
  </div>
);

/** As high as the figures and three followers. */
const Loading = () => (
  <div role="status" aria-label="Loading your audience" className="flex flex-col gap-4">
    <FigureRow className="grid-cols-2">
      <Skeleton className="h-19.5 rounded-lg sm:h-20.5" />
      <Skeleton className="h-19.5 rounded-lg sm:h-20.5" />
    </FigureRow>
    <Skeleton className="h-7" />
    <Skeleton className="h-7" />
    <Skeleton className="h-31.25" />
  </div>
);
