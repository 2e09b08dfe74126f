import { CircleAlert } from "lucide-react";
import type { ReactNode } from "react";
import { Button } from "~/ui/button";

/** Says above settings that they are not the stored ones. */
export const UnreadSettings = ({ onRetry, children }: { onRetry: () => unknown; children: ReactNode }) => (
  <div role="alert" className="flex flex-wrap items-center gap-3 border-b px-4 py-3 text-xs sm:px-5">
    <CircleAlert aria-hidden className="size-4 shrink-0 text-destructive" />
    <p className="min-w-48 flex-1">{children}</p>
    <Button variant="outline" size="sm" onClick={() => onRetry()}>
      Try again
    </Button>
  </div>
);
