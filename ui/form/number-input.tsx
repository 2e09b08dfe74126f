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

/** Holds the text itself, which `typedNumber` reads. A field of the type "number" would drop a comma without a word. */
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
  /** Null while the field is empty, not a number while its text isn't a clear one. */
  value: number | null | undefined;
  onValueChange: (value: number | null) => void;
}

/** By the name of their fields: a form on another tab, or in a dialog that opens again, draws them anew. */
const unclearTexts = new Map<string | undefined, string>();

/** A decimal number typed by hand: a price, an amount, a percentage. */
export function NumberInput({ value = null, onValueChange, ...props }: NumberInputProps) {
  const [typed, setTyped] = useState(() => (Number.isNaN(value) ? unclearTexts.get(props.name) : null) ?? "");
  // "1.10" and "1,1" stay as typed; a value from elsewhere is written out, since the browser would give it an exponent.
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
