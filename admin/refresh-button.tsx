import { RefreshCw } from "lucide-react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";

interface RefreshButtonProps {
  /** The queries that it reads again. */
  reads: { refetch: () => unknown; isFetching: boolean }[];
  /** The button's name, if only its icon is to be shown. */
  label?: string;
}

/** Reads again what a console page shows. It turns during every such read, not only its own. */
export function RefreshButton({ reads, label }: RefreshButtonProps) {
  const isBusy = reads.some((read) => read.isFetching);
  return (
    <Button
      variant="outline"
      size={label ? "icon" : "default"}
      aria-label={label}
      // A button that is really disabled would lose the focus with each press.
      aria-disabled={isBusy}
      className="aria-disabled:opacity-50"
      onClick={() => {
        if (!isBusy) for (const read of reads) read.refetch();
      }}
    >
      <RefreshCw aria-hidden className={cn(isBusy && "animate-spin")} />
      {!label && <span className="max-sm:sr-only">Refresh</span>}
    </Button>
  );
}
