/*
 * Decides what the API keys tab shows: a loading form, the panel, an error or an offer to upgrade.
 * The checks run from top to bottom and their order matters.
 */
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { LoadingForm } from "~/core/late-form";
import { ErrorPanel } from "~/ui/error-panel";
import { EliteOffer } from "../elite-offer";
import { ApiKeysPanel } from "./api-keys-panel";

/** Keys for the public API, which comes with an Elite membership. */
export function ApiKeysTab({ userId }: { userId: string }) {
  const { features, isLoading, error, refetch } = usePlatformFeatures();
  if (isLoading) return <LoadingForm label="Loading API keys" />;
  // Comes before the error check, so known access keeps the panel even if an error is also
  // reported.
  if (features.hasApiAccess) return <ApiKeysPanel userId={userId} />;
  // Must precede the offer: a failed check doesn't mean that the membership is lacking.
  if (error) return <ErrorPanel title="Couldn't check your membership" error={error} onRetry={refetch} />;
  return <ApiAccessUpsell />;
}

const ApiAccessUpsell = () => (
  <EliteOffer
    title="API access is an Elite feature"
    text="Generate API keys to read signals, providers, and your portfolio programmatically. Build your own bots, dashboards, and integrations against the Vornacle REST API."
  />
);
