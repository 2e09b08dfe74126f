import { ChevronRight, Crosshair, type LucideIcon, ShieldAlert, TrendingUp, Undo2 } from "lucide-react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useActionableSignals } from "~/feed/actionable/use-actionable-signals";
import { cn } from "~/ui/cn";
import { plainPercent } from "~/ui/format/percent";
import { PulsingDot } from "~/ui/pulsing-dot";
import { DirectionLetter } from "./direction-letter";
import { statusCounts } from "./status-counts";

export function SignalStatusStrip() {
  const { push } = useLocaleRouter();
  const { near, active, breakEven, atRisk, closest } = statusCounts(useActionableSignals("all", 50).signals);
  return (
    <div className="flex flex-col gap-2">
      <dl className="grid grow grid-cols-4 gap-1.5 sm:gap-2">
        <Count icon={Crosshair} label="Near" count={near} ink="text-primary" pulse="bg-primary" />
        <Count icon={TrendingUp} label="Active" count={active} ink="text-buy" pulse="bg-buy" />
        <Count icon={Undo2} label="BE" hint="can move their stop to the entry" count={breakEven} ink="text-warning" />
        <Count icon={ShieldAlert} label="Risk" hint="are on their way to the stop" count={atRisk} ink="text-sell" />
      </dl>
      {closest && (
        <button
          type="button"
          onClick={() => push(`/signals/${closest.id}`)}
          className="flex h-9 items-center gap-2 rounded-sm border px-3 text-xs transition-colors hover:border-primary/30 hover:bg-secondary"
        >
          <span className="font-semibold text-foreground">{closest.asset}</span>
          <DirectionLetter direction={closest.direction} />
          <span className="figure ml-auto font-semibold text-primary">
            {plainPercent(closest._distancePct ?? 0, 2)}
          </span>
          <ChevronRight className="size-3.5 text-muted-foreground" aria-hidden />
        </button>
      )}
    </div>
  );
}

interface CountProps {
  icon: LucideIcon;
  label: string;
  /** What the letters stand for. */
  hint?: string;
  count: number;
  ink: string;
  /** Shown while there is something to count. */
  pulse?: string;
}

const Count = ({ icon: Icon, label, hint, count, ink, pulse }: CountProps) => (
  <div
    title={hint && `${count} running trades ${hint}`}
    className="flex min-w-0 flex-col justify-center rounded-sm bg-secondary/50 px-2 py-2 sm:px-3"
  >
    <dt className="text-10 text-muted-foreground max-sm:sr-only">
      {label}
      {hint && <span className="sr-only">: running trades that {hint}</span>}
    </dt>
    <dd className={cn("figure order-first flex items-center gap-1.5 text-xl leading-7 font-bold", ink)}>
      <Icon className="size-4 shrink-0" aria-hidden />
      {count}
      {pulse && count > 0 && <PulsingDot className={pulse} />}
    </dd>
  </div>
);
