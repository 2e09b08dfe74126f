/*
 * Renders the questions about how the provider trades and how much risk that brings. Single
 * choices from a list go through ChoiceAnswer, which gets a map of stored values to labels; the
 * other two questions put their own control into AnswerField. The parent owns the answers and
 * errors. Only the trading style and the drawdown are given an error, because only they have rules
 * on this step.
 */
import { FileText, Layers, Target, TrendingDown } from "lucide-react";
import { longFieldStyle } from "~/ui/field-style";
import { Textarea } from "~/ui/textarea";
import { AnswerField } from "./answer-field";
import { ChoiceAnswer } from "./choice-answer";
import { ChoiceCards } from "./choice-cards";
import { StepTitle } from "./step-title";
import type { StepProps } from "./wizard-data";

/**
 * The keys end up in the stored row, not the labels. "technical" becomes the line "Strategy:
 * technical", and without a description also the text "technical strategy", so a changed key
 * changes both.
 */
const styles = {
  technical: "Technical Analysis",
  fundamental: "Fundamental Analysis",
  algo: "Algorithmic / EA",
  hybrid: "Hybrid (Mixed)",
};
/**
 * The keys carry no percent sign because the text for staff adds it: "10-20" is sent as "Max DD:
 * 10-20%".
 */
const drawdowns = { "0-10": "0% - 10%", "10-20": "10% - 20%", "20-30": "20% - 30%", "30+": "30%+" };
/**
 * A list of values and titles, unlike the maps above, as ChoiceCards takes it in this form. The
 * hint about disclosure compares the answer with "yes", so that value must stay the same in both
 * places.
 */
const noOrYes = [
  { value: "no", title: "No" },
  { value: "yes", title: "Yes" },
];

export function StrategyDisclosureStep({
  data,
  updateData,
  errors,
}: StepProps<"strategyType" | "usesMartingale" | "maxDrawdown" | "strategyDescription">) {
  // The Martingale question has no rule and so can't be wrong; its `aria-invalid` is taken out of
  // the ties before they reach the cards. Its hint is `false` for "no" and for a blank answer. The
  // description's counter and its `maxLength` both count UTF-16 units, so they agree even for an
  // emoji that takes two. The 500 in the hint must change together with the limit.
  return (
    <>
      <StepTitle title="Strategy & Risk Disclosure">
        Be transparent about your methodology. These metrics are monitored continuously after approval.
      </StepTitle>
      <div className="flex flex-col gap-6">
        <ChoiceAnswer
          icon={Target}
          label="Trading Style"
          isRequired
          error={errors.strategyType}
          choices={styles}
          placeholder="Select your primary approach"
          value={data.strategyType}
          onChange={(style) => updateData("strategyType", style)}
        />
        <AnswerField
          icon={Layers}
          label="Do you use Martingale or Grid strategies?"
          info="Martingale and grid strategies can show high win rates but carry significant tail risk. We disclose this to followers for transparency."
          hint={data.usesMartingale === "yes" && "This will be disclosed on your provider profile."}
        >
          {({ "aria-invalid": _, ...ties }) => (
            <ChoiceCards
              {...ties}
              choices={noOrYes}
              value={data.usesMartingale}
              onChange={(answer) => updateData("usesMartingale", answer)}
              className="grid-cols-2"
            />
          )}
        </AnswerField>
        <ChoiceAnswer
          icon={TrendingDown}
          label="Maximum Historical Drawdown (%)"
          isRequired
          info="The largest peak-to-trough decline in your account. Followers use this to assess worst-case risk exposure. For now, only our reviewers see it."
          error={errors.maxDrawdown}
          choices={drawdowns}
          placeholder="Select drawdown range"
          value={data.maxDrawdown}
          onChange={(drawdown) => updateData("maxDrawdown", drawdown)}
        />
        <AnswerField
          icon={FileText}
          label="Strategy Description (Optional)"
          hint={`${data.strategyDescription.length}/500 characters. Displayed on your public profile.`}
        >
          {(ties) => (
            <Textarea
              {...ties}
              rows={4}
              maxLength={500}
              placeholder="Briefly describe your edge, entry criteria, or what makes your approach unique..."
              className={longFieldStyle}
              value={data.strategyDescription}
              onChange={({ target }) => updateData("strategyDescription", target.value)}
            />
          )}
        </AnswerField>
      </div>
    </>
  );
}
