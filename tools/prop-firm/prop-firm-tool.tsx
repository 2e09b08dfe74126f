/*
 * Puts the challenge planner together: fields on one side, verdict, figures and chart on the
 * other. PropFirmTool holds the inputs as its only state and derives the plan from them at each
 * render. The same plan goes to the fields, the tiles, the rows, the note and the chart, so they
 * can't contradict one another. An edit travels back through onChange, is merged into the inputs
 * and starts the next render.
 */
import { Activity, CalendarDays, type LucideIcon, ShieldCheck, Target, Trophy } from "lucide-react";
import { useState } from "react";
import { Calculator } from "~/tools/calculator/calculator";
import { figure, money } from "~/tools/calculator/figures";
import { type ResultRow, ResultRows } from "~/tools/calculator/results";
import { ToolHeader } from "~/tools/calculator/tool-header";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { ChallengeFields } from "./challenge-fields";
import { type ChallengeInputs, type ChallengePlan, challengePlan } from "./challenge-plan";
import { ExpectedEquityChart } from "./expected-equity-chart";
import { VerdictNote, VerdictPill } from "./verdict";

/**
 * Shown before anything is typed. The page's summary describes this very case with its result of
 * $39,000, so the two should change together.
 */
const usualChallenge: ChallengeInputs = {
  accountSize: 100_000,
  profitTargetPct: 8,
  maxDrawdownPct: 10,
  maxDailyLossPct: 5,
  challengeDays: 30,
  tradesPerDay: 2,
  rrRatio: 2,
  winRatePct: 55,
};

export function PropFirmTool() {
  // The fields report only what changed, so each change is spread over the previous inputs. The
  // updater form makes sure that two changes in quick succession don't overwrite each other.
  const [inputs, setInputs] = useState(usualChallenge);
  // Deliberately not kept in state, where it could lag behind the inputs. The chart gets inputs
  // and plan spread together, plus the duration under the name days that equityDays expects.
  const plan = challengePlan(inputs);
  return (
    <>
      <ToolHeader
        icon={Trophy}
        title="Prop Firm Challenge Planner"
        line="Set your challenge rules, plan your strategy, see if the math works"
      />
      <Calculator
        label="Your Challenge Plan"
        inputs={
          <ChallengeFields
            inputs={inputs}
            plan={plan}
            onChange={(change) => setInputs((before) => ({ ...before, ...change }))}
          />
        }
        result={
          <div className="flex flex-col items-start justify-center gap-2 rounded-lg border px-4 py-3 max-lg:shadow-lg">
            <VerdictPill verdict={plan.verdict} />
            <p className="text-xs text-muted-foreground">
              <span className="figure font-semibold text-foreground sm:text-sm">{money(plan.expectedProfit)}</span>{" "}
              expected,{" "}
              <span className="figure font-semibold text-foreground sm:text-sm">{money(plan.profitTarget)}</span> needed
            </p>
          </div>
        }
      >
        <PlanTiles plan={plan} />
        <ResultRows rows={planRows(plan)} />
        <VerdictNote plan={plan} days={inputs.challengeDays} />
        <ExpectedEquityChart {...inputs} {...plan} days={inputs.challengeDays} />
        <p className="text-xs leading-relaxed text-pretty text-muted-foreground">
          This planner uses expected-value math based on your inputs. Real trading involves variance, slippage, and
          emotional factors that affect outcomes. Use this as a planning tool, not a guarantee.
        </p>
      </Calculator>
    </>
  );
}

/**
 * The pips caption assumes $10 per pip, whatever the reader trades: a daily target of $266.67 is
 * shown as about 26.7 pips. The wins needed are the expected number of wins, and the amount per
 * win is the target spread over them, so 8000 / 33 is about $242.42.
 */
const PlanTiles = ({ plan }: { plan: ChallengePlan }) => (
  <FigureRow className="grid-cols-2">
    <PlanStatTile
      icon={CalendarDays}
      label="Daily Target"
      value={money(plan.dailyTarget)}
      caption={`${figure(plan.dailyTarget / 10, 1)} pips @ $10/pip`}
    />
    <PlanStatTile
      icon={Target}
      label="Per Winning Trade"
      value={money(plan.profitPerWinNeeded)}
      caption={`${plan.totalWinningTrades} wins needed total`}
    />
    <PlanStatTile
      icon={ShieldCheck}
      label="Risk per Trade"
      value={money(plan.riskPerTrade)}
      caption={`${plan.recommendedRiskPct}% of account`}
    />
    <PlanStatTile
      icon={Activity}
      label="Expected Profit"
      value={money(plan.expectedProfit)}
      caption={`EV ${money(plan.evPerTrade)}/trade`}
    />
  </FigureRow>
);

interface PlanStatTileProps {
  icon: LucideIcon;
  label: string;
  /**
   * Already formatted, because the tile chooses the letter size by the length of this text: from
   * 12 characters on it is smaller.
   */
  value: string;
  caption?: string;
}

/**
 * The icon is renamed with a capital letter because JSX takes a lowercase tag for an HTML element.
 * It is hidden from screen readers, as the label beside it says the same.
 */
const PlanStatTile = ({ icon: Icon, label, value, caption }: PlanStatTileProps) => (
  <FigureTile
    label={
      <span className="flex items-center gap-1.5">
        <Icon aria-hidden className="size-3.5 shrink-0" />
        {label}
      </span>
    }
    // Smaller letters, since millions with cents need more room.
    value={value.length > 11 ? <span className="text-sm">{value}</span> : value}
    note={caption}
  />
);

/**
 * Only a gain gets the buy colour; exactly 0 is shown like a loss.
 */
const colourOf = (amount: number) => (amount > 0 ? "text-buy" : "text-sell");

/**
 * The safety buffer is the expected profit plus the permitted drawdown. It turns negative when the
 * average course alone would break the limit: an expected loss of $12,000 with $10,000 allowed
 * gives -$2,000. The plus is added here by hand for values from 0 upwards, while money writes the
 * rest.
 */
const planRows = (plan: ChallengePlan): ResultRow[] => [
  ["Winning trades needed", `${plan.totalWinningTrades} of ${plan.totalTrades}`],
  ["Max losing streak before breach", `${plan.maxConsecLosses} trades`],
  ["Safety buffer", money(plan.safetyBuffer), colourOf(plan.safetyBuffer)],
  [
    "Expected value per trade",
    `${plan.evPerTrade >= 0 ? "+" : ""}${money(plan.evPerTrade)}`,
    colourOf(plan.evPerTrade),
  ],
];
