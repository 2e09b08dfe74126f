/*
 * Renders the input side of the challenge planner: the rules of the challenge first, then the
 * strategy. The values live in the parent, which gets each edit as a partial change and passes
 * back new inputs along with the plan computed from them. The plan is used only to show the
 * percentages as money beneath their fields. The one thing kept here is the text of the custom
 * account size.
 */
import { useState } from "react";
import { money } from "~/tools/calculator/figures";
import { ChoiceBar } from "~/ui/choice-bar";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { amountIn } from "~/ui/form/typed-number";
import { type ChallengeInputs, type ChallengePlan, challengeDaysIn } from "./challenge-plan";
import { StepperField } from "./stepper-field";
import { TypedCount } from "./typed-count";

/**
 * In dollars. Each is both the option's value, as a string, and the source of its label: 25,000
 * becomes "$25K".
 */
const accountSizePresets = [10_000, 25_000, 50_000, 100_000, 200_000];

/**
 * Zero, negative numbers and NaN count as one trade. Fractions pass unchanged, so an average such
 * as 2.3 trades a day is possible.
 */
const tradesIn = (typed: number) => (typed > 0 ? typed : 1);

interface ChallengeFieldsProps {
  inputs: ChallengeInputs;
  plan: ChallengePlan;
  /**
   * Receives only the fields that changed; the caller has to merge them into the rest.
   */
  onChange: (change: Partial<ChallengeInputs>) => void;
}

export function ChallengeFields({ inputs, plan, onChange }: ChallengeFieldsProps) {
  // The raw text, kept apart from inputs.accountSize so that half-typed or unusable input can stay
  // in the field. While it isn't empty, no preset is marked as chosen.
  const [custom, setCustom] = useState("");
  return (
    <>
      <h3 className="text-base font-semibold text-foreground">Challenge Rules</h3>
      <div className="space-y-2">
        <p className="text-xs leading-none font-medium text-muted-foreground">Account Size</p>
        <ChoiceBar
          name="Account size preset"
          value={custom === "" ? String(inputs.accountSize) : ""}
          options={accountSizePresets.map((size) => [String(size), `$${size / 1000}K`])}
          onChange={(size) => {
            // Without this the old custom text would stay in the field and keep the chosen preset
            // from being marked.
            setCustom("");
            onChange({ accountSize: Number(size) });
          }}
          className="max-sm:*:min-h-10 max-sm:*:px-1"
        />
        <LabelledNumber
          label={<span className="sr-only">Custom account size</span>}
          before="$"
          isAmount
          placeholder="Custom amount..."
          value={custom}
          onChange={(text) => {
            setCustom(text);
            // Text that yields no positive amount leaves the last account size in force. An
            // account of 0 would make the risk per trade 0 too, and the plan would divide by it to
            // count the losses.
            if (amountIn(text) > 0) onChange({ accountSize: amountIn(text) });
          }}
        />
      </div>
      <div className="grid grid-cols-2 gap-3 max-sm:*:last:col-span-2 sm:grid-cols-3">
        <TypedCount
          label="Profit Target"
          after="%"
          value={inputs.profitTargetPct}
          onChange={(profitTargetPct) => onChange({ profitTargetPct })}
        >
          <p className="figure text-xs text-foreground">= {money(plan.profitTarget)}</p>
        </TypedCount>
        <TypedCount
          label="Max Drawdown"
          after="%"
          value={inputs.maxDrawdownPct}
          onChange={(maxDrawdownPct) => onChange({ maxDrawdownPct })}
        >
          <p className="figure text-xs text-sell">= {money(plan.maxDrawdownDollar)}</p>
        </TypedCount>
        <TypedCount
          label="Max Daily Loss"
          after="%"
          value={inputs.maxDailyLossPct}
          onChange={(maxDailyLossPct) => onChange({ maxDailyLossPct })}
        >
          <p className="figure text-xs text-sell">= {money(plan.maxDailyLossDollar)}</p>
        </TypedCount>
      </div>
      <TypedCount
        label="Challenge Duration (days)"
        value={inputs.challengeDays}
        countAs={challengeDaysIn}
        onChange={(challengeDays) => onChange({ challengeDays })}
      />
      <h3 className="border-t pt-5 text-base font-semibold text-foreground">Your Strategy</h3>
      <TypedCount
        label="Average Trades per Day"
        value={inputs.tradesPerDay}
        countAs={tradesIn}
        onChange={(tradesPerDay) => onChange({ tradesPerDay })}
      />
      <StepperField
        label="Average Risk:Reward Ratio (1:X)"
        suffix=":1"
        min={1}
        max={5}
        step={0.5}
        value={inputs.rrRatio}
        onChange={(rrRatio) => onChange({ rrRatio })}
      />
      <StepperField
        label="Win Rate"
        suffix="%"
        min={40}
        max={80}
        step={1}
        value={inputs.winRatePct}
        onChange={(winRatePct) => onChange({ winRatePct })}
      />
    </>
  );
}
