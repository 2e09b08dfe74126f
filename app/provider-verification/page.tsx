import { ExplainerPage, explainerMeta } from "~/site/explainers/explainer-page";
import { providerVerification } from "~/site/explainers/provider-verification";

export const meta = () => explainerMeta(providerVerification);

export default function ProviderVerificationPage() {
  return <ExplainerPage explainer={providerVerification} />;
}
