/*
 * Opens the streaming studio for the user's own provider. The query goes into the gate, and the
 * gate's child function passes the provider's id on to the studio.
 */
import { Studio } from "~/community/live/studio/studio";
import { pageMeta } from "~/core/page-meta";
import { ProviderPageGate } from "~/provider/provider-page-gate";
import { useOwnProvider } from "~/provider/use-own-provider";

export const meta = () =>
  pageMeta({
    title: "Creator Dashboard",
    description: "Stream your trading sessions to your followers.",
    robots: "noindex",
  });

/**
 * Called a creator dashboard in its title and texts, though the route is live-stream.
 */
function CreatorDashboardPage() {
  return (
    <ProviderPageGate
      query={useOwnProvider()}
      waiting="Loading creator dashboard"
      reason="You need to be a registered signal provider to start live streams."
    >
      {({ id }) => <Studio providerId={id} />}
    </ProviderPageGate>
  );
}

export { CreatorDashboardPage as default };
