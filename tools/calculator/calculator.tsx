import type { ReactNode } from "react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";

interface CalculatorProps {
  /** The fields and choices. */
  inputs: ReactNode;
  /** The heading of the results. */
  label?: string;
  /** A notice that people should read before the results. */
  notice?: ReactNode;
  /** The main figure, as a `MainResult` or a `NoResult`. */
  result: ReactNode;
  /** Everything else about the result. */
  children?: ReactNode;
}

/**
 * Fields and results side by side. On narrow screens the main result stays above the fields, so that it can be seen
 * while a keyboard covers half of the screen. Its room is kept while there is no result.
 */
export const Calculator = ({ inputs, label = "Result", notice, result, children }: CalculatorProps) => (
  <Card className="flex flex-col gap-5 p-4 sm:p-5 lg:grid lg:grid-cols-2 lg:grid-rows-[auto_auto_1fr] lg:gap-x-8">
    <div className="flex min-w-0 flex-col gap-5 max-lg:[&_input]:scroll-mt-48 lg:row-span-full">{inputs}</div>
    <div className={cn("flex flex-col gap-3", notice ? "" : "max-lg:hidden lg:-mb-3.5 lg:pt-1")}>
      <h3 className="text-xs leading-none font-medium text-muted-foreground max-lg:sr-only">{label}</h3>
      {notice}
    </div>
    <div
      aria-live="polite"
      className="min-h-28 rounded-lg bg-card *:min-h-28 max-lg:sticky max-lg:top-[calc(4rem+var(--top-inset))] max-lg:z-20 max-lg:order-first"
    >
      {result}
    </div>
    <div className="flex min-w-0 flex-col gap-4">{children}</div>
  </Card>
);
