import type { ButtonProps } from "~/ui/button";
import { cn } from "~/ui/cn";
import { SubmitButton as FormButton } from "~/ui/submit-button";

interface SubmitButtonProps extends ButtonProps {
  /** Its own request is running; another one only disables it. */
  isRunning: boolean;
  runningLabel?: string;
}

/** The main button of a form around signing in; spans its width. */
export const SubmitButton = ({ isRunning, runningLabel, className, ...props }: SubmitButtonProps) => (
  <FormButton
    size="xl"
    {...props}
    isBusy={isRunning}
    busyLabel={runningLabel}
    className={cn("h-11 w-full font-semibold", className)}
  />
);
