/*
 * Shows four counts of what goes on in the feed and, below them, a link to the signal that is
 * nearest to its entry. `statusCounts` derives both from the same list of signals, so the count of
 * near signals and the link agree. While signals load or after an error, the tiles get a marker
 * instead of a number, and an error also hides the link.
 */
import { ChevronRight } from "lucide-react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useActionableSignals } from "~/feed/actionable/use-actionable-signals";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { PulsingDot } from "~/ui/pulsing-dot";
import { DirectionLetter } from "./direction-letter";
import { statusCounts } from "./status-counts";

export function SignalStatusStrip() {
  const { push } = useLocaleRouter();
  const { signals, isLoading, error } = useActionableSignals("all", 50);
  // The last two counts are parts of `active`, so the four don't add up to a total. A sell from
  // 100 with its stop at 105 counts as active and, once the price is down to 95, as break-even
  // too; at 102 it counts as active and at risk.
  const { near, active, breakEven, atRisk, closest } = statusCounts(signals);
  // The error is asked first, so a failed read shows as unknown even if it is being tried again.
  const shown = (count: number) => (error ? null : isLoading ? undefined : count);
  return (
    <div className="flex flex-col gap-2">
      <FigureRow className="grow grid-cols-4">
        <Count label="Near" count={shown(near)} ink="text-primary" pulse="bg-primary" />
        <Count label="Active" count={shown(active)} ink="text-buy" pulse="bg-buy" />
        <Count label="BE" hint="can move their stop to the entry" count={shown(breakEven)} ink="text-warning" />
        <Count label="Risk" hint="are on their way to the stop" count={shown(atRisk)} ink="text-sell" />
      </FigureRow>
      {closest && !error && (
        <button
          type="button"
          onClick={() => push(`/signals/${closest.id}`)}
          className="reach flex h-9 items-center gap-2 rounded-sm border px-3 text-xs transition-colors hover:border-primary/30 hover:bg-secondary"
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
  label: string;
  /** Explains an abbreviated label. */
  hint?: string;
  /** Undefined while it is being counted, null when it isn't known. */
  count: number | null | undefined;
  /**
   * A text colour class for the whole tile.
   */
  ink: string;
  /** The colour of a dot that pulses while the count isn't 0. */
  pulse?: string;
}

/**
 * A count of 0, null or undefined goes to the tile as it is, which keeps the three apart there.
 * Only a larger one is formatted and may get the dot.
 */
const Count = ({ label, hint, count, ink, pulse }: CountProps) => (
  <FigureTile
    label={
      <span title={hint && `Running trades that ${hint}`}>
        {label}
        {hint && <span className="sr-only">: running trades that {hint}</span>}
      </span>
    }
    value={
      count && (
        <>
          {grouped(count)}
          {pulse && <PulsingDot className={pulse} />}
        </>
      )
    }
    className={ink}
  />
);
