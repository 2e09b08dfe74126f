/*
 * Connects a `NumberInput` to one value of the form, inside the label, message and help of
 * `LabelledField`.
 */
import type { ComponentProps } from "react";
import { formFieldStyle } from "../field-style";
import { type FieldProps, LabelledField } from "./labelled-field";
import { NumberInput } from "./number-input";

/**
 * `value` and `onValueChange` are left out because the form supplies them.
 */
type NumberFieldProps = FieldProps &
  Omit<ComponentProps<typeof NumberInput>, keyof FieldProps | "value" | "onValueChange">;

/** A number or a price; an empty field holds null. */
export function NumberField({ name, label, help, className, id, ...input }: NumberFieldProps) {
  // The form's `onChange` is passed as `onValueChange`, which reports a number or null instead of
  // an event.
  return (
    <LabelledField {...{ name, label, help, className, id }}>
      {({ onChange, ...field }) => (
        <NumberInput {...input} {...field} onValueChange={onChange} className={formFieldStyle} />
      )}
    </LabelledField>
  );
}
