import { type ReactNode, useId } from "react";
import { wrongMessageStyle } from "~/ui/field-style";
import { Label } from "~/ui/label";

interface Ties {
  id: string;
  "aria-describedby": string;
}

interface ConfigurationFieldProps {
  label: string;
  help: ReactNode;
  error?: string;
  children: (ties: Ties) => ReactNode;
}

/** A label, below it the control, which gets what ties it to them, then what went wrong, and its help. */
export function ConfigurationField({ label, help, error, children }: ConfigurationFieldProps) {
  const id = useId();
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <Label htmlFor={id}>{label}</Label>
      {children({ id, "aria-describedby": `${id}-error ${id}-help` })}
      {error && (
        <p id={`${id}-error`} className={wrongMessageStyle}>
          {error}
        </p>
      )}
      <p id={`${id}-help`} className="text-xs text-muted-foreground">
        {help}
      </p>
    </div>
  );
}
