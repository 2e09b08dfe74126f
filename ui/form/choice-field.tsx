/*
 * Connects a `ChoiceSelect` to one value of the form, inside the label, message and help of
 * `LabelledField`.
 */
import { type ChoiceProps, ChoiceSelect } from "../choice-select";
import { type FieldProps, LabelledField } from "./labelled-field";

type ChoiceFieldProps = FieldProps & Pick<ChoiceProps, "choices" | "placeholder" | "disabled">;

/** One of several choices, from a list that opens. */
export function ChoiceField({ choices, placeholder, disabled, ...texts }: ChoiceFieldProps) {
  // The field's `name` is taken out, so it isn't passed to `ChoiceSelect`.
  return (
    <LabelledField {...texts}>
      {({ name: _, ...field }) => <ChoiceSelect {...{ choices, placeholder, disabled }} {...field} />}
    </LabelledField>
  );
}
