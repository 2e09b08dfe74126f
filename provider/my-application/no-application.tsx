/*
 * Shows a page for a user without an application: a notice with a link to the place to apply,
 * beside a list of benefits. It takes no props and reads nothing, so whoever renders it has to
 * know already that there is no application.
 */
import { FileText, UserPlus } from "lucide-react";
import { Link } from "react-router";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { Page } from "~/ui/page";
import { ProviderBenefits } from "./provider-benefits";

/**
 * On large screens the benefits get a fixed 20rem column, below that the two parts stack. The
 * minmax(0,1fr) lets the notice shrink below the width of its content.
 */
export const NoApplication = () => (
  <Page
    title="Become a Signal Provider"
    description="Start sharing your trading signals and build your following"
    icon={UserPlus}
  >
    <div className="grid grid-cols-1 gap-4 lg:grid-cols-[minmax(0,1fr)_20rem]">
      <EmptyState
        icon={FileText}
        title="No Application Found"
        text="You haven't submitted a provider application yet. Join our community of verified signal providers and start earning from your trading expertise."
        action={
          <Button asChild size="lg">
            <Link to="/become-a-provider">Apply to Become a Provider</Link>
          </Button>
        }
      />
      <ProviderBenefits
        benefits={[
          "Earn revenue from premium signal subscriptions (soon)",
          "Receive tips through live stream Super Chats (soon)",
          "Build a verified track record and following",
          "Access advanced performance analytics",
          "Appear on the leaderboard and marketplace",
        ]}
      />
    </div>
  </Page>
);
