/*
 * Draws a controlled text field for a handle, with a line below it that reports the status. The
 * caller owns both: each change is handed to `retype` with a rule for lower case, the result goes
 * to `onValueChange`, and the caller passes back the new value and what it knows about it. No
 * check of the text runs here.
 */
import { type ComponentProps, type ReactNode, useId } from "react";
import { cn } from "~/ui/cn";
import { roomyFieldStyle, wrongMessageStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { retype } from "~/ui/retype";
import { type UsernameStatus, usernameHint } from "./username";

/**
 * `value` and `onChange` are taken out of the input's props, so that a caller gets the text
 * through `onValueChange` alone.
 */
interface UsernameFieldProps extends Omit<ComponentProps<typeof Input>, "value" | "onChange"> {
  label: ReactNode;
  value: string;
  onValueChange: (text: string) => void;
  status: UsernameStatus;
  /** What the line below says about the status, when it isn't the usual English. */
  hint?: string;
}

/** The field in which a handle is chosen, and below it what is known about the text so far. */
export function UsernameField({ label, value, onValueChange, status, hint, className, ...input }: UsernameFieldProps) {
  const field = useId();
  // A caller can also mark the field as wrong through `aria-invalid`, whatever the status is;
  // "idle" and "checking" don't do so by themselves.
  const isRefused = status === "taken" || status === "reserved" || status === "invalid" || input["aria-invalid"];
  return (
    <div className="flex flex-col gap-1.5">
      <Label htmlFor={field}>{label}</Label>
      <div className="relative">
        <span
          aria-hidden
          className="absolute inset-y-0 left-3 flex items-center text-base text-muted-foreground sm:text-sm"
        >
          @
        </span>
        <Input
          maxLength={20}
          autoComplete="username"
          autoCapitalize="none"
          spellCheck={false}
          {...input}
          id={field}
          className={cn(roomyFieldStyle, "pl-8", className)}
          value={value}
          onChange={(event) => onValueChange(retype(event.target, (text) => text.toLowerCase()))}
          aria-invalid={isRefused}
          aria-describedby={`${field}-hint`}
        />
      </div>
      <p
        id={`${field}-hint`}
        aria-live="polite"
        className={cn(
          "min-h-4 text-xs leading-4 text-muted-foreground",
          status === "available" && "text-buy",
          isRefused && wrongMessageStyle,
        )}
      >
        {hint ?? usernameHint(status, value)}
      </p>
    </div>
  );
}
