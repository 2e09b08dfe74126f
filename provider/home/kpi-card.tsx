import { type LucideIcon, Minus, TrendingDown, TrendingUp } from "lucide-react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { Skeleton } from "~/ui/skeleton";
import { deltaLook, type KpiDelta } from "./kpi-delta";
import { Sparkline } from "./sparkline";

const tones = {
  primary: { square: "brand-tint", line: "hsl(var(--primary-line))" },
  buy: { square: "bg-buy/12 text-buy", line: "hsl(var(--buy))" },
  sell: { square: "bg-sell/12 text-sell", line: "hsl(var(--sell))" },
  muted: { square: "bg-muted text-muted-foreground", line: "hsl(var(--muted-foreground))" },
};

export interface KpiCardProps {
  icon: LucideIcon;
  tone?: keyof typeof tones;
  label: string;
  /** Shown as it is; undefined while it isn't known. */
  value: string | number | undefined;
  /** Colour of the figure, where that says something. */
  ink?: string;
  hint?: string;
  /** Null while there is none, for a figure that can have one. */
  delta?: KpiDelta | null;
  /** The latest values, oldest first. */
  sparkline?: readonly number[];
  sparklineColor?: string;
}

/** A figure that a provider is measured by, and how it moves. */
export function KpiCard({
  icon: Icon,
  tone = "primary",
  label,
  value,
  ink = "text-foreground",
  hint,
  delta,
  sparkline = [],
  sparklineColor,
}: KpiCardProps) {
  return (
    // On phones a tile is too narrow for a line beside its name: there it stands beside the change, below the figure.
    <Card className="grid min-w-0 grid-cols-[minmax(0,1fr)_auto] content-start gap-x-2 p-3 sm:gap-y-1.5 sm:p-4">
      <div className="flex h-6 items-center gap-2 max-sm:col-span-2 max-sm:mb-1.5">
        <span
          aria-hidden
          className={cn("flex size-6 shrink-0 items-center justify-center rounded-sm", tones[tone].square)}
        >
          <Icon className="size-3.5" />
        </span>
        <span className="line-clamp-2 text-10 leading-3 font-medium tracking-wide text-muted-foreground uppercase">
          {label}
        </span>
      </div>
      {sparkline.length > 1 && (
        <Sparkline
          data={sparkline}
          color={sparklineColor ?? tones[tone].line}
          ariaLabel={`${label} trend`}
          className="col-start-2 self-center max-sm:order-1"
        />
      )}
      <div className="items-baseline gap-2 max-sm:contents sm:col-span-2 sm:flex">
        <span className={cn("figure text-2xl leading-8 font-bold max-sm:col-span-2", ink)}>
          {value ?? <Skeleton className="my-1 h-6 w-16" />}
        </span>
        {/* Its line is kept on phones, where the change comes after the figure and would push the page down. */}
        {delta !== undefined && <span className="flex items-center max-sm:h-4.5">{delta && <Delta {...delta} />}</span>}
      </div>
      <p className="col-span-2 text-xs text-muted-foreground max-sm:order-2 max-sm:mt-1">{hint ?? delta?.label}</p>
    </Card>
  );
}

const arrows = { up: TrendingUp, down: TrendingDown, flat: Minus };
const inks = { buy: "text-buy", sell: "text-sell", muted: "text-muted-foreground" };

function Delta(delta: KpiDelta) {
  const { direction, mood, text, words } = deltaLook(delta);
  const Arrow = arrows[direction];
  return (
    <span
      role="img"
      aria-label={words}
      className={cn("figure flex items-center gap-1 text-xs font-medium", inks[mood])}
    >
      <Arrow className="size-3" />
      {text}
    </span>
  );
}
