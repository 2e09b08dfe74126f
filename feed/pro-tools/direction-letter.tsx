/*
 * Shows a direction as one coloured letter, read out as a whole word; whatever isn't exactly "buy"
 * shows as a sell.
 */
import { directionColor } from "~/signals/signal-colors";
import { cn } from "~/ui/cn";

export const DirectionLetter = ({ direction }: { direction: string }) => {
  const isBuy = direction === "buy";
  return (
    <span className={cn("font-mono text-xs font-bold", directionColor(direction))}>
      <span aria-hidden>{isBuy ? "B" : "S"}</span>
      <span className="sr-only">{isBuy ? "buy" : "sell"}</span>
    </span>
  );
};
