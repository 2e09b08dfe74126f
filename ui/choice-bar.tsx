import { type ReactNode, useId } from "react";
import { cn } from "./cn";

interface ChoiceBarProps<Value extends string> {
  /** Says to screen readers what is chosen here. */
  name: string;
  value: Value;
  options: readonly (readonly [value: Value, label: ReactNode])[];
  onChange: (value: Value) => void;
  className?: string;
}

/** A few short choices side by side, one of which always holds. */
export function ChoiceBar<Value extends string>({ name, value, options, onChange, className }: ChoiceBarProps<Value>) {
  const group = useId();
  return (
    <div role="radiogroup" aria-label={name} className={cn("flex gap-1 rounded-sm bg-muted p-1", className)}>
      {options.map(([option, label]) => (
        <label
          key={option}
          className="relative flex min-h-7 flex-1 items-center justify-center gap-1.5 rounded-sm px-3 text-10 font-semibold whitespace-nowrap text-muted-foreground transition-colors hover:text-foreground has-checked:bg-background has-checked:text-foreground has-checked:shadow-sm has-focus-visible:ring-2 has-focus-visible:ring-ring"
        >
          <input
            type="radio"
            name={group}
            checked={option === value}
            onChange={() => onChange(option)}
            className="absolute inset-0 cursor-pointer pointer-coarse:-inset-y-1.5 opacity-0"
          />
          {label}
        </label>
      ))}
    </div>
  );
}
