/*
 * Draws a full-width bar and shifts it left by what is missing: at 30 it moves by 70%, and the
 * track's `overflow-hidden` cuts that part off.
 */
import type { ComponentProps } from "react";
import { cn } from "./cn";

type ProgressProps = Omit<ComponentProps<"div">, "children"> & { value?: number | null };

/** How much of a whole is reached, in percent. */
export function Progress({ value, className, ...props }: ProgressProps) {
  // Null, undefined and NaN count as 0, and 130 as 100.
  const percent = Math.min(100, Math.max(0, value || 0));
  return (
    <div
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      aria-valuetext={`${Math.round(percent)}%`}
      className={cn("relative h-1.5 w-full overflow-hidden rounded-full bg-secondary", className)}
      {...props}
    >
      <div
        className="size-full bg-primary transition-transform duration-300"
        style={{ transform: `translateX(-${100 - percent}%)` }}
      />
    </div>
  );
}
