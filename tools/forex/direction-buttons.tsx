/*
 * Draws two buttons for the direction of a trade and marks the one that equals `value`. Nothing is
 * stored here: a click hands its direction to the parent, whose next `value` moves the mark. A
 * click on the chosen button reports the same direction again.
 */
import { ArrowDownRight, ArrowUpRight } from "lucide-react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";

export type Direction = "buy" | "sell";

/**
 * `as const` keeps "buy" and "sell" as literal types, so that they fit `Direction` in the click
 * handler. The hover classes repeat the chosen colours, which keeps a chosen button's look under
 * the pointer.
 */
const directions = [
  { direction: "buy", icon: ArrowUpRight, chosen: "border-buy bg-buy/12 text-buy hover:border-buy hover:bg-buy/12" },
  {
    direction: "sell",
    icon: ArrowDownRight,
    chosen: "border-sell bg-sell/12 text-sell hover:border-sell hover:bg-sell/12",
  },
] as const;

interface DirectionButtonsProps {
  value: Direction;
  onChange: (direction: Direction) => void;
}

/** Whether a position gains when the price rises or when it falls. */
export const DirectionButtons = ({ value, onChange }: DirectionButtonsProps) => (
  <div className="space-y-1.5">
    <span className="text-xs leading-none font-medium text-muted-foreground">Direction</span>
    <fieldset aria-label="Direction" className="grid min-w-0 grid-cols-2 gap-2">
      {directions.map(({ direction, icon: Icon, chosen }) => (
        <Button
          key={direction}
          type="button"
          variant="outline"
          aria-pressed={direction === value}
          onClick={() => onChange(direction)}
          className={cn("h-9 font-semibold max-sm:h-11", direction === value ? chosen : "text-muted-foreground")}
        >
          <Icon aria-hidden />
          {direction.toUpperCase()}
        </Button>
      ))}
    </fieldset>
  </div>
);
