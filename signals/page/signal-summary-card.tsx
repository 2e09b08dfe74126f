/*
 * Renders a small card with a signal's basic facts as a definition list. The asset and the
 * direction have a row in any case, while the ratio, the timeframe and the risk level get one only
 * if there is a value. The ratio is worked out here from the signal's levels, and Row lays out
 * each pair.
 */
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { directionColor, riskColor } from "../signal-colors";
import { rewardToRisk, signalLevels } from "../signal-levels";
import type { SignalDetails } from "./signal-details";

export function SignalSummaryCard({ signal }: { signal: SignalDetails }) {
  const { asset, direction, timeframe, risk_level: risk } = signal;
  const { entry, stop, tp1 } = signalLevels(signal);
  // Uses the first target only. A ratio of 2 is written as "1:2.00", and without a ratio the row
  // is left out.
  const ratio = rewardToRisk(entry, stop, tp1);
  return (
    <Card className="px-3 pt-3 pb-1">
      <h2 className="mb-1 text-sm font-semibold">Signal Summary</h2>
      <dl className="divide-y text-xs">
        <Row name="Asset" value={asset} className="font-mono" />
        <Row name="Direction" value={direction.toUpperCase()} className={directionColor(direction)} />
        {ratio && <Row name="Risk:Reward" value={`1:${ratio.toFixed(2)}`} className="figure" />}
        {timeframe && <Row name="Timeframe" value={timeframe.toUpperCase()} />}
        {risk && <Row name="Risk Level" value={risk} className={cn("capitalize", riskColor(risk))} />}
      </dl>
    </Card>
  );
}

/**
 * The caller's classes are handed over after the defaults, so that a direction or risk color can
 * replace the plain text color.
 */
const Row = ({ name, value, className }: { name: string; value: string; className?: string }) => (
  <div className="flex items-center justify-between gap-3 py-2">
    <dt className="text-muted-foreground">{name}</dt>
    <dd className={cn("font-semibold text-foreground", className)}>{value}</dd>
  </div>
);
