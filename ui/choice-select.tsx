import type { ComponentProps } from "react";
import { formFieldStyle } from "./field-style";
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "./select";

export interface ChoiceProps extends Omit<ComponentProps<typeof SelectTrigger>, "value" | "onChange"> {
  /** Value and text. */
  choices: Record<string, string>;
  /** Stands there while nothing is chosen. */
  placeholder?: string;
  value: string | null | undefined;
  onChange: (choice: string) => void;
}

/** One of several choices, from a list that opens; as large as the other fields of a form. */
export const ChoiceSelect = ({ choices, placeholder, value, onChange, ...trigger }: ChoiceProps) => (
  <Select value={value ?? ""} onValueChange={onChange}>
    <SelectTrigger {...trigger} className={formFieldStyle}>
      <SelectValue placeholder={placeholder} />
    </SelectTrigger>
    <SelectContent>
      {Object.entries(choices).map(([choice, text]) => (
        <SelectItem key={choice} value={choice}>
          {text}
        </SelectItem>
      ))}
    </SelectContent>
  </Select>
);
