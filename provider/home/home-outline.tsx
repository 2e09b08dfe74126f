import { Skeleton } from "~/ui/skeleton";

/** A provider's home while nothing of it is known. */
export const HomeOutline = () => (
  <div role="status" aria-label="Loading your dashboard" className="flex flex-col gap-4 lg:gap-6">
    <Skeleton className="h-12 rounded-lg" />
    <Skeleton className="h-36 rounded-lg" />
    <div className="grid grid-cols-2 gap-2 sm:gap-3 lg:grid-cols-4">
      {["first", "second", "third", "fourth"].map((tile) => (
        <Skeleton key={tile} className="h-28 rounded-lg" />
      ))}
    </div>
    <Skeleton className="h-80 rounded-lg" />
  </div>
);
