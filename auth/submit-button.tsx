import { LoaderCircle } from "lucide-react";
import { Button, type ButtonProps } from "~/ui/button";
import { cn } from "~/ui/cn";

interface SubmitButtonProps extends ButtonProps {
  /** Its own request is running; another one only disables it. */
  isRunning: boolean;
  runningLabel?: string;
}

/** The main button of a form around signing in; spans its width. */
export function SubmitButton({ isRunning, runningLabel, disabled, className, children, ...props }: SubmitButtonProps) {
  return (
    <Button
      type="submit"
      size="xl"
      {...props}
      disabled={disabled || isRunning}
      className={cn("h-11 w-full font-semibold", className)}
    >
      {isRunning && <LoaderCircle aria-hidden className="animate-spin" />}
      {isRunning && runningLabel ? runningLabel : children}
    </Button>
  );
}
