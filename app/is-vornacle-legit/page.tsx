/*
 * Shows the isVornacleLegit text in the shared explainer layout and takes the metadata from that
 * same object.
 */
import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { isVornacleLegit } from "~/site/explainers/is-vornacle-legit";

export const meta = () => explainerMeta(isVornacleLegit);

function IsVornacleLegitPage() {
  return <ExplainerPage explainer={isVornacleLegit} />;
}

export { IsVornacleLegitPage as default };
