/*
 * Decides who sees the risk tools and loads them for those who do. Providers are redirected,
 * memberships without risk control get a locked panel, and the rest get the tabs. The settings
 * query is handed to the tabs whole, so they can read its state too.
 */
import { useQuery } from "@tanstack/react-query";
import { Shield } from "lucide-react";
import { TierLockedPanel } from "~/core/entitlements/tier-locked-panel";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { useRedirect } from "~/core/locale/use-redirect";
import { pagePart } from "~/core/query/page-part";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { Page } from "~/ui/page";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { riskSettings } from "./risk-settings";

const riskTabs = pagePart("risk-tabs", () => import("./risk-tabs").then((file) => file.RiskTabs));

/** A follower's risk tools, for the memberships that include them. The provider view has no such page. */
export function RiskManagementPage() {
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  const { features, isLoading, error, refetch } = usePlatformFeatures();
  const settings = useQuery(riskSettings(user?.id));
  // Waits for the role to be loaded, so nobody is redirected on a provisional answer.
  const isElsewhere = !loading && isProvider;
  useRedirect(isElsewhere && "/dashboard");
  // The tabs are requested only once the feature is known to be included.
  const tabs = useQuery({ ...riskTabs, enabled: features.hasRiskControl });
  // Has to stay below the hooks, which React needs to run in the same order on every render.
  if (!user || isElsewhere) return null;
  const waiting = <PageSpinner label="Loading risk management" />;
  if (settings.isLoading || isLoading) return waiting;
  return (
    <Page title="Risk Management" description="Position sizing, risk/reward analysis, and settings" icon={Shield}>
      {features.hasRiskControl ? (
        <QueryView query={tabs} loading={waiting}>
          {(RiskTabs) => <RiskTabs userId={user.id} settings={settings} />}
        </QueryView>
      ) : (
        <TierLockedPanel tier="pro" feature="Risk control" error={error} onRetry={refetch} />
      )}
    </Page>
  );
}
