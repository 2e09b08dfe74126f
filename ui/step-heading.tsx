/*
 * A centred page heading with a sentence below it.
 */
import type { ReactNode, Ref } from "react";
import { cn } from "./cn";

interface StepHeadingProps {
  /**
   * Lets the caller move the focus to the heading, for instance when the step changes. That works
   * because of its `tabIndex` of -1, which also keeps it out of the tab order.
   */
  ref: Ref<HTMLHeadingElement>;
  title: string;
  className?: string;
  children: ReactNode;
}

/** The head of one step of several, on a page of its own. */
export function StepHeading({ ref, title, className, children }: StepHeadingProps) {
  return (
    <header className={cn("mb-6 text-center sm:mb-8", className)}>
      <h1
        ref={ref}
        tabIndex={-1}
        className="text-2xl font-bold tracking-tight text-balance text-foreground outline-hidden sm:text-3xl"
      >
        {title}
      </h1>
      <p className="mx-auto mt-2 max-w-xl text-sm text-balance text-muted-foreground">{children}</p>
    </header>
  );
}
