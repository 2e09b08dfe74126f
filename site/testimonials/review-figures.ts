/*
 * Works out what the testimonials page shows, from a list that must come newest first; nothing
 * here looks at dates. The functions leave the given list as it is.
 */
import type { Review } from "~/site/built/reviews";

export type ReviewerFilter = "all" | "follower" | "provider";
export type ReviewOrder = "newest" | "highest" | "lowest";

type Rated = Pick<Review, "rating">;

/** All other types of users count as traders. */
export const isByProvider = ({ user_type }: Pick<Review, "user_type">): boolean =>
  user_type.toLowerCase().includes("provider");

/**
 * An empty list gives 0 for the average and the shares, since 0 / 0 would be NaN.
 */
export function reviewFigures(reviews: Rated[]) {
  const total = reviews.length;
  const countOf = (stars: number) => reviews.filter(({ rating }) => rating === stars).length;
  return {
    total,
    average: total > 0 ? reviews.reduce((sum, { rating }) => sum + rating, 0) / total : 0,
    fiveStars: countOf(5),
    breakdown: [5, 4, 3, 2, 1].map((stars) => ({
      stars,
      count: countOf(stars),
      share: total > 0 ? (countOf(stars) / total) * 100 : 0,
    })),
  };
}

/**
 * Filters before it cuts, so older good reviews move up when newer ones have few stars.
 */
export const featuredReviews = <R extends Rated>(reviews: R[]): R[] =>
  reviews.filter(({ rating }) => rating >= 4).slice(0, 5);

/** The reviews to show, which come newest first. Those with the same rating stay in that order. */
export function shownReviews<R extends Pick<Review, "rating" | "user_type">>(
  reviews: R[],
  filter: ReviewerFilter,
  order: ReviewOrder,
): R[] {
  // For "follower" the right side is false, so whoever isn't a provider passes.
  const shown = reviews.filter((review) => filter === "all" || isByProvider(review) === (filter === "provider"));
  if (order === "newest") return shown;
  const direction = order === "highest" ? -1 : 1;
  // For "highest", ratings 5 and 3 give -1 * 2 = -2, which puts the 5 first.
  return shown.toSorted((a, b) => direction * (a.rating - b.rating));
}
