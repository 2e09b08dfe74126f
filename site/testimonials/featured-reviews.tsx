/*
 * Shows one review out of a list, with arrows and dots to move between them. A single index in
 * state decides which one is seen, and the arrows and dots do nothing but set it. The reviews are
 * all rendered at once; those not chosen are hidden by visibility, which keeps their room but
 * takes them away from screen readers too.
 */
import { ChevronLeft, ChevronRight } from "lucide-react";
import { useState } from "react";
import type { Review } from "~/site/built/reviews";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { ReviewText } from "./review-card";

/** One good review at a time. */
export function FeaturedReviews({ reviews }: { reviews: Review[] }) {
  // A position in the list, not an id, so it relies on a list that doesn't shrink while the card
  // is mounted.
  const [index, setIndex] = useState(0);
  // Both arrows wrap around by this count. With five reviews, Next at index 4 gives 5 % 5 = 0, and
  // Previous at index 0 gives (0 - 1 + 5) % 5 = 4. Without the added count, -1 % 5 would stay -1
  // in JavaScript and no review would be seen. With fewer than two reviews the controls are left
  // out.
  const count = reviews.length;
  return (
    <Card className="flex flex-col p-5 sm:p-6">
      <h2 className="mb-5 text-sm font-semibold text-foreground">Featured Reviews</h2>
      {/* All reviews lie in the same grid cell, so that the page below doesn't move with their length. */}
      <div className="grid grow grid-cols-1">
        {reviews.map((review, at) => (
          <div key={review.id} className={cn("col-start-1 row-start-1", at !== index && "invisible")}>
            <ReviewText review={review} className="text-base text-foreground" />
          </div>
        ))}
      </div>
      {count > 1 && (
        <div className="mt-5 flex items-center justify-between gap-3">
          <Button
            type="button"
            variant="outline"
            size="icon"
            aria-label="Previous review"
            onClick={() => setIndex((index - 1 + count) % count)}
          >
            <ChevronLeft aria-hidden />
          </Button>
          <div className="flex">
            {reviews.map(({ id }, at) => (
              <button
                key={id}
                type="button"
                aria-label={`Go to review ${at + 1}`}
                aria-current={at === index || undefined}
                onClick={() => setIndex(at)}
                className="reach group flex h-8 min-w-8 pointer-coarse:min-w-10 items-center justify-center"
              >
                <span
                  className={cn(
                    "h-2 rounded-full transition-all",
                    at === index ? "w-6 bg-foreground" : "w-2 bg-muted-foreground/50 group-hover:bg-muted-foreground",
                  )}
                />
              </button>
            ))}
          </div>
          <Button
            type="button"
            variant="outline"
            size="icon"
            aria-label="Next review"
            onClick={() => setIndex((index + 1) % count)}
          >
            <ChevronRight aria-hidden />
          </Button>
        </div>
      )}
    </Card>
  );
}
