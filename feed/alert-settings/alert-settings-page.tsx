/*
 * Brings together the settings for signal alerts, price alerts and custom alerts of the signed-in
 * user. The preferences are read once here and passed to both sections that edit them, along with
 * a flag for a failed read. The membership's features decide whether the custom alerts or an offer
 * to upgrade appear.
 */
import { useQuery } from "@tanstack/react-query";
import { Bell } from "lucide-react";
import { UpgradeOffer } from "~/core/entitlements/upgrade-offer";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { LoadingForm } from "~/core/late-form";
import { useAuth } from "~/core/session/use-auth";
import { Page } from "~/ui/page";
import { alertPreferences, firstAlertPreferences } from "./alert-preferences";
import { EliteCustomAlerts } from "./elite-custom-alerts";
import { priceAlerts } from "./price-alert";
import { PriceAlerts } from "./price-alerts";
import { StateAlerts } from "./state-alerts";

/** Which changes of a signal and which prices raise an alert, and where else alerts go. */
export function AlertSettingsPage() {
  const { user } = useAuth();
  // The key makes React build the settings anew for another user, so no half-edited form passes
  // from one account to the next.
  return user && <AlertSettings key={user.id} userId={user.id} />;
}

function AlertSettings({ userId }: { userId: string }) {
  const { features, isFreeUser, isLoading } = usePlatformFeatures();
  const { data, isPending, refetch } = useQuery(alertPreferences(userId));
  // Passed on whole and not waited for: a slow or failed read of the price alerts doesn't hold up
  // the rest of the page.
  const alerts = useQuery(priceAlerts(userId));
  // Past the loading check below, this means that the read failed. A user without a stored row
  // isn't unread, since the query itself answers with the defaults then.
  const isUnread = data === undefined;
  const preferences = data ?? firstAlertPreferences;

  // The page waits for the membership, which decides what stands above its title.
  if (isLoading || isPending) return <LoadingForm label="Loading alert settings" />;
  return (
    <div className="mx-auto max-w-3xl">
      {isFreeUser && (
        <UpgradeOffer
          title="Upgrade for priority alerts"
          text="Get alerts when price approaches entry zones, signals activate, and more."
          action="Upgrade"
          className="mx-3 mt-3 sm:mx-4 sm:mt-4 lg:mx-6 lg:mt-6"
        />
      )}
      <Page title="Alert Settings" description="Configure signal and price alerts" icon={Bell} backHref="/dashboard">
        <StateAlerts
          userId={userId}
          preferences={preferences}
          isUnread={isUnread}
          onRetry={refetch}
          hasPaidAlerts={features.hasPriorityAlerts}
        />
        <PriceAlerts userId={userId} alerts={alerts} />
        {features.hasCustomAlerts ? (
          <EliteCustomAlerts userId={userId} preferences={preferences} isUnread={isUnread} />
        ) : (
          <UpgradeOffer
            title="Custom alert configurations"
            text="Elite tier unlocks webhooks (POST to your bot, Discord, Slack, or custom endpoint) and filter criteria (provider / asset / direction / min win rate)."
            action="Upgrade to Elite"
          />
        )}
      </Page>
    </div>
  );
}
