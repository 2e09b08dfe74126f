/*
 * Shows up to ten providers as cards in a row that scrolls sideways, by hand or with two arrow
 * buttons. The search and the filters go into the query, so the backend does the narrowing and
 * each combination is cached by itself. DiscoverPanel handles loading, failure and emptiness, and
 * draws the row only when there are providers. The row reports its position as it scrolls, and
 * this switches the arrows on and off.
 */
import { keepPreviousData, queryOptions, useQuery } from "@tanstack/react-query";
import { ChevronLeft, ChevronRight } from "lucide-react";
import { useRef, useState } from "react";
import { rowsOf } from "~/core/backend/rows";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { grouped } from "~/ui/format/counts";
import { sidewaysRow } from "~/ui/page";
import { Portrait } from "~/ui/portrait";
import { VerifiedMark } from "~/ui/verified-mark";
import { RecordLink } from "../record-link";
import { emptyText, type Narrowing, noFilters } from "./discover-filters";
import { DiscoverPanel } from "./discover-panel";
import { matchingProviders } from "./matching-providers";
import { ProviderFigures } from "./provider-figures";

const readFeatured = (narrowing: Narrowing) =>
  rowsOf(matchingProviders(narrowing).order("created_at", { ascending: false }).limit(10));

/**
 * The text and the filters are both in the key, so a change of either starts a new read. Until it
 * is done, the previous providers stay as placeholder data, which DiscoverPanel dims instead of
 * going back to empty blocks.
 */
const featuredProviders = (narrowing: Narrowing) =>
  queryOptions({
    queryKey: ["featured-providers", narrowing.searchQuery, narrowing.filters],
    meta: { shows: ["providers"] },
    queryFn: () => readFeatured(narrowing),
    placeholderData: keepPreviousData,
  });

/**
 * Derived from the query itself, so the card's type follows whatever columns matchingProviders
 * selects.
 */
type FeaturedProvider = Awaited<ReturnType<typeof readFeatured>>[number];

/**
 * In pixels. One click moves a little further than the width of a card, which is 224 at the usual
 * font size.
 */
const step = 280;
/**
 * Pixels of tolerance, since scrollLeft can be a fraction and stop just short of the computed end.
 * In a row 2300 wide of which 900 are visible, the end is at 1400 and counts as reached from 1390
 * on.
 */
const nearTheEnd = 10;

/** The best providers in a row that scrolls sideways. */
export function FeaturedProviders({ searchQuery = "", filters = noFilters }: Partial<Narrowing>) {
  // This object is new at each render, but query keys are compared by their content, so that alone
  // causes no new read.
  const narrowing = { searchQuery, filters };
  const query = useQuery(featuredProviders(narrowing));
  // Null until the list is drawn, in which case a call of scroll does nothing.
  const row = useRef<HTMLUListElement>(null);
  // A fresh row stands at its left end, so the left arrow starts out disabled. After that, the
  // list's scroll events set both values.
  const [ends, setEnds] = useState({ isAtStart: true, isAtEnd: false });
  const scroll = (by: number) => row.current?.scrollBy({ left: by, behavior: "smooth" });
  const look = ({ scrollLeft, scrollWidth, clientWidth }: HTMLElement) =>
    setEnds({ isAtStart: scrollLeft <= 0, isAtEnd: scrollLeft >= scrollWidth - clientWidth - nearTheEnd });

  return (
    <DiscoverPanel
      title="Featured Providers"
      aside={
        Boolean(query.data?.length) && (
          <div className="flex gap-1">
            <Button
              variant="outline"
              size="icon-sm"
              aria-label="Scroll left"
              disabled={ends.isAtStart}
              onClick={() => scroll(-step)}
            >
              <ChevronLeft aria-hidden />
            </Button>
            <Button
              variant="outline"
              size="icon-sm"
              aria-label="Scroll right"
              disabled={ends.isAtEnd}
              onClick={() => scroll(step)}
            >
              <ChevronRight aria-hidden />
            </Button>
          </div>
        )
      }
      query={query}
      waiting={{ count: 5, className: "h-40 w-56 shrink-0" }}
      layout="flex gap-3 overflow-hidden pb-2"
      empty={emptyText("No providers match your filters", "No featured providers available", narrowing)}
    >
      {(providers) => (
        <ul
          ref={row}
          onScroll={(event) => look(event.currentTarget)}
          // The upper padding leaves room for the focus rings that the scrolling would cut off.
          className={cn(sidewaysRow, "-mt-1 pt-1 [scrollbar-width:none]")}
        >
          {providers.map((provider, at) => (
            <li key={provider.id} className="w-56">
              <FeaturedCard provider={provider} place={at + 1} />
            </li>
          ))}
        </ul>
      )}
    </DiscoverPanel>
  );
}

/**
 * Colours for the first places, in order. The length of this list also decides how many cards get
 * a numbered disc.
 */
const discs = [
  "bg-accent text-accent-foreground",
  "bg-secondary text-secondary-foreground",
  "bg-medal-bronze text-background",
];

/**
 * The place is the card's position in the row and counts from 1, hence the index place - 1: the
 * second card takes discs[1], and the fourth gets no disc. The fixed height and width match the
 * placeholders, so the row doesn't jump when the cards arrive.
 */
function FeaturedCard({ provider, place }: { provider: FeaturedProvider; place: number }) {
  return (
    <RecordLink
      kind="provider"
      id={provider.id}
      className="flex h-40 flex-col rounded-lg border bg-card transition-colors hover:border-primary/40"
    >
      <div className="flex items-center gap-2.5 p-3 pb-0">
        <div className="relative">
          <Portrait name={provider.name} picture={provider.avatar_url} className="size-10" />
          {place <= discs.length && (
            <span
              className={cn(
                "absolute -right-1 -bottom-1 flex size-4.5 items-center justify-center rounded-full text-10 font-bold ring-2 ring-card",
                discs[place - 1],
              )}
            >
              {place}
            </span>
          )}
        </div>
        <span className="flex min-w-0 items-center gap-1 text-xs font-semibold text-foreground">
          <span className="truncate">{provider.name}</span>
          {provider.is_verified && <VerifiedMark />}
        </span>
      </div>
      <ProviderFigures provider={provider} className="px-3 pt-3" />
      <div className="mt-auto flex items-center justify-between gap-2 border-t px-3 py-2 text-xs text-muted-foreground">
        <span>
          Signals <span className="figure font-semibold text-foreground">{grouped(provider.total_signals ?? 0)}</span>
        </span>
        <Badge variant="outline">View</Badge>
      </div>
    </RecordLink>
  );
}
