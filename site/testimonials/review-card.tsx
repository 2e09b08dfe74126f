/*
 * Lays out a single review with its writer, stars and quote, for both the featured card and the
 * list. It adds no card of its own, so the caller supplies the frame.
 */
import type { ReactNode } from "react";
import type { Review } from "~/site/built/reviews";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { Portrait } from "~/ui/portrait";
import { isByProvider } from "./review-figures";
import { Stars } from "./stars";

interface ReviewTextProps {
  review: Review;
  /**
   * Goes to the quote and not to the whole figure, which is how the list cuts long texts to four
   * lines.
   */
  className?: string;
  /** Beside the stars. */
  children?: ReactNode;
}

/** Who wrote it, what they are here, how many stars they gave, and why. */
export function ReviewText({ review, className, children }: ReviewTextProps) {
  // An empty name is passed over just like a missing one. A nameless "follower" is thus shown as
  // "follower", while the badge still says "Trader".
  const name = review.display_name || review.user_type || "Trader";
  return (
    <figure className="flex h-full flex-col gap-4">
      <figcaption className="flex items-center gap-3">
        <Portrait name={name} picture={review.photo_url} className="size-10" />
        <div className="min-w-0">
          <p className="truncate text-sm font-semibold text-foreground">{name}</p>
          <Stars rating={review.rating} className="mt-1" />
        </div>
        <Badge variant={isByProvider(review) ? "warning" : "muted"} className="ml-auto shrink-0 self-start">
          {isByProvider(review) ? "Signal Provider" : "Trader"}
        </Badge>
      </figcaption>
      <blockquote className={cn("text-sm leading-relaxed wrap-anywhere text-muted-foreground", className)}>
        “{review.content}”
      </blockquote>
      {children}
    </figure>
  );
}
