import { Skeleton } from "~/ui/skeleton";

const rows = ["first", "second", "third", "fourth", "fifth"];

/** Rows with a picture and two lines, until the real ones are there. */
export const LoadingRows = ({ label }: { label: string }) => (
  <div role="status" aria-label={label} className="space-y-1">
    {rows.map((row) => (
      <div key={row} className="flex items-center gap-3 px-3 py-2.5 sm:px-4">
        <Skeleton className="size-11 shrink-0 rounded-full" />
        <div className="flex-1 space-y-2">
          <Skeleton className="h-3.5 w-2/5" />
          <Skeleton className="h-3 w-4/5" />
        </div>
      </div>
    ))}
  </div>
);
