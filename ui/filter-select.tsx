/*
 * Draws a dropdown from pairs of value and label, while the caller holds the current choice.
 */
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "./select";

type FilterSelectProps<Value extends string> = {
  /**
   * Read out by screen readers as the trigger's label.
   */
  name: string;
  value: Value;
  options: [value: Value, label: string][];
  onChange: (value: Value) => void;
};

/**
 * The items are made from `options` alone, which is what the cast to `Value` relies on.
 */
export function FilterSelect<Value extends string>({ name, value, options, onChange }: FilterSelectProps<Value>) {
  return (
    <Select value={value} onValueChange={(chosen) => onChange(chosen as Value)}>
      <SelectTrigger aria-label={name} className="w-auto min-w-0 sm:min-w-32">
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
