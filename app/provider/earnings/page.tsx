/*
 * Shows a provider's earnings behind the provider gate, which gets the provider query and the
 * texts for waiting and refusal.
 */
import { pageMeta } from "~/core/page-meta";
import { useAuth } from "~/core/session/use-auth";
import { EarningsPage } from "~/provider/earnings/earnings-page";
import { ProviderPageGate } from "~/provider/provider-page-gate";
import { useOwnProvider } from "~/provider/use-own-provider";

export const meta = () => pageMeta({ title: "Earnings", robots: "noindex, nofollow" });

function ProviderEarningsPage() {
  // Earnings need the account's id as well as the provider's, so nothing is drawn inside the gate
  // while user is empty.
  const { user } = useAuth();
  return (
    <ProviderPageGate
      query={useOwnProvider()}
      waiting="Loading earnings"
      reason="You need to be a registered signal provider to view earnings."
    >
      {({ id }) => user && <EarningsPage userId={user.id} providerId={id} />}
    </ProviderPageGate>
  );
}

export { ProviderEarningsPage as default };
