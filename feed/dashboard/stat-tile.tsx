import { cn } from "~/ui/cn";
import { PulsingDot } from "~/ui/pulsing-dot";
import { Skeleton } from "~/ui/skeleton";

interface StatTileProps {
  label: string;
  /** Undefined while it isn't known. */
  value?: string | number;
  /** It changes right now. */
  pulse?: boolean;
  variant?: "buy" | "sell";
  subInfo?: string;
  subVariant?: "buy" | "primary";
}

const inks = { buy: "text-buy", sell: "text-sell", primary: "text-primary" };

/** One figure of a row of them, in a `dl`. */
export const StatTile = ({ label, value, pulse, variant, subInfo, subVariant }: StatTileProps) => (
  <div className="min-w-0 rounded-sm bg-secondary/50 px-1.5 py-2 sm:px-3">
    <dt className="truncate text-10 font-medium text-muted-foreground uppercase sm:tracking-wide">{label}</dt>
    <dd
      className={cn(
        "figure flex h-7 items-center gap-1.5 text-xl font-bold",
        variant ? inks[variant] : "text-foreground",
      )}
    >
      {value ?? <Skeleton className="h-5 w-8" />}
      {pulse && <PulsingDot className="bg-buy" />}
    </dd>
    {/* Keeps its line when there is nothing to say, so that all tiles are of one height. */}
    <dd className={cn("h-4 truncate text-xs", subVariant ? inks[subVariant] : "text-muted-foreground")}>{subInfo}</dd>
  </div>
);
