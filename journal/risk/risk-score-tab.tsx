/*
 * Shows a finished risk score, the factors behind it and advice for the weaker ones. RiskScoreTab
 * picks a band for the overall figure, which colours the card, the number, the badge and the bar,
 * and counts the factors by status. The same factors then go to FactorRow, for one bar each, and
 * to Recommendations, which looks up a text by factor name. The components keep no state, so what
 * they show follows from their props alone.
 */
import { CircleCheck, ShieldCheck, TrendingDown, TriangleAlert } from "lucide-react";
import { Badge } from "~/ui/badge";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { Progress } from "~/ui/progress";
import { RiskFactorStatusIcon, statusLooks } from "./risk-factor-status-icon";
import type { RiskFactor, RiskScore } from "./risk-score";

/**
 * Must stay ordered from the highest threshold down, because the lookup takes the first band that
 * the score reaches: 79 misses 80 and lands in Good. A new threshold also needs a new range text
 * and new column widths below the bar, where Poor spans 40 points and gets 2fr while the others
 * span 20 and get 1fr. The class names are written out in full because Tailwind finds them by
 * scanning the source text.
 */
const bands = [
  { from: 80, range: "80-100", label: "Excellent", text: "text-buy", card: "border-buy/40", bar: "*:bg-buy" },
  { from: 60, range: "60-80", label: "Good", text: "text-primary", card: "border-primary/40", bar: "*:bg-primary" },
  { from: 40, range: "40-60", label: "Fair", text: "text-warning", card: "border-warning/40", bar: "*:bg-warning" },
  { from: 0, range: "0-40", label: "Poor", text: "text-sell", card: "border-sell/40", bar: "*:bg-sell" },
] as const;

/**
 * Keyed by the factor names, so a name added to RiskFactor without a text here fails the type
 * check. The texts are shown for factors with status warning or danger.
 */
const advice: Record<RiskFactor["name"], string> = {
  Concentration: "Reduce exposure in your largest position to improve diversification.",
  Drawdown: "Consider reducing position sizes or pausing new trades until recovery.",
  Correlation: "Your positions are highly correlated. Diversify into different asset classes.",
  Diversification: "Add positions in different assets to improve portfolio balance.",
  "Provider Mix": "Follow signals from more providers to reduce single-provider risk.",
};

/**
 * Sets the order of the counts below the bar. A status that no factor has is still listed, with 0.
 */
const statuses = ["good", "warning", "danger"] as const;

interface RiskScoreTabProps {
  score: RiskScore;
  /**
   * Appears just in the line under the title; the score has been worked out before it gets here.
   */
  positions: number;
}

