/*
 * Renders a labelled number field with an optional line of help. The parent holds the text, so an
 * edit shows only once it comes back through `value`.
 */
import { useId } from "react";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";

interface LabelledNumberProps {
  label: string;
  /** As typed. */
  value: string;
  /**
   * Gets an empty string while the browser can't read the input as a number, such as a lone minus.
   */
  onChange: (text: string) => void;
  /**
   * Left out, any decimal is valid; the browser's own default of 1 would reject 1.085.
   */
  step?: number;
  placeholder?: string;
  help?: string;
}

/** A number that is worked with while it is typed: half a number is no mistake. */
export function LabelledNumber({ label, value, onChange, step, placeholder, help }: LabelledNumberProps) {
  // Ties label and help to the input, and differs between fields on one page.
  const id = useId();
  return (
    <div className="space-y-1.5">
      <Label htmlFor={id}>{label}</Label>
      <Input
        id={id}
        type="number"
        inputMode="decimal"
        step={step ?? "any"}
        placeholder={placeholder}
        aria-describedby={help && `${id}-help`}
        className={`${formFieldStyle} font-mono`}
        value={value}
        onChange={({ target }) => onChange(target.value)}
      />
      {help && (
        <p id={`${id}-help`} className="text-11 text-muted-foreground">
          {help}
        </p>
      )}
    </div>
  );
}
