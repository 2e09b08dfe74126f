/*
 * Animates the change from one step of the wizard to the next. The step is the key of the moving
 * element, so a new step makes a new element, while the old one stays until its exit has ended.
 */
import { AnimatePresence } from "motion/react";
import * as m from "motion/react-m";
import type { ReactNode } from "react";
import { LateMotion, useCanMove } from "~/core/late-motion";

const shown = { opacity: 1, y: 0 };

/** Lets the old step leave upwards before the new one rises into its place. */
export function StepTransition({ step, children }: { step: string; children: ReactNode }) {
  // When this is false, `initial` is false as well, and a new step stands in its place at once.
  const canMove = useCanMove();
  return (
    <LateMotion>
      <AnimatePresence mode="wait" initial={false}>
        <m.div
          key={step}
          initial={canMove && { opacity: 0, y: 12 }}
          animate={shown}
          exit={{ opacity: 0, y: -12 }}
          transition={{ duration: 0.25 }}
        >
          {children}
        </m.div>
      </AnimatePresence>
    </LateMotion>
  );
}
