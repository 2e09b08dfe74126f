/*
 * One explainer object feeds both the metadata and the shared page, so they stay in step.
 */
import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { howSignalsWork } from "~/site/explainers/how-signals-work";

export const meta = () => explainerMeta(howSignalsWork);

function HowSignalsWorkPage() {
  return <ExplainerPage explainer={howSignalsWork} />;
}

export { HowSignalsWorkPage as default };