/** One figure for how well the open portfolio is protected, what it is made of, and what would raise it. */
export function RiskScoreTab({ score: { overall, factors }, positions }: RiskScoreTabProps) {
  // Any score from 0 to 100 finds a band, since the last one starts at 0. The fallback is there
  // for the type, as find may return undefined, and it would also show NaN or a negative score as
  // Poor.
  const band = bands.find(({ from }) => overall >= from) ?? bands[3];
  return (
    <>
      <Card className={band.card}>
        <CardHeader className="flex-row items-center justify-between gap-3 sm:p-4">
          <div className="flex items-center gap-3">
            <ShieldCheck className={cn("size-6 shrink-0", band.text)} aria-hidden />
            <div>
              <CardTitle>Portfolio Risk Score</CardTitle>
              <p className="mt-1 text-xs text-muted-foreground">Based on {counted(positions, "open position")}</p>
              <p className="text-xs text-muted-foreground">The signals that you track: the higher, the safer</p>
            </div>
          </div>
          <div className="text-right">
            <p className={cn("figure text-4xl leading-10 font-bold", band.text)}>{overall}</p>
            <Badge variant="outline" className={cn("border-current/40", band.text)}>
              {band.label}
            </Badge>
          </div>
        </CardHeader>
        <CardContent className="space-y-2 sm:p-4 sm:pt-0">
          <Progress value={overall} aria-label="Portfolio Risk Score" className={band.bar} />
          {/* Each name stands below its part of the bar. */}
          <p className="grid grid-cols-[2fr_1fr_1fr_1fr] text-center text-10 text-muted-foreground">
            {[...bands].reverse().map(({ label, range }) => (
              <span key={label}>
                {label} <span className="whitespace-nowrap max-sm:block">({range})</span>
              </span>
            ))}
          </p>
          <ul className="flex flex-wrap gap-x-5 gap-y-1 pt-2 text-xs">
            {statuses.map((status) => (
              <li key={status} className="flex items-center gap-1.5">
                <RiskFactorStatusIcon status={status} />
                {factors.filter((factor) => factor.status === status).length} {statusLooks[status].name}
              </li>
            ))}
          </ul>
        </CardContent>
      </Card>
      <div className="grid grid-cols-1 items-start gap-4 lg:grid-cols-2">
        <Card>
          <CardHeader>
            <CardTitle>Risk Factor Analysis</CardTitle>
          </CardHeader>
          <CardContent>
            <ul className="space-y-4">
              {factors.map((factor) => (
                <FactorRow key={factor.name} factor={factor} />
              ))}
            </ul>
          </CardContent>
        </Card>
        <Recommendations factors={factors} />
      </div>
    </>
  );
}

/**
 * The status was chosen from the unrounded score, while the number is rounded for display. With 7
 * of 23 positions in one asset, Concentration is 69.57: it reads 70 but keeps the look of a
 * warning, because 70 wasn't reached.
 */
const FactorRow = ({ factor: { name, weight, score, status } }: { factor: RiskFactor }) => (
  <li className="space-y-1.5">
    <div className="flex items-center gap-2 text-xs">
      <RiskFactorStatusIcon status={status} />
      <span className="font-medium text-foreground">{name}</span>
      <Badge variant="outline">{weight}% weight</Badge>
      <span className={cn("figure ml-auto text-sm font-bold", statusLooks[status].text)}>{score.toFixed(0)}</span>
    </div>
    <Progress value={score} aria-label={name} className={statusLooks[status].bar} />
  </li>
);

/**
 * Takes the first three factors that aren't good in the order riskScore lists them, not by how low
 * they score. If all five are weak, the advice for Diversification and Provider Mix is left out.
 * If none is, a single entry says that all is well, so the list is never empty.
 */
function Recommendations({ factors }: { factors: RiskFactor[] }) {
  const weak = factors.filter(({ status }) => status !== "good").slice(0, 3);
  return (
    <Card>
      <CardHeader>
        <CardTitle>Recommendations</CardTitle>
      </CardHeader>
      <CardContent>
        <ul className="space-y-3">
          {weak.map(({ name }) => (
            <li key={name} className="flex gap-2.5 text-xs">
              {name === "Drawdown" ? (
                <TrendingDown className="mt-px size-4 shrink-0 text-sell" aria-hidden />
              ) : (
                <TriangleAlert className="mt-px size-4 shrink-0 text-warning" aria-hidden />
              )}
              <Advice title={name} text={advice[name]} />
            </li>
          ))}
          {weak.length === 0 && (
            <li className="flex gap-2.5 text-xs">
              <CircleCheck className="mt-px size-4 shrink-0 text-buy" aria-hidden />
              <Advice
                title="All Risk Factors Healthy"
                text="Your portfolio is well-balanced. Continue monitoring as you open new positions."
              />
            </li>
          )}
        </ul>
      </CardContent>
    </Card>
  );
}

/**
 * The title is a block inside the paragraph, which puts it on its own line while both texts remain
 * one item beside the icon.
 */
const Advice = ({ title, text }: { title: string; text: string }) => (
  <p>
    <strong className="block font-semibold text-foreground">{title}</strong>
    <span className="text-muted-foreground">{text}</span>
  </p>
);
