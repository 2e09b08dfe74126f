/*
 * Renders an alert with a title, a message and perhaps a button. What `remedyOf` finds for the
 * error takes precedence: it supplies the button and sets `description` aside. Otherwise the
 * button depends on `onRetry`.
 */
import { CircleAlert, RefreshCw } from "lucide-react";
import type { ComponentType } from "react";
import { Button } from "./button";
import { cn } from "./cn";
import { remedyOf } from "./remedy";

export type ErrorPanelProps = {
  title?: string;
  /** Shown instead of whatever `error` says, even when it is empty. */
  description?: string | null;
  error?: unknown;
  onRetry?: () => unknown;
  retryLabel?: string;
  icon?: ComponentType<{ className?: string }>;
  className?: string;
};

export function ErrorPanel({
  title = "Something went wrong",
  description,
  error,
  onRetry,
  retryLabel = "Try again",
  icon: Icon = CircleAlert,
  className,
}: ErrorPanelProps) {
  const remedy = remedyOf(error);
  // `??` lets an empty `description` through, which then hides the message: with `new
  // Error("Timeout")`, "" shows no text, while null shows "Timeout".
  const message = (remedy ? null : description) ?? errorMessage(error);
  // The wrapper keeps the click event from reaching `onRetry` as an argument.
  const action = remedy ?? (onRetry && { label: retryLabel, onClick: () => onRetry() });
  return (
    <div
      role="alert"
      className={cn(
        "flex flex-col items-center justify-center rounded-lg border border-destructive/40 bg-card bg-linear-to-r from-destructive/5 to-destructive/5 p-8 text-center",
        className,
      )}
    >
      <Icon className="mb-3 size-8 text-destructive" aria-hidden />
      <p className="text-sm font-semibold text-foreground">{title}</p>
      {message && <p className="mt-1 text-xs wrap-anywhere text-muted-foreground">{message}</p>}
      {action && (
        <Button
          variant="outline"
          size="sm"
          type="button"
          className="mt-4 h-8 text-xs [&_svg]:size-3"
          onClick={action.onClick}
        >
          <RefreshCw aria-hidden />
          {action.label}
        </Button>
      )}
    </div>
  );
}

function errorMessage(error: unknown): string | undefined {
  if (!error) return undefined;
  if (typeof error === "string") return error;
  if (error instanceof Error) return error.message;
  try {
    // `{ code: 5 }` reads as `{"code":5}`. Cyclic objects and bigints make `stringify` throw,
    // which leads to the fixed text.
    return JSON.stringify(error);
  } catch {
    return "Unknown error";
  }
}
