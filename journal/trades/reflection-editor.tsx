/*
 * A form for the trader's notes on one trade: how the signal was followed, what went wrong and
 * what was learned. It holds no text itself. Each choice or keystroke goes up through `onChange`
 * and comes back in `values`, while saving and cancelling are left to the caller.
 */
import { useId } from "react";
import { Button } from "~/ui/button";
import { ChoiceChip } from "~/ui/choice-chip";
import { formFieldStyle, longFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { Textarea } from "~/ui/textarea";
import { type ExecutionStatus, executionStatuses } from "../execution-status";
import type { ReflectionTexts } from "./reflection-draft";

/**
 * Typed by the status, so a status added to the list without a name here fails to compile.
 */
const names: Record<ExecutionStatus, string> = {
  followed_exactly: "Followed Exactly",
  modified: "Modified",
  ignored: "Ignored",
  manual: "Manual Entry",
};

interface ReflectionEditorProps {
  values: ReflectionTexts;
  /**
   * Gets only the field that was changed, so the caller must merge it into the other values rather
   * than replace them.
   */
  onChange: (change: Partial<ReflectionTexts>) => void;
  onCancel: () => void;
  onSave: () => void;
}

export function ReflectionEditor({ values, onChange, onCancel, onSave }: ReflectionEditorProps) {
  // Keeps the ids of the fields unique on the page, so that each label finds its own field even
  // with several editors open.
  const id = useId();
  // The inputs are controlled: if the caller doesn't feed a change back, the typed text vanishes.
  // Cancel is declared a plain button because a button in a form submits by default, and would
  // save what the user meant to drop.
  return (
    <form
      className="flex flex-col gap-4 border-t pt-3"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page.
        event.preventDefault();
        onSave();
      }}
    >
      <fieldset className="min-w-0">
        <legend className="mb-1.5 text-xs leading-none font-medium text-muted-foreground">Execution</legend>
        <div className="flex flex-wrap gap-1.5">
          {executionStatuses.map((status) => (
            <ChoiceChip
              key={status}
              isChosen={values.execution_status === status}
              onClick={() => onChange({ execution_status: status })}
            >
              {names[status]}
            </ChoiceChip>
          ))}
        </div>
      </fieldset>
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={`${id}-mistake`}>Mistake Category</Label>
        <Input
          id={`${id}-mistake`}
          className={formFieldStyle}
          placeholder="e.g. FOMO entry, moved stop loss..."
          value={values.mistake_category}
          onChange={({ target }) => onChange({ mistake_category: target.value })}
        />
      </div>
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={`${id}-lessons`}>Lessons Learned</Label>
        <Textarea
          id={`${id}-lessons`}
          rows={2}
          className={longFieldStyle}
          placeholder="What did you learn from this trade?"
          value={values.lessons_learned}
          onChange={({ target }) => onChange({ lessons_learned: target.value })}
        />
      </div>
      <div className="flex justify-end gap-2">
        <Button type="button" variant="ghost" onClick={onCancel}>
          Cancel
        </Button>
        <Button type="submit" variant="secondary">
          Save
        </Button>
      </div>
    </form>
  );
}
