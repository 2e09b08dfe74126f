/*
 * Lets the user enter a trade with one or more take profit targets and shows its reward in
 * relation to its risk. The trade lives in the parent: each edit sends a full copy of the input
 * through onChange, and the analysis is derived afresh from whatever comes back. The only state
 * kept here is the id of the row added last, which steers the focus. Rows are matched by id
 * throughout, while their TP numbers merely reflect their current position.
 */
import { Plus, Scale, X } from "lucide-react";
import { useId, useState } from "react";
import { newId } from "~/core/new-id";
import { Button } from "~/ui/button";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { formFieldStyle } from "~/ui/field-style";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { LabelledNumber, UnclearNote } from "~/ui/form/labelled-number";
import { NumberTextInput } from "~/ui/form/number-input";
import { isUnclear } from "~/ui/form/typed-number";
import { shortPrice } from "~/ui/format/prices";
import { useListFocus } from "~/ui/use-list-focus";
import { type RiskRewardInput, riskReward, type TakeProfitTarget } from "./risk-reward";

/**
 * Enforced by hiding the Add button at five targets. Adding itself checks nothing, and an input
 * that arrives with more targets is shown in full.
 */
const mostTargets = 5;

/**
 * The value is what gets stored in the input; the variant colours a button only while its
 * direction is chosen. The const assertion keeps the values as literal types, which the direction
 * field needs.
 */
const directions = [
  { value: "long", label: "Long", variant: "buy" },
  { value: "short", label: "Short", variant: "sell" },
] as const;

interface RiskRewardCalculatorProps {
  input: RiskRewardInput;
  /**
   * Called with the complete input, including the targets that did not change.
   */
  onChange: (input: RiskRewardInput) => void;
}

export function RiskRewardCalculator({ input, onChange }: RiskRewardCalculatorProps) {
  const { targets } = input;
  // The hook is given the number of targets and its ref sits on the fieldset around them. The
  // tabIndex of -1 there lets script focus the fieldset without making it a stop for the Tab key.
  const list = useListFocus<HTMLFieldSetElement>(targets.length);
  // Compared with each row's id to find the new one. It need not be cleared, because autoFocus
  // acts only when a field mounts, so later edits do not pull the focus back.
  const [added, setAdded] = useState("");
  // Appends an empty target. Its allocation starts at "0", which leaves the shares already given
  // to the other targets as they are.
  const add = () => {
    const id = newId();
    // Set in the same event as the change to the list, so React can batch the two and the row
    // already counts as new when it mounts. Set after that, it would be too late for autoFocus.
    setAdded(id);
    onChange({ ...input, targets: [...targets, { id, price: "", allocation: "0" }] });
  };
  // Merges the given fields into the target with this id and leaves the others untouched. Passing
  // only a price keeps the allocation, and an id that is not in the list changes nothing.
  const change = (id: string, fields: Partial<TakeProfitTarget>) =>
    onChange({ ...input, targets: targets.map((target) => (target.id === id ? { ...target, ...fields } : target)) });
  return (
    <div className="grid grid-cols-1 items-start gap-4 lg:grid-cols-2">
      <Card>
        <CardHeader>
          <CardTitle>Risk/Reward Calculator</CardTitle>
        </CardHeader>
        <CardContent className="space-y-4">
          <fieldset className="space-y-1.5">
            <legend className="mb-1.5 text-xs leading-none font-medium text-muted-foreground">Direction</legend>
            <div className="grid grid-cols-2 gap-2">
              {directions.map(({ value, label, variant }) => (
                <Button
                  key={value}
                  type="button"
                  size="xl"
                  variant={input.direction === value ? variant : "outline"}
                  aria-pressed={input.direction === value}
                  onClick={() => onChange({ ...input, direction: value })}
                >
                  {label}
                </Button>
              ))}
            </div>
          </fieldset>
          <div className="grid gap-4 sm:grid-cols-2">
            <LabelledNumber
              label="Entry Price"
              value={input.entry}
              onChange={(entry) => onChange({ ...input, entry })}
            />
            <LabelledNumber label="Stop Loss" value={input.stop} onChange={(stop) => onChange({ ...input, stop })} />
          </div>
          <fieldset ref={list} tabIndex={-1} className="space-y-2 outline-hidden">
            <legend className="mb-1.5 text-xs leading-none font-medium text-muted-foreground">
              Take Profit Targets
            </legend>
            {targets.map((target, at) => (
              <TargetRow
                key={target.id}
                name={`TP${at + 1}`}
                target={target}
                isNew={target.id === added}
                onChange={(fields) => change(target.id, fields)}
                onRemove={
                  targets.length > 1
                    ? () => onChange({ ...input, targets: targets.filter(({ id }) => id !== target.id) })
                    : undefined
                }
              />
            ))}
            {targets.length < mostTargets && (
              <Button type="button" variant="outline" size="lg" onClick={add}>
                <Plus aria-hidden />
                Add
              </Button>
            )}
          </fieldset>
        </CardContent>
      </Card>
      <Analysis input={input} />
    </div>
  );
}

