import type { ComponentProps } from "react";
import { formFieldStyle } from "../field-style";
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "../select";
import { type FieldProps, LabelledField } from "./labelled-field";

interface Choices {
  /** Value and text. */
  choices: Record<string, string>;
  /** Stands there while nothing is chosen. */
  placeholder?: string;
}

type ChoiceFieldProps = FieldProps & Choices & { disabled?: boolean };

/** One of several choices, from a list that opens. */
export function ChoiceField({ choices, placeholder, disabled, ...texts }: ChoiceFieldProps) {
  return (
    <LabelledField {...texts}>
      {({ name: _, ...field }) => <ChoiceControl {...{ choices, placeholder, disabled }} {...field} />}
    </LabelledField>
  );
}

interface ChoiceControlProps extends Choices, Omit<ComponentProps<typeof SelectTrigger>, "value" | "onChange"> {
  value: string | null | undefined;
  onChange: (choice: string) => void;
}

function ChoiceControl({ choices, placeholder, value, onChange, ...trigger }: ChoiceControlProps) {
  return (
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
}
