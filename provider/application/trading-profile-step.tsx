/*
 * Renders the questions about what the provider trades, how often, for how long and at what risk.
 * Markets allow several answers and are kept as a list, while the other three hold one string
 * each. Only the markets are required, so only they are given an error; the rest may stay blank.
 * As the parent owns the answers, each change is sent up through `updateData`.
 */
import { ChartCandlestick, Repeat, ShieldCheck, Timer } from "lucide-react";
import { toggled } from "~/auth/onboarding/steps";
import { cn } from "~/ui/cn";
import { AnswerField } from "./answer-field";
import { CheckCard } from "./check-card";
import { ChoiceAnswer } from "./choice-answer";
import { StepTitle } from "./step-title";
import type { StepProps } from "./wizard-data";

/**
 * The keys are stored and joined for staff, as in "Markets: indices, forex"; the names appear on
 * the cards only. The cards follow the order written here, whatever the order of picking.
 */
const markets = { forex: "Forex", crypto: "Crypto", indices: "Indices", commodities: "Commodities", stocks: "Stocks" };
/**
 * The unit stands in the label only, since the text for staff names it in front: "5-15" is sent as
 * "Trades/week: 5-15".
 */
const frequencies = { "1-5": "1-5 trades", "5-15": "5-15 trades", "15-30": "15-30 trades", "30+": "30+ trades" };
const holdingTimes = {
  scalp: "Scalp (minutes to hours)",
  intraday: "Intraday (same day)",
  swing: "Swing (days to weeks)",
  position: "Position (weeks to months)",
};
/**
 * The percent sign is added when the row is built, so "1-2" is sent as "Risk/trade: 1-2%". Without
 * an answer the line is "Risk/trade: %", which `withoutBlanks` recognises and removes.
 */
const risks = { "0.5-1": "0.5% - 1%", "1-2": "1% - 2%", "2-3": "2% - 3%", "3+": "3%+" };

export function TradingProfileStep({
  data,
  updateData,
  errors,
}: StepProps<"markets" | "tradesPerWeek" | "holdingTime" | "riskPerTrade">) {
  // `aria-invalid` is taken out of the ties under the name `isWrong`, so it isn't set on the
  // fieldset; it draws the ring there and is handed to each card instead. `updateData` replaces a
  // field as a whole, so a click must send the complete new list of markets and not just the one
  // that was clicked.
  return (
    <>
      <StepTitle title="Trading Profile">
        Define your trading style. This helps followers find providers that match their risk tolerance.
      </StepTitle>
      <div className="flex flex-col gap-6">
        <AnswerField icon={ChartCandlestick} label="Primary Trading Instrument(s)" isRequired error={errors.markets}>
          {({ "aria-invalid": isWrong, ...ties }) => (
            <fieldset
              {...ties}
              className={cn(
                "grid grid-cols-2 gap-2 rounded-lg sm:grid-cols-3",
                isWrong && "ring-1 ring-destructive ring-offset-4 ring-offset-black",
              )}
            >
              {Object.entries(markets).map(([market, name]) => (
                <CheckCard
                  key={market}
                  title={name}
                  isChecked={data.markets.includes(market)}
                  isWrong={isWrong}
                  onChange={() => updateData("markets", toggled(data.markets, market))}
                  className="p-3 has-data-[state=checked]:bg-primary has-data-[state=checked]:text-primary-foreground"
                />
              ))}
            </fieldset>
          )}
        </AnswerField>
        <ChoiceAnswer
          icon={Repeat}
          label="Average Trades Per Week"
          choices={frequencies}
          placeholder="Select frequency"
          value={data.tradesPerWeek}
          onChange={(trades) => updateData("tradesPerWeek", trades)}
        />
        <ChoiceAnswer
          icon={Timer}
          label="Typical Holding Time"
          choices={holdingTimes}
          placeholder="Select holding time"
          value={data.holdingTime}
          onChange={(time) => updateData("holdingTime", time)}
        />
        <ChoiceAnswer
          icon={ShieldCheck}
          label="Typical Risk Per Trade (%)"
          info="We collect this to match followers with providers who suit their risk appetite. Lower risk does not mean worse performance. For now, followers see it on your profile."
          hint="Consistency and risk control are valued over aggressive sizing."
          choices={risks}
          placeholder="Select risk level"
          value={data.riskPerTrade}
          onChange={(risk) => updateData("riskPerTrade", risk)}
        />
      </div>
    </>
  );
}
