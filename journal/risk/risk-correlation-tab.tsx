/*
 * Shows which held assets move together: counts by risk level, a list of pairs, an explanation
 * and, when at least one pair is high, a warning. The pairs arrive already computed and graded, so
 * nothing here works out a correlation or a level. Two scales meet in a row: the frame follows the
 * given riskLevel, while the colour of the figure comes from the correlation itself. Direction is
 * a third cue, taken from the sign alone.
 */
import { Link2, TrendingDown, TrendingUp, TriangleAlert } from "lucide-react";
import { Alert, AlertDescription, AlertTitle } from "~/ui/alert";
import { Badge } from "~/ui/badge";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { plainPercent } from "~/ui/format/percent";
import type { CorrelationPair } from "./correlation-pairs";

/**
 * One entry per risk level, looked up directly by a pair's riskLevel. A low pair adds no classes
 * and keeps the plain border of the row.
 */
const frames = { high: "border-sell/40 bg-sell/5", medium: "border-primary/40 bg-primary/5", low: "" };

/**
 * Picks the colour from strength first and sign second. For example, 0.5 and -0.5 are both muted,
 * 0.7 gets the primary colour, 0.85 the sell colour, and -0.85 the buy colour.
 */
function strengthColor(correlation: number): string {
  const strength = Math.abs(correlation);
  // This has to come before the sign test, or a weak negative correlation would be coloured like a
  // strong one.
  if (strength < 0.6) return "text-muted-foreground";
  // A negative correlation of 0.6 or more in strength has one colour, however strong it is, since
  // opposite moves offset each other.
  if (correlation < 0) return "text-buy";
  return strength >= 0.8 ? "text-sell" : "text-primary";
}

interface RiskCorrelationTabProps {
  /**
   * Correlations are fractions such as 0.72, not percentages. A combination of asset1 and asset2
   * should occur once, because the two names joined by a space are the React key of the row. The
   * rows keep the order of this array.
   */
  pairs: CorrelationPair[];
  /** How many different assets are held. */
  assets: number;
}

/** Which of the held assets rise and fall together. */
export function RiskCorrelationTab({ pairs, assets }: RiskCorrelationTabProps) {
  // Counts the pairs of one level by walking the list again on each call. Low pairs are in the
  // list below but in neither of the two counts.
  const count = (level: CorrelationPair["riskLevel"]) => pairs.filter(({ riskLevel }) => riskLevel === level).length;
  // Kept in a variable because the tile and the warning both use it, so the two numbers cannot
  // differ.
  const high = count("high");
  return (
    <>
      <FigureRow className="sm:grid-cols-3">
        <FigureTile label="High Risk Pairs" value={high} note="Correlation > 80%" className="text-sell" />
        <FigureTile
          label="Medium Risk Pairs"
          value={count("medium")}
          note="Correlation 65-80%"
          className="text-primary"
        />
        <FigureTile label="Unique Assets" value={assets} note="In your portfolio" />
      </FigureRow>
      <Card>
        <CardHeader>
          <CardTitle>Correlated Positions</CardTitle>
        </CardHeader>
        <CardContent>
          {pairs.length === 0 ? (
            <EmptyState
              icon={Link2}
              title="No Significant Correlations"
              text="Your current positions don't have significant correlations, which is good for diversification."
            />
          ) : (
            <ul className="space-y-2">
              {pairs.map((pair) => (
                <Pair key={`${pair.asset1} ${pair.asset2}`} pair={pair} />
              ))}
            </ul>
          )}
        </CardContent>
      </Card>
      <Card>
        <CardHeader>
          <CardTitle>Understanding Correlation Risk</CardTitle>
        </CardHeader>
        <CardContent className="space-y-4">
          <dl className="grid gap-4 text-xs sm:grid-cols-2">
            <div>
              <dt className="font-semibold text-foreground">Positive Correlation</dt>
              <dd className="mt-1 text-muted-foreground">
                Assets that move in the same direction. If one drops, the other likely will too, amplifying your losses.
              </dd>
            </div>
            <div>
              <dt className="font-semibold text-foreground">Negative Correlation</dt>
              <dd className="mt-1 text-muted-foreground">
                Assets that move in opposite directions. These can provide natural hedging and reduce overall portfolio
                risk.
              </dd>
            </div>
          </dl>
          {high > 0 && (
            <Alert variant="destructive">
              <TriangleAlert aria-hidden className="size-4" />
              <AlertTitle>Correlation Warning</AlertTitle>
              <AlertDescription>
                You have {high} highly correlated pair(s). Consider diversifying into uncorrelated assets to reduce
                risk.
              </AlertDescription>
            </Alert>
          )}
        </CardContent>
      </Card>
    </>
  );
}

function Pair({ pair }: { pair: CorrelationPair }) {
  // The correlation is multiplied by 100 for display, so 0.72 is written as 72 percent. The plus
  // sign is added by hand, for positive values only.
  const { asset1, asset2, correlation, combinedExposure, riskLevel } = pair;
  // Decides the plus sign, the link colour, the arrow and the wording together. Exactly 0 falls on
  // the opposite side.
  const isTogether = correlation > 0;
  // Held under a capitalised name because JSX treats a lowercase tag as an HTML element, not as a
  // component.
  const Direction = isTogether ? TrendingUp : TrendingDown;
  return (
    <li className={cn("flex flex-wrap items-center gap-x-4 gap-y-2 rounded-md border p-3 text-xs", frames[riskLevel])}>
      <span className="flex items-center gap-1.5">
        <Badge variant="outline">{asset1}</Badge>
        <Link2 className={cn("size-3.5", isTogether ? "text-sell" : "text-primary")} aria-hidden />
        <Badge variant="outline">{asset2}</Badge>
      </span>
      <span className="text-muted-foreground">
        Correlation{" "}
        <strong className={cn("figure text-sm", strengthColor(correlation))}>
          {isTogether && "+"}
          {plainPercent(correlation * 100)}
        </strong>
      </span>
      <Badge variant="outline" className="capitalize">
        {riskLevel}
      </Badge>
      <span className="text-muted-foreground">Combined Positions: {combinedExposure}</span>
      <span className={cn("flex items-center gap-1 sm:ml-auto", isTogether ? "text-sell" : "text-primary")}>
        <Direction className="size-3.5" aria-hidden />
        {isTogether ? "Move together" : "Move opposite"}
      </span>
    </li>
  );
}
