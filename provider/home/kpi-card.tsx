import { type LucideIcon, Minus, TrendingDown, TrendingUp } from "lucide-react";
import { cn } from "~/ui/cn";
import { FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { deltaLook, type KpiDelta } from "./kpi-delta";
import { Sparkline } from "./sparkline";

export interface KpiCardProps {
  icon: LucideIcon;
  label: string;
  /** Shown as it is; undefined while it isn't known. */
  value: string | number | undefined;
  /** Colour of the figure, where that says something. */
  ink?: string;
  hint?: string;
  /** The change; null for a figure that has none yet. */
  delta?: KpiDelta | null;
  /** The latest values, oldest first. */
  sparkline?: readonly number[];
  /** The colour of the sparkline. */
  tone?: "buy" | "sell";
}

/** A figure that a provider is measured by, and how it moves. */
export function KpiCard({
  icon,
  label,
  value,
  ink = "text-foreground",
  hint,
  delta,
  sparkline = [],
  tone = "buy",
}: KpiCardProps) {
  return (
    <FigureTile
      icon={icon}
      label={label}
      value={
        value === undefined ? undefined : (
          <span className={ink}>{typeof value === "number" ? grouped(value) : value}</span>
        )
      }
      note={
        <>
          <span className="flex justify-between gap-2">
            {hint}
            {sparkline.length > 1 && (
              <Sparkline
                data={sparkline}
                width={44}
                height={16}
                color={`hsl(var(--${tone}))`}
                ariaLabel={`${label} trend`}
              />
            )}
          </span>
          {delta && <Delta {...delta} />}
        </>
      }
    />
  );
}

const arrows = { up: TrendingUp, down: TrendingDown, flat: Minus };
const inks = { buy: "text-buy", sell: "text-sell", muted: "text-muted-foreground" };

function Delta(delta: KpiDelta) {
  const { direction, mood, text, words } = deltaLook(delta);
  const Arrow = arrows[direction];
  return (
    <span role="img" aria-label={words} className="block">
      <span className={cn("figure font-medium", inks[mood])}>
        <Arrow className="mr-1 inline size-3" />
        {text}
      </span>{" "}
      {delta.label}
    </span>
  );
}
