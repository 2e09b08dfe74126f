/*
 * Binds a drop-down to one of two form fields, offering the entries of a record as its choices.
 */
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "~/ui/select";
import { FormControl, FormField, FormItem, FormLabel, FormMessage } from "./form-kit";

interface ChoiceFieldProps {
  /**
   * Limited to the fields whose value is one of a fixed set of strings.
   */
  name: "risk_level" | "timeframe";
  label: string;
  /** Value and text. */
  choices: Record<string, string>;
}

export function ChoiceField({ name, label, choices }: ChoiceFieldProps) {
  // An unset value is passed as an empty string, which keeps the select controlled. Picking an
  // entry stores its key in the form, not the text shown.
  return (
    <FormField
      name={name}
      render={({ field: { ref, value, onChange } }) => (
        <FormItem>
          <FormLabel>{label}</FormLabel>
          <Select value={value ?? ""} onValueChange={onChange}>
            <FormControl>
              <SelectTrigger ref={ref}>
                <SelectValue />
              </SelectTrigger>
            </FormControl>
            <SelectContent>
              {Object.entries(choices).map(([choice, text]) => (
                <SelectItem key={choice} value={choice}>
                  {text}
                </SelectItem>
              ))}
            </SelectContent>
          </Select>
          <FormMessage />
        </FormItem>
      )}
    />
  );
}
