import { Card } from "~/ui/card";
import { SignalCardSkeleton } from "~/ui/signal-card-skeleton";
import { Skeleton } from "~/ui/skeleton";
import { TitleOutline } from "~/ui/title-outline";

const waiting = ["first", "second", "third", "fourth", "fifth"];

/** The explorer while its signals are on their way: those that wait for their entry in one row, below them the list. */
export const ExplorerOutline = () => (
  <>
    <TitleOutline className="sm:h-16.5" />
    <Skeleton className="h-9 w-96 max-w-full" />
    <div className="mb-2 space-y-3">
      <Skeleton className="h-5 w-40 max-sm:mb-7" />
      <div className="flex gap-3 overflow-hidden *:w-68 *:shrink-0">
        {waiting.map((name) => (
          <SignalCardSkeleton key={name} />
        ))}
      </div>
    </div>
    <Card className="h-96 animate-pulse" />
  </>
);
