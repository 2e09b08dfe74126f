/*
 * Shows one explainer. The same object feeds the metadata and the page, so both change with its
 * content.
 */
import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { providerVerification } from "~/site/explainers/provider-verification";

export const meta = () => explainerMeta(providerVerification);

function ProviderVerificationPage() {
  return <ExplainerPage explainer={providerVerification} />;
}

export { ProviderVerificationPage as default };
