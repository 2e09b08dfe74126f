/*
 * A fixed placeholder built from `Skeleton` blocks, without props or state. It stacks a head, a
 * body with three equal boxes and a foot, divided by thin lines, with a strip along the left edge.
 */
import { Skeleton } from "./skeleton";

/** The shape of a signal card while the signals are on their way. */
export function SignalCardSkeleton() {
  // The strip is positioned absolutely, so it takes no room in the stack; `relative` on the card
  // anchors it and `overflow-hidden` cuts it to the rounded corners. Its `border-0` keeps off the
  // line that `divide-y` would give it as one of the card's children.
  return (
    <div className="relative divide-y divide-border/30 overflow-hidden rounded-lg border bg-card">
      <div className="absolute inset-y-0 left-0 w-0.5 border-0 bg-muted" />
      <div className="space-y-2 px-4 pt-3 pb-2.5">
        <div className="flex items-center gap-2">
          <Skeleton className="size-6 rounded-full" />
          <Skeleton className="h-3 w-24" />
        </div>
        <div className="flex items-center gap-2">
          <Skeleton className="h-4 w-16" />
          <Skeleton className="h-4 w-10 rounded-sm" />
          <Skeleton className="h-4 w-14 rounded-sm" />
          <Skeleton className="ml-auto h-3 w-12" />
        </div>
      </div>
      <div className="space-y-2 px-4 py-3">
        <div className="flex items-end justify-between">
          <Skeleton className="h-4 w-16" />
          <Skeleton className="h-8 w-20" />
        </div>
        <div className="grid grid-cols-3 gap-1.5">
          <Skeleton className="h-12" />
          <Skeleton className="h-12" />
          <Skeleton className="h-12" />
        </div>
      </div>
      <div className="flex items-center justify-between px-4 py-2">
        <div className="flex gap-1">
          <Skeleton className="size-7" />
          <Skeleton className="size-7" />
        </div>
        <Skeleton className="h-7 w-20" />
      </div>
    </div>
  );
}
