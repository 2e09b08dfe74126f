/*
 * Runs the risk-reward calculator: it keeps the typed texts, and works out direction and results
 * anew on every render. The first result fills the main figure and the bar, and all results get a
 * card below. As nothing derived is stored, the figures cannot lag behind the fields. Without a
 * result, a hint or a dash takes the place of the main figure.
 */
import { Scale, TrendingDown, TrendingUp } from "lucide-react";
import { useState } from "react";
import { Calculator } from "~/tools/calculator/calculator";
import { plainFigure } from "~/tools/calculator/figures";
import { MainResult, NoResult } from "~/tools/calculator/results";
import { ToolHeader } from "~/tools/calculator/tool-header";
import type { Direction } from "~/tools/forex/direction-buttons";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { directionOf, formatRatio, riskRewardResults, type TakeProfitSlot } from "./risk-reward";
import { RiskRewardBar } from "./risk-reward-bar";
import { RiskRewardResultCard } from "./risk-reward-result-card";
import { TakeProfitFields } from "./take-profit-fields";

/**
 * The length of this list sets how many targets there can be, since fields are only switched on
 * and off and never added. The first one starts switched on. It is the initial state of every
 * mounted tool, so updates must build a new list instead of changing this one.
 */
const noTargets: TakeProfitSlot[] = [
  { price: "", isEnabled: true },
  { price: "", isEnabled: false },
  { price: "", isEnabled: false },
];

export function RiskRewardTool() {
  // Prices stay texts, so that half-typed input such as "1." remains in the field as it is.
  const [entry, setEntry] = useState("");
  const [stop, setStop] = useState("");
  const [slots, setSlots] = useState(noTargets);
  // Null while a price is missing or unreadable, or when both are equal; the badge is then left
  // out.
  const direction = directionOf(entry, stop);
  const results = riskRewardResults(entry, stop, slots);
  // The first target that counts, which need not be TP1. For a purchase at 100 with targets at 99
  // and 102, TP1 is dropped and the main figure shows TP2. It is undefined if no target counts.
  const [primary] = results;

  // The result area has three states. A usable target shows its ratio; otherwise two filled price
  // fields lead to the hint, and anything less to the dash. That second test looks at the texts
  // only, so equal or unreadable prices lead to the hint as well.
  return (
    <>
      <ToolHeader icon={Scale} title="Risk-Reward Calculator" line="Visualize your R:R and breakeven win rate" />
      <Calculator
        inputs={
          <>
            <div className="flex h-6 items-center justify-between">
              <h3 className="text-base font-semibold text-foreground">Trade Setup</h3>
              {direction && <Detected direction={direction} />}
            </div>
            <div className="grid grid-cols-2 gap-3">
              <LabelledNumber label="Entry Price" placeholder="e.g. 1.08500" value={entry} onChange={setEntry} />
              <div className="[&_input]:border-sell/60">
                <LabelledNumber label="Stop Loss" placeholder="e.g. 1.08200" value={stop} onChange={setStop} />
              </div>
            </div>
            <TakeProfitFields slots={slots} onChange={setSlots} />
          </>
        }
        result={
          primary ? (
            <MainResult
              caption={`${primary.label} Risk : Reward`}
              value={formatRatio(primary.ratio)}
              note={`At ${formatRatio(primary.ratio)} R:R, you only need to win ${plainFigure(primary.breakevenWinRate, 1)}% of trades to break even.`}
            />
          ) : entry && stop ? (
            <NoResult icon={Scale} text={hintFor(slots)} />
          ) : (
            <MainResult caption="Risk : Reward" value="—" className="border-border bg-card" />
          )
        }
      >
        {primary && (
          <>
            <RiskRewardBar {...primary} />
            <section aria-labelledby="detailed-results" className="flex flex-col gap-2">
              <h3 id="detailed-results" className="text-sm text-muted-foreground">
                Detailed Results — click to expand
              </h3>
              {results.map((result) => (
                <RiskRewardResultCard key={result.label} result={result} />
              ))}
            </section>
          </>
        )}
      </Calculator>
      <WhyItMatters />
    </>
  );
}

/**
 * Looks at the first slot alone: if it has a text, that text or the prices above did not yield a
 * result, and otherwise a target is asked for.
 */
const hintFor = ([first]: TakeProfitSlot[]) =>
  first?.price
    ? "Check your values. For a BUY, TP must be above entry. For a SELL, TP must be below entry."
    : "Enter at least one take profit target to see results.";

function Detected({ direction }: { direction: Direction }) {
  // The direction also serves as the variant of the badge, so its two values must exist as
  // variants there.
  const Trend = direction === "buy" ? TrendingUp : TrendingDown;
  return (
    <Badge variant={direction}>
      <Trend aria-hidden className="size-3" />
      {direction.toUpperCase()} Detected
    </Badge>
  );
}

/**
 * The percentages are fixed text and follow 1 / (1 + ratio): 1 / 3 is about 33%, and 1 / 4 is 25%.
 */
const WhyItMatters = () => (
  <Card className="space-y-2 p-4 text-sm leading-relaxed text-pretty text-muted-foreground sm:p-5">
    <h3 className="text-base font-semibold text-foreground">Why Risk-Reward Ratio Matters</h3>
    <p>
      With a favourable ratio you can earn although you lose more often than you win: at 1:2 a win rate of 33% breaks
      even, at 1:3 one of 25%. An edge comes from the ratio and from the size of your positions, not from winning every
      trade.
    </p>
    <p>
      The table of expected values shows what each risked dollar brings on average at a win rate. Above zero, a strategy
      earns over time; the higher the ratio, the longer the losing streak it survives.
    </p>
  </Card>
);
