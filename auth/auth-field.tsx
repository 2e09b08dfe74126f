import type { LucideIcon } from "lucide-react";
import { type ComponentProps, type ReactNode, useId } from "react";
import { cn } from "~/ui/cn";
import { roomyFieldStyle, wrongMessageStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";

export interface AuthFieldProps extends Omit<ComponentProps<typeof Input>, "value" | "onChange"> {
  label: string;
  value: string;
  onValueChange: (text: string) => void;
  isWrong?: boolean;
  /** The reason why the field was refused, if it is the first one to correct. */
  reason?: string;
  icon?: LucideIcon;
  /** A button at the end of the field. */
  action?: ReactNode;
}

/** A labelled line of the forms around signing in. */
export function AuthField({
  label,
  value,
  onValueChange,
  isWrong = false,
  reason,
  icon: Icon,
  action,
  ...input
}: AuthFieldProps) {
  const field = useId();
  return (
    <div className="flex flex-col gap-1.5">
      <Label htmlFor={field}>{label}</Label>
      <div className="relative">
        {Icon && (
          <Icon aria-hidden className="pointer-events-none absolute top-3.5 left-3 size-4 text-muted-foreground" />
        )}
        <Input
          {...input}
          id={field}
          className={cn(roomyFieldStyle, Icon && "pl-9", action && "pr-11")}
          value={value}
          onChange={(event) => onValueChange(event.target.value)}
          aria-invalid={isWrong}
          aria-describedby={reason ? `${field}-reason` : input["aria-describedby"]}
          data-refused={reason || undefined}
        />
        {action}
      </div>
      {reason && (
        <p id={`${field}-reason`} className={wrongMessageStyle}>
          {reason}
        </p>
      )}
    </div>
  );
}
