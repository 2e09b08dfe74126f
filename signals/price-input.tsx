import { type ComponentProps, useState } from "react";
import { cn } from "~/ui/cn";
import { Input } from "~/ui/input";
import { shortPrice } from "./price-format";

interface PriceInputProps extends Omit<ComponentProps<typeof Input>, "value" | "onChange" | "type"> {
  /** Null while the field is empty, not a number while its text is none. */
  value: number | null | undefined;
  onValueChange: (value: number | null) => void;
}

/** A decimal number typed by hand. */
export function PriceInput({ value = null, onValueChange, className, ...props }: PriceInputProps) {
  const [typed, setTyped] = useState("");
  // "1.10" stays as typed; a value from elsewhere is written out, since the browser would give it an exponent.
  const isTyped = value === (typed === "" ? null : Number(typed));
  const text = isTyped ? typed : value === null || Number.isNaN(value) ? "" : shortPrice(value);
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
      // Scrolling the dialog must not turn a level.
      onWheel={({ currentTarget }) => currentTarget.blur()}
    />
  );
}
