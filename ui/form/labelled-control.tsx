import { type ReactNode, useId } from "react";
import { cn } from "../cn";
import { Label } from "../label";

interface LabelledControlProps {
  label: ReactNode;
  /** A line below the control that says what belongs there. */
  help?: ReactNode;
  className?: string;
  /** Draws the control with what ties it to its label and help. */
  children: (ties: { id: string; "aria-describedby"?: string }) => ReactNode;
}

/** A control that no form has to check, with its name above. */
export function LabelledControl({ label, help, className, children }: LabelledControlProps) {
  const id = useId();
  return (
    <div className={cn("flex min-w-0 flex-col gap-1.5", className)}>
      <Label htmlFor={id}>{label}</Label>
      {children({ id, "aria-describedby": help ? `${id}help` : undefined })}
      {help && (
        <p id={`${id}help`} className="text-xs text-muted-foreground">
          {help}
        </p>
      )}
    </div>
  );
}
