/*
 * Shows the copy trading answer through the shared explainer page, with metadata taken from the
 * same object.
 */
import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { isVornacleCopyTrading } from "~/site/explainers/is-vornacle-copy-trading";

export const meta = () => explainerMeta(isVornacleCopyTrading);

function IsVornacleCopyTradingPage() {
  return <ExplainerPage explainer={isVornacleCopyTrading} />;
}

export { IsVornacleCopyTradingPage as default };
