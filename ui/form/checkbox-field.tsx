/*
 * Draws a boolean of the form as a checkbox with its label, message and help beside it. It uses
 * the parts of the form kit directly, since `LabelledField` puts the label above the control.
 */
import { Checkbox } from "../checkbox";
import { cn } from "../cn";
import { FormControl, FormDescription, FormField, FormItem, FormLabel, FormMessage } from "./form-kit";
import type { FieldProps } from "./labelled-field";

/** Something that is agreed to or chosen: a box with its text behind it. */
export function CheckboxField({
  name,
  label,
  help,
  className,
  id,
  disabled,
  ...named
}: FieldProps & { disabled?: boolean }) {
  // `Boolean` turns an unset value into an unticked box. What is left in `named`, such as
  // `aria-label`, reaches the checkbox through the slot in `FormControl`.
  return (
    <FormField
      name={name}
      render={({ field: { ref, value, onChange, onBlur } }) => (
        <FormItem controlId={id} className={cn("flex-row gap-2.5", className)}>
          <FormControl {...named}>
            <Checkbox ref={ref} checked={Boolean(value)} onCheckedChange={onChange} {...{ onBlur, disabled }} />
          </FormControl>
          <div className="flex min-w-0 flex-col gap-1">
            <FormLabel className="leading-4 font-normal">{label}</FormLabel>
            <FormMessage />
            {help && <FormDescription>{help}</FormDescription>}
          </div>
        </FormItem>
      )}
    />
  );
}
