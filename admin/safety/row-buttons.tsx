import { SubmitButton } from "~/ui/submit-button";

interface RowButtonsProps<Choice extends string> {
  choices: readonly (readonly [choice: Choice, label: string])[];
  /** The mutation of this row. While it runs, all its buttons are disabled. */
  change: { isPending: boolean; mutate: (choice: Choice) => void };
}

/** What can be decided about a row at once, without a question. */
export const RowButtons = <Choice extends string>({ choices, change }: RowButtonsProps<Choice>) =>
  choices.map(([choice, label]) => (
    <SubmitButton
      key={choice}
      type="button"
      variant="outline"
      size="sm"
      isBusy={change.isPending}
      onClick={() => change.mutate(choice)}
    >
      {label}
    </SubmitButton>
  ));
