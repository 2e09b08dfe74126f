import type { ReactNode } from "react";
import { StepHeading } from "~/ui/step-heading";

/** Runs when a step appears, so that people begin to read, or to move by keyboard, at its top. */
const takeFocus = (heading: HTMLElement | null) => {
  heading?.closest("[data-full-window]")?.scrollTo({ top: 0 });
  heading?.focus({ preventScroll: true });
};

export const StepTitle = ({ title, children }: { title: string; children: ReactNode }) => (
  <StepHeading ref={takeFocus} title={title}>
    {children}
  </StepHeading>
);
