import type { ReactElement, ReactNode } from "react";
import type { ControllerRenderProps } from "react-hook-form";
import { FormControl, FormDescription, FormField, FormItem, FormLabel, FormMessage } from "./form-kit";

/** What every field of a form takes. */
export interface FieldProps {
  name: string;
  label: ReactNode;
  /** A line below the control that says what belongs there. */
  help?: ReactNode;
  /** Of the whole field, to place it in a grid: `sm:col-span-2`. */
  className?: string;
  /** Of the control, where something relies on it. */
  id?: string;
  /** Names the control for screen readers where its label is too long or says too little. */
  "aria-label"?: string;
}

interface LabelledFieldProps extends FieldProps {
  children: (field: ControllerRenderProps) => ReactElement;
}

/** A label, below it the control that `children` draws, what is wrong with it, and its help. */
export function LabelledField({ name, label, help, className, id, children, ...named }: LabelledFieldProps) {
  return (
    <FormField
      name={name}
      render={({ field }) => (
        <FormItem controlId={id} className={className}>
          <FormLabel>{label}</FormLabel>
          <FormControl {...named}>{children(field)}</FormControl>
          <FormMessage />
          {help && <FormDescription>{help}</FormDescription>}
        </FormItem>
      )}
    />
  );
}
