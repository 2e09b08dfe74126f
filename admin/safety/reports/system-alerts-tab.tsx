/*
 * Gives the shared alerts view the wording and the table of past alerts that suit this tab. The
 * tab reads nothing and keeps no state: the query result comes from the page, which also counts
 * its badges from it.
 */
import type { UseQueryResult } from "@tanstack/react-query";
import type { AlertWords } from "~/admin/safety/system-alerts/alert-questions";
import { AlertSeverity } from "~/admin/safety/system-alerts/alert-severity";
import { AlertsView } from "~/admin/safety/system-alerts/alerts-view";
import type { SystemAlert } from "~/admin/safety/system-alerts/system-alerts";
import { Badge } from "~/ui/badge";
import type { Column } from "~/ui/data-table";
import { longTime } from "~/ui/format/dates";

const words: AlertWords = {
  acknowledge: "This will mark the alert as acknowledged, indicating that it has been seen and is being addressed.",
  resolve: "Provide resolution notes explaining how this alert was addressed.",
  placeholder: "Describe how this alert was resolved...",
  confirm: "Resolve",
  // Picks the text that tells which alert a question is about.
  about: ({ description }) => description,
};

/**
 * The status is a fixed word, so these columns suit resolved alerts only. An alert without a time
 * of resolution leaves that cell empty instead of formatting null.
 */
const pastColumns: Column<SystemAlert>[] = [
  {
    head: "Alert",
    // The same look for low severities as the view is given below, so they are coloured alike in
    // both lists.
    cell: ({ title, severity }) => (
      <>
        <span className="mb-1 block font-medium text-foreground">{title}</span>
        <AlertSeverity severity={severity} low="forex" />
      </>
    ),
  },
  { head: "Status", cell: () => <Badge variant="outline">Resolved</Badge> },
  { head: "Occurrence", cell: ({ created_at }) => longTime(created_at) },
  { head: "Resolution", cell: ({ resolved_at }) => resolved_at && longTime(resolved_at) },
];

/** The same alerts as on their own page, which also tells how each was resolved. */
export const SystemAlertsTab = ({ alerts }: { alerts: UseQueryResult<SystemAlert[]> }) => (
  <AlertsView
    alerts={alerts}
    active={{ title: "Active Alerts", name: "Active alerts" }}
    low="forex"
    words={words}
    past={{ columns: pastColumns }}
  />
);
