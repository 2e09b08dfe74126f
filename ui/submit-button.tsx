import { LoaderCircle, type LucideIcon } from "lucide-react";
import { createContext, use, useState } from "react";
import { Button, type ButtonProps } from "./button";

/** Whether the values of the `Form` around are still being saved. */
export const FormBusy = createContext(false);

interface SubmitButtonProps extends ButtonProps {
  icon?: LucideIcon;
  /** Whether its action runs. Only needed outside a `Form`, which tells it by itself. */
  isBusy?: boolean;
  /** Replaces the text while the action runs: "Saving...". */
  busyLabel?: string;
}

/**
 * Sends its form, and shows a spinner until that is done. With `type="button"` it serves for any action that a double
 * click must not start twice.
 */
export function SubmitButton({
  icon: Icon,
  isBusy,
  busyLabel,
  disabled,
  onClick,
  children,
  ...props
}: SubmitButtonProps) {
  const isFormBusy = use(FormBusy);
  const isRunning = isBusy ?? isFormBusy;
  const isOff = disabled || isRunning;
  // While it has the focus, the button is only marked as disabled. Otherwise the browser would take the focus away, and
  // often for good, since there is nothing more to save afterwards.
  const [isFocused, setFocused] = useState(false);
  return (
    <Button
      type="submit"
      {...props}
      disabled={isOff && !isFocused}
      aria-disabled={isOff}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      onClick={(event) => {
        // The second press of a double click can come before the button is drawn as disabled. It can also hit the next
        // row's button, when this row has disappeared after the first one.
        if (isOff || event.detail > 1) event.preventDefault();
        else onClick?.(event);
      }}
    >
      {isRunning ? <LoaderCircle aria-hidden className="animate-spin" /> : Icon && <Icon aria-hidden />}
      {(isRunning && busyLabel) || children}
    </Button>
  );
}
