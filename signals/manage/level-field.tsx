/*
 * A labelled price input for one level, with its problem below. It keeps no state: value and
 * problem come from the parent.
 */
import { Label } from "~/ui/label";
import { PriceInput } from "../price-input";
import { type LevelColumn, levelLabels } from "./level-changes";

interface LevelFieldProps {
  /**
   * Has to be unique on the page, since the label and the problem's text are tied to the input by
   * it.
   */
  id: string;
  column: LevelColumn;
  value: number | null;
  /**
   * When given, it marks the input as invalid and describes it to screen readers.
   */
  problem: string | undefined;
  onValueChange: (level: number | null) => void;
}

export function LevelField({ id, column, value, problem, onValueChange }: LevelFieldProps) {
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <Label htmlFor={id} className="text-11">
        {levelLabels[column]}
      </Label>
      <PriceInput
        id={id}
        value={value}
        onValueChange={onValueChange}
        aria-invalid={Boolean(problem)}
        aria-describedby={problem && `${id}-problem`}
      />
      {problem && (
        <p id={`${id}-problem`} role="alert" className="text-11 font-medium text-destructive">
          {problem}
        </p>
      )}
    </div>
  );
}
