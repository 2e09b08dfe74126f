import { Checkbox } from "../checkbox";
import { cn } from "../cn";
import { Switch } from "../switch";
import { FormControl, FormDescription, FormField, FormItem, FormLabel, FormMessage } from "./form-kit";
import type { FieldProps } from "./labelled-field";

interface OnOffFieldProps extends FieldProps {
  disabled?: boolean;
}

interface OnOffLook {
  Control: typeof Checkbox | typeof Switch;
  labelLook: string;
  /** Puts the control behind its texts. */
  isLast?: boolean;
}

/** A control that is on or off, beside its texts. */
function OnOffField(props: OnOffFieldProps & OnOffLook) {
  const { name, label, help, className, id, disabled, Control, labelLook, isLast, ...named } = props;
  return (
    <FormField
      name={name}
      render={({ field: { ref, value, onChange, onBlur } }) => {
        const control = (
          <FormControl {...named}>
            <Control ref={ref} checked={Boolean(value)} onCheckedChange={onChange} {...{ onBlur, disabled }} />
          </FormControl>
        );
        return (
          <FormItem controlId={id} className={className}>
            {!isLast && control}
            <div className="flex min-w-0 flex-col gap-1">
              <FormLabel className={cn("leading-4", labelLook)}>{label}</FormLabel>
              <FormMessage />
              {help && <FormDescription>{help}</FormDescription>}
            </div>
            {isLast && control}
          </FormItem>
        );
      }}
    />
  );
}

/** Something that is agreed to or chosen: a box with its text behind it. */
export const CheckboxField = ({ className, ...field }: OnOffFieldProps) => (
  <OnOffField {...field} Control={Checkbox} labelLook="font-normal" className={cn("flex-row gap-2.5", className)} />
);

/** Something that is on or off, as in a list of settings: its texts at the left, the switch at the right. */
export const SwitchField = ({ className, ...field }: OnOffFieldProps) => (
  <OnOffField
    {...field}
    Control={Switch}
    labelLook="text-foreground"
    isLast
    className={cn("flex-row items-center justify-between gap-3", className)}
  />
);
