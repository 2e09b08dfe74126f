import { AnimatePresence, LazyMotion, MotionConfig } from "motion/react";
import * as m from "motion/react-m";
import { type ReactNode, useState } from "react";

const shown = { opacity: 1, y: 0 };

/** Lets the old step leave upwards before the new one rises into its place. */
export function StepTransition({ step, children }: { step: string; children: ReactNode }) {
  // The moving part arrives after the page. Until then steps change at once: none may wait unseen for it.
  const [canMove, setCanMove] = useState(false);
  const loadFeatures = async () => {
    const { default: features } = await import("./motion-features");
    setCanMove(true);
    return features;
  };
  return (
    <LazyMotion features={loadFeatures} strict>
      <MotionConfig reducedMotion="user" transition={{ duration: 0.25 }}>
        <AnimatePresence mode="wait" initial={false}>
          <m.div key={step} initial={canMove && { opacity: 0, y: 12 }} animate={shown} exit={{ opacity: 0, y: -12 }}>
            {children}
          </m.div>
        </AnimatePresence>
      </MotionConfig>
    </LazyMotion>
  );
}
