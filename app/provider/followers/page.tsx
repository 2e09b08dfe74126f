/*
 * Shows the followers of the user's own provider. The gate takes the query and the texts for
 * waiting and refusal, and the list is drawn through its child function.
 */
import { pageMeta } from "~/core/page-meta";
import { ProviderFollowersPage } from "~/provider/followers/provider-followers-page";
import { ProviderPageGate } from "~/provider/provider-page-gate";
import { useOwnProvider } from "~/provider/use-own-provider";

export const meta = () =>
  pageMeta({
    title: "My Followers",
    description: "See who follows your Vornacle trading signals.",
    robots: "noindex",
  });

/**
 * The child is a function because the provider's id comes from the gate.
 */
function FollowersPage() {
  return (
    <ProviderPageGate
      query={useOwnProvider()}
      waiting="Loading followers"
      reason="You need to be a registered signal provider to view followers."
    >
      {({ id }) => <ProviderFollowersPage providerId={id} />}
    </ProviderPageGate>
  );
}

export { FollowersPage as default };
