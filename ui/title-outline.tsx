import { cn } from "./cn";
import { Skeleton } from "./skeleton";

/** The shape of a page's title, its icon and the sentence below it. */
export const TitleOutline = ({ className }: { className?: string }) => (
  <div className={cn("flex h-12 gap-3", className)}>
    <Skeleton className="mt-0.5 size-8 rounded-lg" />
    <div className="space-y-2.5 pt-1">
      <Skeleton className="h-5 w-40" />
      <Skeleton className="h-3.5 w-56" />
    </div>
  </div>
);
