/*
 * Shows fraud alerts with figures by risk and status, all from a single query. The tiles and the
 * table take the same rows, so the figures describe the loaded alerts and not everything stored.
 * riskBand decides both which risk tile an alert counts towards and the colour of its bar. The
 * buttons of a row store a new status through AlertButtons.
 */
import { useQuery } from "@tanstack/react-query";
import { ScanSearch } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { dayColumn } from "~/admin/day-column";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { withStatus } from "~/admin/with-status";
import { cn } from "~/ui/cn";
import type { Column } from "~/ui/data-table";
import { titleCase } from "~/ui/format/capitalized";
import { Progress } from "~/ui/progress";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { AlertButtons } from "./alert-buttons";
import { type FraudAlert, fraudAlerts, riskBand, unwatched } from "./fraud-alerts";

/**
 * The band must be spelt as riskBand returns it; as a plain string, a wrong one would compile and
 * count 0. Scores of 85, 80, 60 and 20 give 2 for "high" and 1 for "medium".
 */
const countOf = (alerts: FraudAlert[], band: string) =>
  alerts.filter(({ risk_score }) => riskBand(risk_score) === band).length;

/**
 * The tiles overlap and leave some alerts out: one with a score of 90 under investigation counts
 * in three of them, while a resolved one with a score of 20 counts only in the total.
 */
const tiles: Tile<FraudAlert[]>[] = [
  { label: "Total Alerts", value: (alerts) => alerts.length },
  { label: "High Risk", value: (alerts) => countOf(alerts, "high"), look: () => "text-sell" },
  { label: "Medium Risk", value: (alerts) => countOf(alerts, "medium"), look: () => "text-warning" },
  {
    label: "Investigating",
    value: (alerts) => withStatus(alerts, "investigating").length,
    look: () => "text-primary",
  },
];

/**
 * The "*:" variant styles the direct children, so a class set on Progress colours the bar inside
 * it and not Progress itself.
 */
const bars = { high: "*:bg-sell", medium: "*:bg-warning", low: "*:bg-success" };

/**
 * A status without an entry, such as false_positive, gets the warning look that the Status column
 * passes as otherwise.
 */
const looks: StatusLooks = {
  resolved: ["resolved", "success"],
  investigating: ["investigating", "default"],
};

const columns: Column<FraudAlert>[] = [
  {
    head: "Alert Type",
    cell: ({ alert_type }) => <span className="font-medium text-foreground">{titleCase(alert_type)}</span>,
  },
  {
    head: "Risk Score",
    // A score of 65 is in the medium band, so its bar has the warning colour, and the number
    // beside it gives the exact score.
    cell: ({ risk_score }) => (
      <div className="flex items-center gap-2">
        <Progress aria-label="Risk score" value={risk_score} className={cn("max-w-24", bars[riskBand(risk_score)])} />
        <span className="figure">{risk_score}</span>
      </div>
    ),
  },
  { head: "Status", cell: ({ status }) => <StatusBadge status={status} looks={looks} otherwise="warning" /> },
  dayColumn("Date", ({ created_at }) => created_at),
  {
    head: "Actions",
    isEnd: true,
    // All three statuses are offered. An alert marked as a false positive keeps its buttons, since
    // AlertButtons hides them all only for a resolved one.
    cell: (alert) => (
      <AlertButtons
        alert={alert}
        choices={[
          ["investigating", "Investigate"],
          ["resolved", "Resolve"],
          ["false_positive", "False Positive"],
        ]}
      />
    ),
  },
];

/** What looks like fraud, until somebody has looked into it. */
export function FraudDetectionPage() {
  // These alerts are cached under another key than those of the abuse page, although both come
  // from the same table.
  const alerts = useQuery(fraudAlerts);
  return (
    <AdminPage title="Fraud Detection" subtitle="Monitor and investigate suspicious activity" icon={ScanSearch}>
      <FigureTiles query={alerts} tiles={tiles} />
      <QueryTable title="Fraud Alerts" query={alerts} columns={columns} empty={unwatched} />
    </AdminPage>
  );
}
