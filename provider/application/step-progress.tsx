/*
 * Turns a place in a sequence into a whole percentage, shown both as text and as a bar, with
 * optional content below.
 */
import type { ReactNode } from "react";
import { Progress } from "~/ui/progress";

interface StepProgressProps {
  label: string;
  /** Of the step, from 1. */
  place: number;
  count: number;
  /** Follows the percentage. */
  unit?: string;
  children?: ReactNode;
}

/** How far the user has come. */
export function StepProgress({ label, place, count, unit = "%", children }: StepProgressProps) {
  // The first of six gives 17 and the sixth gives 100. `count` must be above zero, or the division
  // has no finite result.
  const percent = Math.round((place / count) * 100);
  return (
    <div className="mx-auto w-full max-w-2xl px-4 pt-5">
      <p className="mb-2 flex justify-between text-xs">
        <span className="font-medium">{label}</span>
        <span className="text-muted-foreground tabular-nums">
          {percent}
          {unit}
        </span>
      </p>
      <Progress value={percent} aria-label="Progress" />
      {children}
    </div>
  );
}
