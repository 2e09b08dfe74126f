import { cn } from "../cn";
import { Switch } from "../switch";
import { FormControl, FormDescription, FormField, FormItem, FormLabel, FormMessage } from "./form-kit";
import type { FieldProps } from "./labelled-field";

/** Something that is on or off, as in a list of settings: its texts at the left, the switch at the right. */
export function SwitchField({
  name,
  label,
  help,
  className,
  id,
  disabled,
  ...named
}: FieldProps & { disabled?: boolean }) {
  return (
    <FormField
      name={name}
      render={({ field: { ref, value, onChange, onBlur } }) => (
        <FormItem controlId={id} className={cn("flex-row items-center justify-between gap-3", className)}>
          <div className="flex min-w-0 flex-col gap-1">
            <FormLabel className="leading-4 text-foreground">{label}</FormLabel>
            <FormMessage />
            {help && <FormDescription>{help}</FormDescription>}
          </div>
          <FormControl {...named}>
            <Switch ref={ref} checked={Boolean(value)} onCheckedChange={onChange} {...{ onBlur, disabled }} />
          </FormControl>
        </FormItem>
      )}
    />
  );
}
