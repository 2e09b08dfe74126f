/*
 * Shows a strip with a switch to the other view while the provider's is active. The role is
 * "follower" in the code, but "Trader" in the text that users read.
 */
import { ArrowLeftRight } from "lucide-react";
import { useRole } from "~/core/session/use-role";
import { Button } from "~/ui/button";

/** Reminds a provider who is also a follower why the follower's pages are missing. */
export function ProviderViewBanner() {
  const { loading, isProvider, availableRoles, switchRole } = useRole();
  // Draws nothing while the roles are loading, in the follower's view, or for somebody who is a
  // provider only and so has no view to switch to.
  if (loading || !isProvider || !availableRoles.includes("follower")) return null;
  return (
    <div className="flex items-center justify-between gap-2 border-b bg-card bg-linear-to-r from-primary/10 to-primary/10 px-3 py-1.5 text-xs text-foreground sm:px-4 lg:px-6">
      <p>
        You're viewing Vornacle as a <strong className="font-semibold text-primary">Provider</strong>. Subscriber
        features are hidden in this view.
      </p>
      <Button variant="outline" size="sm" className="shrink-0 px-2" onClick={() => switchRole("follower")}>
        <ArrowLeftRight aria-hidden />
        Switch to Trader
      </Button>
    </div>
  );
}
