/*
 * Draws a button that screen readers take for a checkbox. Its tick, `aria-checked` and
 * `data-state` all follow from one prop, so they can't disagree. A press goes to the caller's
 * `onClick` and then to `onCheckedChange`, and nothing changes on the screen until a new `checked`
 * comes back.
 */
import { Check } from "lucide-react";
import type { ComponentProps } from "react";
import { cn } from "./cn";

/**
 * `type`, `role` and the content are settled below, so callers can't pass them.
 */
type CheckboxProps = Omit<ComponentProps<"button">, "type" | "role" | "children"> & {
  checked?: boolean;
  onCheckedChange?: (checked: boolean) => void;
};

/** Shows what `checked` says and holds no state: a press only asks for the opposite. */
export function Checkbox({ checked = false, onCheckedChange, onClick, className, ...props }: CheckboxProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a native check box would change by itself
    <button
      {...props}
      type="button"
      role="checkbox"
      aria-checked={checked}
      data-state={checked ? "checked" : "unchecked"}
      className={cn(
        "peer reach flex size-4 shrink-0 items-center justify-center rounded-sm border bg-field dark:bg-secondary/50 outline-hidden transition-all duration-150 hover:border-primary/50 focus-visible:ring-2 focus-visible:ring-primary/30 disabled:cursor-not-allowed disabled:opacity-50 data-[state=checked]:border-primary data-[state=checked]:bg-primary data-[state=checked]:text-primary-foreground",
        className,
      )}
      onClick={(event) => {
        // Runs first, so that the caller can stop the change with `preventDefault`.
        onClick?.(event);
        if (!event.defaultPrevented) onCheckedChange?.(!checked);
      }}
    >
      {checked && <Check className="size-3" strokeWidth={3} aria-hidden />}
    </button>
  );
}
