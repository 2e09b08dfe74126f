import { type ReactNode, useId } from "react";
import { cn } from "./cn";

interface ChoiceBarProps<Value extends string> {
  /** Says to screen readers what is chosen here. */
  name: string;
  value: Value;
  options: readonly (readonly [value: Value, label: ReactNode])[];
  onChange: (value: Value) => void;
  /** Makes it a form field, through which the arrow keys move, instead of buttons of which one stays pressed. */
  isField?: boolean;
  className?: string;
}

const choice =
  "relative flex min-h-7 min-w-10 flex-auto items-center justify-center gap-1.5 rounded-sm px-3 text-10 font-semibold whitespace-nowrap text-muted-foreground outline-hidden transition-colors hover:text-foreground focus-visible:ring-2 focus-visible:ring-ring has-focus-visible:ring-2 has-focus-visible:ring-ring [&_svg]:shrink-0";
const chosen = "bg-background text-foreground shadow-sm";
/** Covers a choice. For fingers it is as high as the whole bar and a little more. */
const touched = "absolute inset-0 cursor-pointer pointer-coarse:-inset-y-1.5";

/** A few short choices side by side, one of which always holds. On phones the bar is as wide as its place. */
export function ChoiceBar<Value extends string>(props: ChoiceBarProps<Value>) {
  const { name, value, options, onChange, isField = false, className } = props;
  const group = useId();
  return (
    <fieldset
      role={isField ? "radiogroup" : undefined}
      aria-label={name}
      className={cn("flex min-w-0 gap-1 rounded-sm bg-muted p-1 max-sm:w-full", className)}
    >
      {options.map(([option, label]) => {
        const look = cn(choice, option === value && chosen);
        return isField ? (
          <label key={option} className={look}>
            <input
              type="radio"
              name={group}
              checked={option === value}
              onChange={() => onChange(option)}
              className={cn(touched, "opacity-0")}
            />
            {label}
          </label>
        ) : (
          <button
            key={option}
            type="button"
            aria-pressed={option === value}
            onClick={() => onChange(option)}
            className={look}
          >
            <span aria-hidden className={touched} />
            {label}
          </button>
        );
      })}
    </fieldset>
  );
}
