import type { ReactNode } from "react";
import { Card } from "~/ui/card";

interface CalculatorProps {
  /** The fields and choices. */
  inputs: ReactNode;
  /** The figure that people came for, as a `MainResult` or a `NoResult`. */
  result: ReactNode;
  /** What goes with it. */
  children?: ReactNode;
}

/**
 * Fields and result side by side. On narrow screens the result stands above the fields and stays there, so that it can
 * be seen while a keyboard covers half of the screen.
 */
export const Calculator = ({ inputs, result, children }: CalculatorProps) => (
  <Card className="flex flex-col gap-5 p-4 sm:p-5 lg:grid lg:grid-cols-2 lg:grid-rows-[auto_1fr] lg:gap-x-8">
    <div className="flex min-w-0 flex-col gap-5 max-lg:[&_input]:scroll-mt-48 lg:row-span-2">{inputs}</div>
    <div
      aria-live="polite"
      className="min-h-26 rounded-lg bg-card max-lg:sticky max-lg:top-[calc(4rem+var(--top-inset))] max-lg:z-20 max-lg:order-first *:min-h-26"
    >
      {result}
    </div>
    <div className="flex min-w-0 flex-col gap-4">{children}</div>
  </Card>
);
