import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { isVornacleLegit } from "~/site/explainers/is-vornacle-legit";

export const meta = () => explainerMeta(isVornacleLegit);

export default function IsVornacleLegitPage() {
  return <ExplainerPage explainer={isVornacleLegit} />;
}
