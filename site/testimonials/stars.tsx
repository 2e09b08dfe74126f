/*
 * Draws ratings as rows of stars, filling each star whose value is at most the rating, so 4 fills
 * the first four and 3.5 only three.
 */
import { Star } from "lucide-react";
import { cn } from "~/ui/cn";

/**
 * Also the choices in the rating field, so they must stay within the schema's range.
 */
export const starValues = [1, 2, 3, 4, 5];

export const StarIcon = ({ isFilled, className = "size-4" }: { isFilled: boolean; className?: string }) => (
  <Star
    aria-hidden
    className={cn(className, isFilled ? "fill-primary text-primary" : "fill-transparent text-muted-foreground/60")}
  />
);

/** A rating as five stars. */
export const Stars = ({ rating, className }: { rating: number; className?: string }) => (
  <span role="img" aria-label={`${rating} out of 5 stars`} className={cn("inline-flex gap-0.5", className)}>
    {starValues.map((value) => (
      <StarIcon key={value} isFilled={value <= rating} />
    ))}
  </span>
);
