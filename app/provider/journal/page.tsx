/*
 * Shows the journal of the user's own provider. The provider query goes into the gate, and the
 * journal page is built from the id that the gate passes to its child function.
 */
import { pageMeta } from "~/core/page-meta";
import { ProviderJournalPage } from "~/provider/journal/provider-journal-page";
import { ProviderPageGate } from "~/provider/provider-page-gate";
import { useOwnProvider } from "~/provider/use-own-provider";

export const meta = () =>
  pageMeta({
    title: "Provider Journal",
    description: "Keep the reasoning behind your signals and what you learned from them.",
    robots: "noindex",
  });

/**
 * The hook runs on each render of this component, whatever the gate then shows.
 */
function JournalPage() {
  return (
    <ProviderPageGate
      query={useOwnProvider()}
      waiting="Loading provider journal"
      reason="You need to be a registered signal provider to access the provider journal."
    >
      {({ id }) => <ProviderJournalPage providerId={id} />}
    </ProviderPageGate>
  );
}

export { JournalPage as default };
