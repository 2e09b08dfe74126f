import { type ComponentProps, useState } from "react";
import { cn } from "../cn";
import { Input } from "../input";

interface NumberInputProps extends Omit<ComponentProps<typeof Input>, "value" | "onChange" | "type"> {
  /** Null while the field is empty, not a number while its text is none. */
  value: number | null | undefined;
  onValueChange: (value: number | null) => void;
}

const allDigits = new Intl.NumberFormat("en-US", { useGrouping: false, maximumFractionDigits: 20 });

/** A decimal number typed by hand: a price, an amount, a percentage. */
export function NumberInput({ value = null, onValueChange, className, ...props }: NumberInputProps) {
  const [typed, setTyped] = useState("");
  // "1.10" stays as typed; a value from elsewhere is written out, since the browser would give it an exponent.
  const isTyped = value === (typed === "" ? null : Number(typed));
  const text = isTyped ? typed : value === null || Number.isNaN(value) ? "" : allDigits.format(value);
  return (
    <Input
      type="number"
      inputMode="decimal"
      step="any"
      autoComplete="off"
      {...props}
      className={cn("font-mono [&::-webkit-inner-spin-button]:appearance-none", className)}
      value={text}
      onChange={({ target }) => {
        setTyped(target.value);
        onValueChange(target.value ? Number(target.value) : target.validity.badInput ? Number.NaN : null);
      }}
    />
  );
}
