import { LoaderCircle, type LucideIcon } from "lucide-react";
import { createContext, use, useState } from "react";
import { Button, type ButtonProps } from "./button";

/** Set by `Form`: what was submitted is on its way. */
export const FormBusy = createContext(false);

interface SubmitButtonProps extends ButtonProps {
  icon?: LucideIcon;
  /** Only outside a `Form`, which knows it by itself. */
  isBusy?: boolean;
  /** Takes the text's place meanwhile: "Saving...". */
  busyLabel?: string;
}

/**
 * Sends its form, and shows by a spinner that it is on its way. With `type="button"` it is for whatever a double click
 * must not do twice.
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
  // The browser takes the focus from what is disabled, and often there is nothing more to save when it has run.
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
        // The second press of a double click can come before the button is drawn as disabled. Or it comes when the row
        // has gone, and meets the next row's button.
        if (isOff || event.detail > 1) event.preventDefault();
        else onClick?.(event);
      }}
    >
      {isRunning ? <LoaderCircle aria-hidden className="animate-spin" /> : Icon && <Icon aria-hidden />}
      {(isRunning && busyLabel) || children}
    </Button>
  );
}
