/*
 * Draws a labelled text field whose text lives with the caller: value comes in, and each change
 * goes out through onChange as a plain string.
 */
import { useId } from "react";
import { longFieldStyle } from "~/ui/field-style";
import { Label } from "~/ui/label";
import { Textarea } from "~/ui/textarea";

interface ReflectionTextareaProps {
  label: string;
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
}

export function ReflectionTextarea({ label, placeholder, value, onChange }: ReflectionTextareaProps) {
  // Differs for each instance, so several of these fields on one page keep their labels apart.
  const id = useId();
  return (
    <div className="flex flex-col gap-1.5">
      <Label htmlFor={id}>{label}</Label>
      <Textarea
        id={id}
        rows={2}
        placeholder={placeholder}
        className={longFieldStyle}
        value={value}
        onChange={({ target }) => onChange(target.value)}
      />
    </div>
  );
}
