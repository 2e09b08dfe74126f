/*
 * Explains why signals are public. The metadata and the page both read the same explainer object.
 */
import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { whySignalsArePublic } from "~/site/explainers/why-signals-are-public";

export const meta = () => explainerMeta(whySignalsArePublic);

function WhySignalsArePublicPage() {
  return <ExplainerPage explainer={whySignalsArePublic} />;
}

export { WhySignalsArePublicPage as default };
