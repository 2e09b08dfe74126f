import type { ComponentProps, ReactNode } from "react";
import { cn } from "../cn";
import { longFieldStyle } from "../field-style";
import { Textarea } from "../textarea";
import { LabelledControl } from "./labelled-control";

interface LabelledTextProps extends Omit<ComponentProps<typeof Textarea>, "id" | "value" | "onChange"> {
  label: ReactNode;
  /** Who reads it, or what belongs there. */
  hint?: ReactNode;
  value: string;
  onChange: (text: string) => void;
}

/** Several lines of text that no form has to check. */
export const LabelledText = ({ label, hint, onChange, className, ...field }: LabelledTextProps) => (
  <LabelledControl label={label} help={hint}>
    {(ties) => (
      <Textarea
        {...field}
        {...ties}
        className={cn(longFieldStyle, className)}
        onChange={(event) => onChange(event.target.value)}
      />
    )}
  </LabelledControl>
);
