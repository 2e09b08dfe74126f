import { type ComponentProps, useState } from "react";
import { shortPrice } from "~/ui/format/prices";
import { cn } from "../cn";
import { Input } from "../input";
import { typedNumber } from "./typed-number";

type InputProps = Omit<ComponentProps<typeof Input>, "value" | "onChange" | "type" | "min" | "max" | "step">;

interface NumberTextInputProps extends InputProps {
  value: string;
  onTextChange: (text: string) => void;
}

/** A field whose text `typedNumber` reads. A field of the type "number" would silently drop a comma. */
export const NumberTextInput = ({ onTextChange, className, ...props }: NumberTextInputProps) => (
  <Input
    type="text"
    inputMode="decimal"
    autoComplete="off"
    {...props}
    className={cn("font-mono", className)}
    onChange={({ target }) => onTextChange(target.value)}
  />
);

interface NumberInputProps extends InputProps {
  /** Null while the field is empty, and NaN while its text can't be read as a number. */
  value: number | null | undefined;
  onValueChange: (value: number | null) => void;
}

/**
 * Texts that can't be read as numbers, by their field's name. The form itself only knows NaN, and a field that is drawn
 * anew, on another tab or in a reopened dialog, shows its text again.
 */
const unclearTexts = new Map<string | undefined, string>();

/** A decimal number typed by hand: a price, an amount, a percentage. */
export function NumberInput({ value = null, onValueChange, ...props }: NumberInputProps) {
  const [typed, setTyped] = useState(() => (Number.isNaN(value) ? unclearTexts.get(props.name) : null) ?? "");
  // What was typed stays as it is, such as "1.10" and "1,1". Other values are written out, since small ones would get
  // an exponent.
  const isTyped = Object.is(value, typedNumber(typed));
  const text = isTyped ? typed : value === null || Number.isNaN(value) ? "" : shortPrice(value);
  return (
    <NumberTextInput
      {...props}
      value={text}
      onTextChange={(next) => {
        const number = typedNumber(next);
        if (Number.isNaN(number)) unclearTexts.set(props.name, next);
        setTyped(next);
        onValueChange(number);
      }}
    />
  );
}
