/*
 * Draws the card of promising new providers beside the list. The card and its title are there in
 * every state, and the content below is skeletons, a short message or the ranked stars. Choosing
 * and ordering the stars is left to the caller; the place shown is the position plus one.
 */
import { ArrowUp, Rocket, Sparkles } from "lucide-react";
import { Badge } from "~/ui/badge";
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from "~/ui/card";
import { counted } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { Portrait } from "~/ui/portrait";
import { Skeleton } from "~/ui/skeleton";
import { RecordLink } from "../record-link";
import type { RisingStar } from "./leaderboard-figures";

export function RisingStars({ stars, loading }: { stars: RisingStar[]; loading: boolean }) {
  // Also false while loading, even if stars are passed in. The three blocks below rely on this to
  // exclude each other, so exactly one of them is drawn.
  const hasStars = !loading && stars.length > 0;
  return (
    <Card>
      <CardHeader>
        <CardTitle className="flex items-center gap-1.5">
          <Rocket aria-hidden className="size-3.5 text-primary" />
          Rising Stars
          {hasStars && <Sparkles aria-hidden className="size-3 text-primary" />}
        </CardTitle>
        {hasStars && <CardDescription>New providers showing exceptional early performance</CardDescription>}
      </CardHeader>
      <CardContent className="px-1.5 pb-1.5">
        {loading && (
          <div role="status" aria-label="Loading rising stars" className="space-y-1.5">
            {["first", "second", "third"].map((name) => (
              <Skeleton key={name} className="h-12" />
            ))}
          </div>
        )}
        {!loading && !hasStars && (
          <p className="px-1.5 py-6 text-center text-xs text-muted-foreground">No rising stars yet</p>
        )}
        {hasStars && (
          <ol>
            {stars.map((star, at) => (
              <li key={star.id}>
                <Star star={star} place={at + 1} />
              </li>
            ))}
          </ol>
        )}
      </CardContent>
    </Card>
  );
}

/**
 * Shows one star as a link. The New badge lasts through day 30 and is gone on day 31. The
 * percentage is the raw win rate, although a smoothed rate can decide who becomes a star, so one
 * who got in with a smoothed 50 may show 40 here. A null growth rate drops its whole line; 25
 * followers gained in 10 days read as +2.5/day. Missing counts are shown as 0.
 */
const Star = ({ star, place }: { star: RisingStar; place: number }) => (
  <RecordLink
    kind="provider"
    id={star.id}
    className="flex items-center gap-2 rounded-sm px-1.5 py-2 transition-colors hover:bg-secondary/60"
  >
    <span className="flex size-4.5 shrink-0 items-center justify-center rounded-full bg-secondary text-10 font-semibold text-secondary-foreground">
      {place}
    </span>
    <Portrait name={star.name} picture={star.avatar_url} className="size-7" />
    <span className="min-w-0 flex-1">
      <span className="flex items-center gap-1.5">
        <span className="truncate text-xs font-medium text-foreground">{star.name}</span>
        {star.joined_days_ago <= 30 && <Badge variant="premium">New</Badge>}
      </span>
      <span className="block truncate text-xs text-muted-foreground">
        {counted(star.total_signals ?? 0, "trade")} · {counted(star.followers_count ?? 0, "follower")}
      </span>
    </span>
    <span className="shrink-0 text-right">
      <span className="figure block text-xs font-bold text-buy">{plainPercent(star.win_rate ?? 0)}</span>
      {star.growth_rate !== null && (
        <span className="figure flex items-center justify-end gap-0.5 text-10 leading-4 text-muted-foreground">
          <ArrowUp aria-hidden className="size-2.5" />+{star.growth_rate}/day
        </span>
      )}
    </span>
  </RecordLink>
);
