/*
 * Puts the reports about providers and the system's own alerts on one page, in two tabs. Both
 * lists are read here and handed down as query results, so the badges in the header, the badges on
 * the tabs and the lists themselves come from the same data.
 */
import { useQuery } from "@tanstack/react-query";
import { Flag } from "lucide-react";
import { AdminOnly } from "~/admin/admin-only";
import { AdminPage } from "~/admin/admin-page";
import { CountBadge } from "~/admin/count-badge";
import { isActive } from "~/admin/safety/system-alerts/system-alerts";
import { useSystemAlerts } from "~/admin/safety/system-alerts/use-system-alerts";
import { withStatus } from "~/admin/with-status";
import { PageSpinner } from "~/ui/page-spinner";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { providerReports } from "./provider-reports";
import { ProviderReportsTab } from "./provider-reports-tab";
import { SystemAlertsTab } from "./system-alerts-tab";

/**
 * The hooks that read data are in the inner component, so they run only once the guard renders it.
 * Called out here, they would start before the guard had a say.
 */
export const AlertsAndReportsPage = () => (
  <AdminOnly loading={<PageSpinner />}>
    <AlertsAndReports />
  </AdminOnly>
);

/** What users say about providers, and what the platform says about itself. */
function AlertsAndReports() {
  const reports = useQuery(providerReports);
  const alerts = useSystemAlerts();
  // Counts 0 until the reports are read. The same number goes to the header, the tab and the
  // filters.
  const waiting = withStatus(reports.data ?? [], "pending").length;
  const active = alerts.data?.filter(isActive) ?? [];
  // Taken from the active alerts, not from all of them: with five active alerts, two of them
  // critical, the header says 2 and the tab says 5.
  const critical = active.filter(({ severity }) => severity === "critical").length;
  return (
    <AdminPage
      title="Alerts & Reports"
      subtitle="Manage system alerts and user reports"
      icon={Flag}
      actions={
        <>
          <CountBadge count={critical} of="Critical" />
          <CountBadge count={waiting} of="Pending" variant="outline" />
        </>
      }
    >
      <Tabs defaultValue="reports">
        <TabsList>
          <TabsTrigger value="reports">
            Provider Reports
            <CountBadge count={waiting} />
          </TabsTrigger>
          <TabsTrigger value="alerts">
            System Alerts
            <CountBadge count={active.length} variant="secondary" />
          </TabsTrigger>
        </TabsList>
        <TabsContent value="reports" className="mt-4 flex flex-col gap-4">
          <ProviderReportsTab reports={reports} waiting={waiting} />
        </TabsContent>
        <TabsContent value="alerts" className="mt-4 flex flex-col gap-4">
          <SystemAlertsTab alerts={alerts} />
        </TabsContent>
      </Tabs>
    </AdminPage>
  );
}
