/*
 * Shows one intro slide at a time between a header with a cancel button and a footer to move on or
 * back. The parent owns the index and the direction. A new index brings a new key, which makes the
 * old slide leave before the next one enters. On the last slide the main button starts the
 * application instead of continuing.
 */
import { ArrowRight } from "lucide-react";
import { AnimatePresence } from "motion/react";
import * as m from "motion/react-m";
import { LateMotion, useCanMove } from "~/core/late-motion";
import { Button } from "~/ui/button";
import { Entrance } from "./entrance";
import { introSlides } from "./intro-slides";
import { StepProgress } from "./step-progress";
import { WizardFooter } from "./wizard-footer";
import { WizardHeader } from "./wizard-header";

/** 1 for forward, -1 for back. */
export type SlideDirection = 1 | -1;

const slide = {
  // Forward, a slide enters from 50 pixels to the right. Back, the sign flips and it enters from
  // -50, the left.
  enter: (direction: SlideDirection) => ({ opacity: 0, x: 50 * direction }),
  shown: { opacity: 1, x: 0 },
  // A leaving slide gets no new props, so it takes the direction from the custom value on
  // AnimatePresence. Without that it would leave by the direction of the move before.
  leave: (direction: SlideDirection) => ({ opacity: 0, x: -50 * direction }),
};

interface IntroScreenProps {
  /** From 0. */
  index: number;
  direction: SlideDirection;
  onCancel: () => void;
  onBack: () => void;
  onContinue: () => void;
  onStart: () => void;
}

/** What the programme offers, before anything is asked. */
export function IntroScreen({ index, direction, onCancel, onBack, onContinue, onStart }: IntroScreenProps) {
  const canMove = useCanMove();
  // The parent must keep the index within the slides, 0 to 3 at present. Beyond them the lookup
  // gives undefined and this line throws.
  const { key, Slide } = introSlides[index] as (typeof introSlides)[number];
  const isLast = index === introSlides.length - 1;
  return (
    <>
      <WizardHeader>
        <Button variant="ghost" size="sm" onClick={onCancel}>
          Cancel
        </Button>
      </WizardHeader>
      <StepProgress label={`Step ${index + 1} of ${introSlides.length}`} place={index + 1} count={introSlides.length} />
      <div aria-live="polite" className="mx-auto my-auto w-full max-w-2xl overflow-x-clip px-4 py-8">
        <LateMotion>
          <AnimatePresence mode="wait" custom={direction}>
            <m.div
              key={key}
              custom={direction}
              variants={slide}
              initial={canMove && "enter"}
              animate="shown"
              exit="leave"
              transition={{ duration: 0.3, ease: "easeInOut" }}
            >
              <Entrance y={20}>
                <Slide />
              </Entrance>
            </m.div>
          </AnimatePresence>
        </LateMotion>
      </div>
      <WizardFooter onBack={onBack} isBackDisabled={index === 0}>
        <Button size="xl" onClick={isLast ? onStart : onContinue}>
          {isLast ? "Start Application" : "Continue"}
          {!isLast && <ArrowRight aria-hidden />}
        </Button>
      </WizardFooter>
    </>
  );
}
