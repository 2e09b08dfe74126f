/*
 * Lets the visitor set a balance, a risk per trade and a number of losses, and shows what such a
 * streak does to the account. Those three inputs are the state; everything else is derived from
 * them on each render through one simulation. Its result feeds the main figure, the summary rows,
 * the warning and the table of losses. Without a valid balance the result is null and those parts
 * give way to a hint, while the general tables below stay.
 */
import { TrendingDown } from "lucide-react";
import { useState } from "react";
import { NoteBox } from "~/site/content/text-blocks";
import { Calculator } from "~/tools/calculator/calculator";
import { Presets } from "~/tools/calculator/choices";
import { MainResult, NoResult, ResultRows } from "~/tools/calculator/results";
import { SliderField } from "~/tools/calculator/slider-field";
import { ToolHeader } from "~/tools/calculator/tool-header";
import { WarningBox } from "~/tools/calculator/warning-box";
import { Badge } from "~/ui/badge";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { amountIn } from "~/ui/form/typed-number";
import { simulateLosses } from "./drawdown";
import { LossTable } from "./loss-table";
import { RecoveryTable } from "./recovery-table";
import { alarming, caution, drawdownSeverity, severityBadge } from "./severity";
import { ThresholdTable } from "./threshold-table";
import { useDeviceFigures } from "./use-device-figures";

/**
 * Pairs of amount and label, such as 5000 and "5k". The const assertion keeps each pair a tuple
 * instead of a loose array of numbers and strings.
 */
const balances = [1, 5, 10, 25, 50, 100].map((thousands) => [thousands * 1000, `${thousands}k`] as const);

/**
 * Picks the warning by the unrounded drawdown. The limits run from high to low and the first match
 * wins, so 64.2% gets the critical text and not the severe one. Below 20% there is none, even
 * where the severity is already "Caution".
 */
function warningOf(percent: number): string | null {
  if (percent >= 50)
    return "Critical drawdown. You need to double your remaining account just to break even. Most professional traders never let drawdown exceed 10-15%.";
  if (percent >= 30)
    return "Severe drawdown. Recovery becomes exponentially harder past 30%. Consider reducing risk per trade immediately.";
  return percent >= 20
    ? "Significant drawdown. The recovery required is growing non-linearly. Review your risk management strategy."
    : null;
}

/**
 * Goes by the gain needed, not by the loss. A gain of 100% belongs to a drawdown of 50%, and one
 * of 50% to a drawdown of a third. Smaller gains get the caution colour, however small they are.
 */
const recoveryColour = (percent: number) => (percent >= 100 ? "text-sell" : percent >= 50 ? alarming : caution);

export function DrawdownTool() {
  // Kept as text, so that the field can be empty or half typed. The presets write their amount
  // back as text too, which leaves one source for the balance.
  const [balanceText, setBalanceText] = useState("10000");
  const [risk, setRisk] = useState(2);
  const [losses, setLosses] = useState(5);
  // One formatter for this component and the tables it is passed to, so they all write numbers in
  // the same way.
  const figure = useDeviceFigures();

  const start = amountIn(balanceText);
  // The sliders keep the risk at 0.5 or more and the losses at 1 or more, so the balance is what
  // can make this null. The initial values give 10,000 × 0.98^5 = 9,039.21, a drawdown of 9.6% and
  // a recovery of 10.6%.
  const result = simulateLosses(start, risk, losses);
  // Zero stands in when there is no result, so that the lookup has a number. The severity is then
  // not shown.
  const severity = drawdownSeverity(result?.totalDrawdownPct ?? 0);
  // Null both without a result and for a drawdown under 20%; either way the box is left out.
  const warning = result && warningOf(result.totalDrawdownPct);

  return (
    <>
      <ToolHeader
        icon={TrendingDown}
        title="Drawdown Calculator"
        line="See how losses compound and what recovery requires"
      />
      <Calculator
        inputs={
          <>
            <p className="text-sm text-muted-foreground">See how consecutive losses erode your account</p>
            <div className="space-y-2">
              <LabelledNumber
                label="Starting Balance"
                before="$"
                isAmount
                placeholder="10000"
                value={balanceText}
                onChange={setBalanceText}
              />
              <Presets
                name="Starting Balance"
                value={Number(balanceText)}
                presets={balances}
                onChoose={(balance) => setBalanceText(String(balance))}
              />
            </div>
            <SliderField
              label="Risk Per Trade"
              value={risk}
              min={0.5}
              max={5}
              step={0.1}
              onChange={setRisk}
              text={`${risk.toFixed(1)}%`}
              note={`$${figure((risk / 100) * start)} per trade`}
              marks={["0.5%", "1%", "2%", "3%", "5%"]}
            />
            <SliderField
              label="Consecutive Losses"
              value={losses}
              min={1}
              max={20}
              step={1}
              onChange={setLosses}
              text={String(losses)}
              note="losing trades in a row"
              marks={["1", "5", "10", "15", "20"]}
            />
          </>
        }
        result={
          result ? (
            <MainResult
              caption="Total Drawdown"
              value={`-${figure(result.totalDrawdownPct, 1)}%`}
              valueClassName="text-sell"
              note={
                <>
                  <Badge variant={severityBadge(result.totalDrawdownPct)}>{severity.label}</Badge> after {losses}{" "}
                  consecutive {losses > 1 ? "losses" : "loss"}
                </>
              }
              className={severity.tint}
            />
          ) : (
            <NoResult icon={TrendingDown} text="Enter a valid starting balance to see results" />
          )
        }
      >
        {result && (
          <ResultRows
            rows={[
              ["Remaining Balance", `$${figure(result.finalBalance)}`],
              ["Amount Lost", `-$${figure(start - result.finalBalance)}`, "text-sell"],
              ["Recovery Needed", `+${figure(result.recoveryNeeded, 1)}%`, recoveryColour(result.recoveryNeeded)],
            ]}
          />
        )}
        {warning && <WarningBox>{warning}</WarningBox>}
      </Calculator>
      {result && <LossTable start={start} steps={result.steps} figure={figure} />}
      <RecoveryTable figure={figure} />
      <NoteBox title="Risk management matters more than win rate">
        A trader who wins 40% of the time and risks 1% a trade outlasts one who wins 60% and risks 5%: the losing streak
        that hardly marks the first account cripples the second. Risk 0.5% to 2% of your account per trade.
      </NoteBox>
      <ThresholdTable />
    </>
  );
}
