/*
 * Renders one labelled price input with its validation message, bound by name to a value of the
 * surrounding form.
 */
import type { ReactNode } from "react";
import { PriceInput } from "../price-input";
import { FormControl, FormField, FormItem, FormLabel, FormMessage } from "./form-kit";

interface PriceFieldProps {
  /**
   * A closed list, so a misspelt field name fails to compile instead of binding to a value that
   * doesn't exist.
   */
  name:
    | "entry_price"
    | "stop_loss"
    | "take_profit_1"
    | "take_profit_2"
    | "take_profit_3"
    | "stop_price"
    | "risk_percentage";
  label: ReactNode;
  placeholder: string;
  step?: string;
  className?: string;
}

/**
 * Only placeholder and step are left in the rest props, which go straight to PriceInput. className
 * lands on the input as well, not on the item around it.
 */
export function PriceField({ name, label, className, ...input }: PriceFieldProps) {
  return (
    <FormField
      name={name}
      render={({ field: { ref, name: _, value, onChange, onBlur } }) => (
        <FormItem>
          <FormLabel className="flex items-center gap-1.5">{label}</FormLabel>
          <FormControl>
            <PriceInput
              ref={ref}
              value={value}
              onValueChange={onChange}
              onBlur={onBlur}
              className={className}
              {...input}
            />
          </FormControl>
          <FormMessage />
        </FormItem>
      )}
    />
  );
}
