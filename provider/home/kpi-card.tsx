import { type LucideIcon, Minus, TrendingDown, TrendingUp } from "lucide-react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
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
  /** Shown as it is. */
  value: string | number;
  hint?: string;
  delta?: KpiDelta;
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
  hint,
  delta,
  sparkline = [],
  sparklineColor,
}: KpiCardProps) {
  return (
    <Card className="flex min-w-0 flex-col gap-2 p-3 sm:p-4">
      <div className="flex h-6 items-center gap-2">
        <span
          aria-hidden
          className={cn("flex size-6 shrink-0 items-center justify-center rounded-sm", tones[tone].square)}
        >
          <Icon className="size-3.5" />
        </span>
        <span className="min-w-0 flex-1 truncate text-10 font-medium tracking-wide text-muted-foreground uppercase">
          {label}
        </span>
        {sparkline.length > 1 && (
          <Sparkline data={sparkline} color={sparklineColor ?? tones[tone].line} ariaLabel={`${label} trend`} />
        )}
      </div>
      <div className="flex flex-wrap items-baseline gap-x-2">
        <span className="figure text-2xl leading-8 font-bold text-foreground">{value}</span>
        {delta && <Delta {...delta} />}
      </div>
      <p className="truncate text-11 text-muted-foreground">{hint ?? delta?.label}</p>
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
      className={cn("figure flex items-center gap-1 text-11 font-medium", inks[mood])}
    >
      <Arrow className="size-3" />
      {text}
    </span>
  );
}
