import type { ComponentProps } from "react";
import { formFieldStyle } from "../field-style";
import { Input } from "../input";
import { type FieldProps, LabelledField } from "./labelled-field";

type TextFieldProps = FieldProps & Omit<ComponentProps<typeof Input>, keyof FieldProps | "value" | "onChange">;

/** One line of text; with a `type` also a date, an address or a password. */
export function TextField({ name, label, help, className, id, ...input }: TextFieldProps) {
  return (
    <LabelledField {...{ name, label, help, className, id }}>
      {({ value, ...field }) => <Input {...input} {...field} value={value ?? ""} className={formFieldStyle} />}
    </LabelledField>
  );
}
