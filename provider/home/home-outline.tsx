import { FiguresOutline } from "~/ui/figure-tile";
import { Skeleton } from "~/ui/skeleton";

/** A provider's home while nothing of it is known. */
export const HomeOutline = () => (
  <div role="status" aria-label="Loading your dashboard" className="flex flex-col gap-4 lg:gap-6">
    <Skeleton className="h-12 rounded-lg" />
    <Skeleton className="h-36 rounded-lg" />
    <FiguresOutline height="h-28" />
    <Skeleton className="h-80 rounded-lg" />
  </div>
);
