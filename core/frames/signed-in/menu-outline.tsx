import { cn } from "~/ui/cn";
import { Skeleton } from "~/ui/skeleton";

const lines = ["w-20", "w-24", "w-16", "w-14", "w-16", "w-20"];

/** The sidebar until it is known whose menu it holds: that of the wrong role would jump into the right one. */
export const MenuOutline = () => (
  <div aria-hidden className="flex animate-pulse flex-col gap-4 px-4.5 py-2">
    <div className="mb-2 flex items-center gap-2">
      <Skeleton className="size-7 rounded-full" />
      <Skeleton className="h-3 w-24" />
    </div>
    {lines.map((width, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they never change
      <div key={position} className="flex items-center gap-2.5">
        <Skeleton className="size-4 rounded-sm" />
        <Skeleton className={cn("h-3", width)} />
      </div>
    ))}
  </div>
);
