/*
 * Shows performance figures for the user's own provider. The query goes into the gate, along with
 * the texts for waiting and refusal.
 */
import { pageMeta } from "~/core/page-meta";
import { MyPerformancePage } from "~/provider/performance/my-performance-page";
import { ProviderPageGate } from "~/provider/provider-page-gate";
import { useOwnProvider } from "~/provider/use-own-provider";

export const meta = () =>
  pageMeta({
    title: "Performance",
    description: "Return, win rate and drawdown of your Vornacle trading signals.",
    robots: "noindex",
  });

/**
 * Unlike pages that take only an id, this one hands on the whole provider that the gate supplies.
 */
function PerformancePage() {
  return (
    <ProviderPageGate
      query={useOwnProvider()}
      waiting="Loading performance metrics"
      reason="You need to be a registered signal provider to access performance analytics."
    >
      {(provider) => <MyPerformancePage provider={provider} />}
    </ProviderPageGate>
  );
}

export { PerformancePage as default };
