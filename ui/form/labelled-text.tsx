import { type ComponentProps, type ReactNode, useId } from "react";
import { cn } from "../cn";
import { longFieldStyle } from "../field-style";
import { Label } from "../label";
import { Textarea } from "../textarea";

interface LabelledTextProps extends Omit<ComponentProps<typeof Textarea>, "id" | "value" | "onChange"> {
  label: ReactNode;
  /** Who reads it, or what belongs there. */
  hint?: ReactNode;
  value: string;
  onChange: (text: string) => void;
}

/** Several lines of text that no form has to check. */
export function LabelledText({ label, hint, value, onChange, className, ...field }: LabelledTextProps) {
  const id = useId();
  return (
    <div className="flex flex-col gap-1.5">
      <Label htmlFor={id}>{label}</Label>
      <Textarea
        {...field}
        id={id}
        aria-describedby={hint ? `${id}hint` : undefined}
        className={cn(longFieldStyle, className)}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
      {hint && (
        <p id={`${id}hint`} className="text-xs text-muted-foreground">
          {hint}
        </p>
      )}
    </div>
  );
}
