import type { ComponentProps } from "react";
import { useWatch } from "react-hook-form";
import { longFieldStyle } from "../field-style";
import { Textarea } from "../textarea";
import { type FieldProps, LabelledField } from "./labelled-field";

interface LongTextFieldProps
  extends FieldProps,
    Omit<ComponentProps<typeof Textarea>, keyof FieldProps | "value" | "onChange"> {
  /** Stands behind the count: "characters". */
  unit?: string;
}

/**
 * Several lines of text. With `maxLength` it counts them, and nothing more can be typed; a longer text from elsewhere
 * stays whole, so the schema needs the limit too where it must hold.
 */
export function LongTextField({ name, label, help, className, id, maxLength, unit, ...input }: LongTextFieldProps) {
  const length = String(useWatch({ name }) ?? "").length;
  const counted = maxLength && (
    <span className="flex justify-between gap-3">
      <span>{help}</span>
      <span>
        {length}/{maxLength} {unit}
      </span>
    </span>
  );
  return (
    <LabelledField {...{ name, label, className, id }} help={counted ?? help}>
      {({ value, ...field }) => (
        <Textarea rows={4} {...input} {...field} maxLength={maxLength} value={value ?? ""} className={longFieldStyle} />
      )}
    </LabelledField>
  );
}
