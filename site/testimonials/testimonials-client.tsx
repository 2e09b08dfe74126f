/*
 * Shows the reviews with their figures, a featured selection and a list that can be filtered and
 * sorted. The only state is the chosen filter and order; the rest is worked out from the given
 * reviews on each render, so nothing can fall out of step. The figures and the featured reviews
 * use the whole list, and only the lower list follows the two choices.
 */
import { useState } from "react";
import { FilterSelect } from "~/core/filter-select";
import type { Review } from "~/site/built/reviews";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { FeaturedReviews } from "./featured-reviews";
import { RatingBreakdown } from "./rating-breakdown";
import { ReviewText } from "./review-card";
import { featuredReviews, type ReviewerFilter, type ReviewOrder, reviewFigures, shownReviews } from "./review-figures";

/**
 * Each pair is the value for the code and the label for the tab, in the order of the tabs. The
 * value also appears in the text for an empty list, as in "No provider reviews match the current
 * filter."
 */
const filters: [ReviewerFilter, string][] = [
  ["all", "All"],
  ["follower", "Followers"],
  ["provider", "Providers"],
];

/**
 * Pairs of value and label again; the first is also the order that the list starts with.
 */
const orders: [ReviewOrder, string][] = [
  ["newest", "Newest"],
  ["highest", "Highest Rated"],
  ["lowest", "Lowest Rated"],
];

/** What members say, as of the last build of the site; newest first. */
export function TestimonialsClient({ testimonials }: { testimonials: Review[] }) {
  // Drives the tabs as well as the list. The tabs report a plain string, and the cast holds
  // because their values come from the filters above. There is a single panel whose value follows
  // the filter, so it belongs to whichever tab is active.
  const [filter, setFilter] = useState<ReviewerFilter>("all");
  const [order, setOrder] = useState<ReviewOrder>("newest");
  // Without reviews the tiles, the featured card and the breakdown are left out, and the empty
  // state below remains.
  const figures = reviewFigures(testimonials);
  // Can be empty although there are reviews, such as when each has three stars or fewer. The
  // breakdown is then shown without the featured card.
  const featured = featuredReviews(testimonials);
  // With two provider reviews among seven, the "Providers" tab reads "2 showing" at the top and
  // "Showing 2 of 7 reviews" at the bottom.
  const shown = shownReviews(testimonials, filter, order);
  return (
    <div className="flex flex-col gap-6">
      {figures.total > 0 && (
        <>
          <FigureRow>
            <FigureTile label="Total Reviews" value={figures.total} />
            <FigureTile
              label="Avg. Rating"
              value={
                <span>
                  {figures.average.toFixed(1)}
                  <span className="text-sm font-medium text-muted-foreground">/5</span>
                </span>
              }
            />
            <FigureTile label="5-Star Reviews" value={figures.fiveStars} />
            <FigureTile label="Verified Users" value={figures.total} />
          </FigureRow>
          <div className="grid grid-cols-1 gap-4 lg:grid-cols-[minmax(0,3fr)_minmax(0,2fr)]">
            {featured.length > 0 && <FeaturedReviews reviews={featured} />}
            <RatingBreakdown {...figures} />
          </div>
        </>
      )}
      <Tabs value={filter} onValueChange={(value) => setFilter(value as ReviewerFilter)} className="mt-4">
        <div className="flex flex-wrap items-baseline justify-between gap-2">
          <h2 className="text-xl font-bold tracking-tight">Latest reviews</h2>
          <p className="text-sm text-muted-foreground">{shown.length} showing</p>
        </div>
        <div
          role="toolbar"
          aria-label="Filter and sort reviews"
          className="mt-4 flex flex-wrap items-center justify-between gap-3"
        >
          <TabsList aria-label="Filter reviews by user type">
            {filters.map(([value, label]) => (
              <TabsTrigger key={value} value={value} className="text-xs">
                {label}
              </TabsTrigger>
            ))}
          </TabsList>
          <FilterSelect name="Sort reviews" value={order} options={orders} onChange={setOrder} />
        </div>
        <TabsContent value={filter} className="mt-4">
          {shown.length > 0 ? (
            <ul className="grid grid-cols-1 gap-4 md:grid-cols-2">
              {shown.map((review) => (
                <li key={review.id}>
                  <Card className="h-full p-5">
                    <ReviewText review={review} className="line-clamp-4" />
                  </Card>
                </li>
              ))}
            </ul>
          ) : (
            <EmptyState
              title="No reviews to show yet"
              text={
                filter === "all"
                  ? "Be the first to share your Vornacle experience."
                  : `No ${filter} reviews match the current filter.`
              }
            />
          )}
        </TabsContent>
      </Tabs>
      <p className="text-xs text-muted-foreground">
        Showing {shown.length} of {testimonials.length} reviews
      </p>
    </div>
  );
}
