/*
 * Draws up to three leading providers as cards of different heights, like the steps of a podium.
 * The position in the array decides the place, so the rows must arrive ranked. The markup keeps
 * the order first, second, third for screen readers, while CSS order classes move the winner to
 * the middle.
 */
import { Crown, Medal, TrendingUp } from "lucide-react";
import { cn } from "~/ui/cn";
import { plainPercent } from "~/ui/format/percent";
import { Portrait } from "~/ui/portrait";
import { Skeleton } from "~/ui/skeleton";
import { VerifiedBadge } from "~/ui/verified-mark";
import type { ProviderRecord } from "../provider-record";
import { RecordLink } from "../record-link";
import { ProviderCounts } from "./provider-counts";

/**
 * The index is the place minus one. With order-2, order-1 and order-3 the row reads second, first,
 * third from the left. The cards are aligned at their bottoms, so the bottom padding of 9, 6 and 3
 * makes the steps: more padding lifts the content higher.
 */
const places = [
  {
    name: "First place",
    icon: Crown,
    color: "text-primary",
    card: "z-1 order-2 origin-bottom scale-105 border-primary/50 pb-9",
  },
  { name: "Second place", icon: Medal, color: "text-muted-foreground", card: "order-1 pb-6" },
  { name: "Third place", icon: Medal, color: "text-medal-bronze", card: "order-3 pb-3" },
] as const;

// The cards stand in a column only on screens that are too narrow for three beside each other.
const layout = "mx-auto flex max-w-3xl items-end justify-center gap-1.5 px-1.5 py-2 sm:gap-3 max-[19rem]:flex-col";
/**
 * Cards and skeletons share these classes, so a loaded card takes the same column width as the
 * block it replaces.
 */
const width = "min-w-0 max-w-60 flex-1 max-[19rem]:w-full max-[19rem]:max-w-none";

export function LeaderboardPodium({ providers, loading }: { providers: ProviderRecord[]; loading: boolean }) {
  // The skeleton heights are listed as seen on the screen, second, first, third, with the tallest
  // in the middle. They double as React keys, so they must stay different from each other.
  if (loading) {
    return (
      <div role="status" aria-label="Loading the first three providers" className={layout}>
        {["h-56 sm:h-59", "h-59 sm:h-62", "h-53 sm:h-56"].map((height) => (
          <Skeleton key={height} className={cn("rounded-lg", width, height)} />
        ))}
      </div>
    );
  }
  // Without this an empty result would leave an empty list in the page, announced by some screen
  // readers.
  if (providers.length === 0) return null;
  return (
    <ol className={layout}>
      {places.map(({ name, icon: Icon, color, card }, at) => {
        // Undefined when there are fewer providers than places, and then nothing is drawn for that
        // place. Two providers fill the first and second cards and leave out the third.
        const provider = providers[at];
        return (
          provider && (
            <li key={provider.id} className={cn("rounded-lg border bg-card", width, card)}>
              <RecordLink
                kind="provider"
                id={provider.id}
                className="flex flex-col items-center gap-1.5 rounded-lg px-2 pt-3 text-center"
              >
                <Icon role="img" aria-label={name} className={cn("size-5", color)} />
                <Portrait name={provider.name} picture={provider.avatar_url} className="size-11 sm:size-14" />
                <span className="flex h-8 items-center text-xs leading-4 font-semibold text-foreground">
                  <span className="line-clamp-2 wrap-anywhere">{provider.name}</span>
                </span>
                <span className="figure flex items-center gap-1 text-base leading-6 font-bold text-buy sm:text-xl">
                  <TrendingUp role="img" aria-label="Win rate" className="size-3.5 max-sm:hidden" />
                  {plainPercent(provider.win_rate ?? 0, 1)}
                </span>
                <span className="figure flex flex-wrap justify-center gap-x-2.5 text-xs text-muted-foreground">
                  <ProviderCounts provider={provider} />
                </span>
                <span className="flex h-5 items-center">{provider.is_verified && <VerifiedBadge />}</span>
              </RecordLink>
            </li>
          )
        );
      })}
    </ol>
  );
}
