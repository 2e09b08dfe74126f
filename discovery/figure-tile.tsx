import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { Skeleton } from "~/ui/skeleton";

interface FigureTileProps {
  icon: LucideIcon;
  label: string;
  /** Undefined while it isn't known. */
  value: string | undefined;
  /** A small line under the label. */
  note?: ReactNode;
  /** The figure that people came for. */
  isDeciding?: boolean;
  /** Its colour is that of the figure. */
  className?: string;
}

/** One of the figures at the top of a page. Stands in a `dl`. */
export const FigureTile = ({ icon: Icon, label, value, note, isDeciding, className }: FigureTileProps) => (
  <Card className={cn("flex min-w-0 flex-col-reverse justify-end gap-0.5 p-3", className)}>
    <dt className="flex items-center gap-1.5 text-10 font-medium text-muted-foreground">
      <Icon aria-hidden className="size-3 shrink-0 max-sm:hidden" />
      <span className="truncate">{label}</span>
    </dt>
    <dd className={cn("figure truncate font-bold", isDeciding ? "text-2xl leading-8" : "text-xl leading-7")}>
      {value ?? <Skeleton className="my-1 h-5 w-16 max-w-full" />}
    </dd>
    {note && <dd className="-order-1 text-xs text-muted-foreground">{note}</dd>}
  </Card>
);
