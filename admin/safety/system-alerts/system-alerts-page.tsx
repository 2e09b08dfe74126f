/*
 * Puts together the admin page for system alerts. The query is made here and handed to AlertsView,
 * which does the filtering and the changes, while this page adds its wording and the columns of
 * the log. Its one state is the past alert that has been opened: a button in the log sets it,
 * which mounts AlertDetails, and closing unsets it.
 */
import { Bell, ListFilter } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { AlertDetails } from "./alert-details";
import type { AlertWords } from "./alert-questions";
import { AlertSeverity } from "./alert-severity";
import { AlertsView, alertTime } from "./alerts-view";
import type { SystemAlert } from "./system-alerts";
import { useSystemAlerts } from "./use-system-alerts";

/**
 * No words for `resolve` are given, so that dialog goes straight to the box about the alert.
 */
const words: AlertWords = {
  acknowledge: "Are you sure you want to acknowledge this alert?",
  placeholder: "Describe how the issue was resolved...",
  confirm: "Mark as Resolved",
  about: ({ severity }) => (
    <span>
      <AlertSeverity severity={severity} />
    </span>
  ),
};

/**
 * A function, since the last column's button has to reach the state of the page.
 */
const pastColumns = (open: (alert: SystemAlert) => void): Column<SystemAlert>[] => [
  {
    head: "Alert",
    cell: ({ title, error_code }) => (
      <>
        <span className="block font-medium text-foreground">{title}</span>
        {error_code && <span className="text-muted-foreground">ID: {error_code}</span>}
      </>
    ),
  },
  { head: "Status", cell: () => <Badge variant="muted">Resolved</Badge> },
  { head: "Occurrence", cell: ({ created_at }) => <span className="figure">{alertTime(created_at)}</span> },
  {
    head: "Resolution",
    // Either part may be missing, and the cell is empty if both are. Long notes are cut to one
    // line here, and the details show them in full.
    cell: ({ resolved_at, resolution_notes: notes }) => (
      <>
        {resolved_at && <span className="figure block">{alertTime(resolved_at)}</span>}
        {notes && <span className="block max-w-60 truncate text-muted-foreground">"{notes}"</span>}
      </>
    ),
  },
  {
    head: "",
    isEnd: true,
    cell: (alert) => (
      <Button variant="outline" size="sm" onClick={() => open(alert)}>
        View Details
      </Button>
    ),
  },
];

export function SystemAlertsPage() {
  const alerts = useSystemAlerts();
  // Keeps the alert as it was when opened, so a refetch doesn't change what the dialog shows.
  const [opened, open] = useState<SystemAlert>();
  return (
    <AdminPage title="System Alerts" subtitle="Real-time monitoring of system health and performance" icon={Bell}>
      <AlertsView
        alerts={alerts}
        active={{ title: "Active Alerts", name: "Active system alerts" }}
        words={words}
        past={{
          columns: pastColumns(open),
          actions: (
            <Button variant="outline" disabled>
              <ListFilter aria-hidden />
              Filter
            </Button>
          ),
        }}
      />
      {opened && <AlertDetails alert={opened} onClose={() => open(undefined)} />}
    </AdminPage>
  );
}
