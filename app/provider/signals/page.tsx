/*
 * Lets a provider manage their own signals. The query goes into the gate, whose child function
 * hands the provider's id to the signal manager.
 */
import { pageMeta } from "~/core/page-meta";
import { ProviderPageGate } from "~/provider/provider-page-gate";
import { useOwnProvider } from "~/provider/use-own-provider";
import { SignalManager } from "~/signals/manage/signal-manager";

export const meta = () =>
  pageMeta({
    title: "My Signals",
    description: "Manage and track all your Vornacle trading signals.",
    robots: "noindex",
  });

/**
 * The reason text is for visitors who turn out not to be providers.
 */
function MySignalsPage() {
  return (
    <ProviderPageGate
      query={useOwnProvider()}
      waiting="Loading your signals"
      reason="You need to be a registered signal provider to access this page."
    >
      {({ id }) => <SignalManager providerId={id} />}
    </ProviderPageGate>
  );
}

export { MySignalsPage as default };
