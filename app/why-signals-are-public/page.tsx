import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { whySignalsArePublic } from "~/site/explainers/why-signals-are-public";

export const meta = () => explainerMeta(whySignalsArePublic);

export default function WhySignalsArePublicPage() {
  return <ExplainerPage explainer={whySignalsArePublic} />;
}
