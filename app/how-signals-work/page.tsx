import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { howSignalsWork } from "~/site/explainers/how-signals-work";

export const meta = () => explainerMeta(howSignalsWork);

export default function HowSignalsWorkPage() {
  return <ExplainerPage explainer={howSignalsWork} />;
}
