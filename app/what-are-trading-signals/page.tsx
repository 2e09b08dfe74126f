/*
 * Explains trading signals. A single explainer object supplies the metadata and the content of the
 * page.
 */
import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { whatAreTradingSignals } from "~/site/explainers/what-are-trading-signals";

export const meta = () => explainerMeta(whatAreTradingSignals);

function WhatAreTradingSignalsPage() {
  return <ExplainerPage explainer={whatAreTradingSignals} />;
}

export { WhatAreTradingSignalsPage as default };
