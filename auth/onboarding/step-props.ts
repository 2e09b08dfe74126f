import type { Ref } from "react";
import type { Translator } from "~/core/translation";

/** What every step view is given. */
export interface StepProps {
  translate: Translator;
  /** The heading takes the focus when its step appears. */
  heading: Ref<HTMLHeadingElement>;
}
