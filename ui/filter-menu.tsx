/*
 * Offers a set of options in a `Select` whose value belongs to the caller: a choice goes out
 * through `onChange` and shows once it comes back as `value`.
 */
import type { ReactNode } from "react";
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "./select";

export interface FilterMenuProps<Value extends string> {
  /**
   * Names the trigger for screen readers and isn't visible.
   */
  name: string;
  value: Value;
  options: [value: Value, label: ReactNode][];
  onChange: (value: Value) => void;
}

/** Begins open: it was fetched for a press on the button that it takes over. */
export function FilterMenu<Value extends string>({
  name,
  value,
  options,
  onChange,
  className,
}: FilterMenuProps<Value> & { className: string }) {
  // The cast holds because every item's value comes from `options`.
  return (
    <Select defaultOpen value={value} onValueChange={(chosen) => onChange(chosen as Value)}>
      <SelectTrigger aria-label={name} className={className}>
        <SelectValue />
      </SelectTrigger>
      <SelectContent>
        {options.map(([option, label]) => (
          <SelectItem key={option} value={option}>
            {label}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  );
}
