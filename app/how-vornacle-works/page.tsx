/*
 * Hands the howVornacleWorks text to the shared explainer page and to the metadata made from it.
 */
import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { howVornacleWorks } from "~/site/explainers/how-vornacle-works";

export const meta = () => explainerMeta(howVornacleWorks);

function HowVornacleWorksPage() {
  return <ExplainerPage explainer={howVornacleWorks} />;
}

export { HowVornacleWorksPage as default };
