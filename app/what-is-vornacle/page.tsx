/*
 * Explains what Vornacle is, with metadata and page made from the same explainer object.
 */
import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { whatIsVornacle } from "~/site/explainers/what-is-vornacle";

export const meta = () => explainerMeta(whatIsVornacle);

function WhatIsVornaclePage() {
  return <ExplainerPage explainer={whatIsVornacle} />;
}

export { WhatIsVornaclePage as default };