interface TargetRowProps {
  /**
   * Derived from the position, so removing TP1 turns TP2 into TP1. The React key is the id
   * instead, which keeps each input element with its own target through such a shift.
   */
  name: string;
  target: TakeProfitTarget;
  /** A new row takes the focus, since the button that added it may be gone. */
  isNew: boolean;
  /**
   * Takes only the field that was edited; the parent component merges it into the right target.
   */
  onChange: (fields: Partial<TakeProfitTarget>) => void;
  /**
   * Left out when a single target remains. The row then has no remove button, so the list cannot
   * be emptied from this form.
   */
  onRemove?: () => void;
}

const TargetRow = ({ name, target, isNew, onChange, onRemove }: TargetRowProps) => {
  // Both inputs point to this one id, since a single note below the row covers the price and the
  // allocation together.
  const note = useId();
  return (
    <div className="space-y-1.5">
      <div className="flex items-center gap-2">
        <span className="w-8 shrink-0 text-xs font-semibold text-muted-foreground">{name}</span>
        <NumberTextInput
          aria-invalid={isUnclear(target.price)}
          aria-describedby={note}
          aria-label={`${name} price`}
          autoFocus={isNew}
          placeholder="Price"
          className={formFieldStyle}
          value={target.price}
          onTextChange={(price) => onChange({ price })}
        />
        <NumberTextInput
          aria-invalid={isUnclear(target.allocation)}
          aria-describedby={note}
          aria-label={`${name} allocation`}
          placeholder="%"
          className={cn(formFieldStyle, "w-20 shrink-0")}
          value={target.allocation}
          onTextChange={(allocation) => onChange({ allocation })}
        />
        <span className="text-xs text-muted-foreground">%</span>
        {onRemove && (
          <Button
            type="button"
            variant="ghost"
            title="Remove take profit target"
            aria-label={`Remove take profit target ${name}`}
            className="size-9 shrink-0 p-0"
            onClick={onRemove}
          >
            <X aria-hidden />
          </Button>
        )}
      </div>
      <UnclearNote id={note} texts={[target.price, target.allocation]} />
    </div>
  );
};

/**
 * Grades a ratio from the top down, with both limits inclusive: 2 is excellent, 1.99 and 1 are
 * acceptable, 0.99 is poor. NaN fails both comparisons and ends up as poor.
 */
function verdictOf(ratio: number) {
  if (ratio >= 2) return { text: "✓ Excellent R:R", className: "text-buy" };
  if (ratio >= 1) return { text: "Acceptable R:R", className: "text-primary" };
  return { text: "✗ Poor R:R — reconsider", className: "text-sell" };
}

function Analysis({ input }: { input: RiskRewardInput }) {
  // Without a usable analysis the hint is shown. Otherwise each target gets a box, and one on the
  // wrong side for the direction is still listed, framed in the sell colour and marked as invalid.
  const analysis = riskReward(input);
  // Judges the same value that is printed after "1:", so wording and figure agree. With no
  // analysis this is NaN and the verdict is meaningless, but it is never shown, as the empty state
  // is rendered instead.
  const verdict = verdictOf(Number(analysis?.weightedRR));
  return (
    <Card>
      <CardHeader>
        <CardTitle>Analysis</CardTitle>
      </CardHeader>
      <CardContent aria-live="polite" className="space-y-2">
        {!analysis ? (
          <EmptyState icon={Scale} title="Enter entry, stop loss, and take profit to analyze R:R" />
        ) : (
          <>
            <FigureRow className="grid-cols-2">
              <FigureTile
                label="Weighted R:R"
                value={`1:${analysis.weightedRR}`}
                note={<span className={cn("font-semibold", verdict.className)}>{verdict.text}</span>}
                className={verdict.className}
                isHighlighted
              />
              <FigureTile label="Risk Distance" value={`${analysis.riskPercent}%`} className="text-sell" />
            </FigureRow>
            {analysis.targets.map((target) => (
              <div
                key={target.index}
                className={cn(
                  "rounded-sm border p-3 text-xs",
                  target.isValid ? "border-buy/40 bg-buy/5" : "border-sell/40 bg-sell/5",
                )}
              >
                <p className="flex items-baseline justify-between font-semibold text-foreground">
                  <span className="figure">
                    TP{target.index}: {shortPrice(target.price)}
                  </span>
                  <span className={cn("figure text-sm", Number(target.rr) >= 2 ? "text-buy" : "text-primary")}>
                    1:{target.rr}
                  </span>
                </p>
                <p className="mt-1 text-muted-foreground">
                  +{target.profitPercent}% • {target.percentage}% allocation{!target.isValid && " (invalid direction)"}
                </p>
              </div>
            ))}
          </>
        )}
      </CardContent>
    </Card>
  );
}
