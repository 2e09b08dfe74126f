/*
 * Shows the newest fraud alerts in a table under four figures. Two separate queries feed the page:
 * the alerts fill the table and three of the tiles, the events only the tile for Protection
 * Events. The figures are counted in the browser from the rows that were read, so they do not
 * cover the whole tables. Each row's buttons store a new status through AlertButtons.
 */
import { useQuery } from "@tanstack/react-query";
import { Siren } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { dayColumn } from "~/admin/day-column";
import { figureOf } from "~/admin/figure-tiles";
import { newestRows } from "~/admin/newest-rows";
import { QueryTable } from "~/admin/query-table";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import type { Column } from "~/ui/data-table";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { titleCase } from "~/ui/format/capitalized";
import { AlertButtons } from "./alert-buttons";
import { abuseAlerts, type FraudAlert, riskBand, unwatched } from "./fraud-alerts";

/** Only the newest events, which are counted here. A page of their own lists them. */
const newestEvents = newestRows("content_protection_events", ["admin-abuse-protection"], 20);

/**
 * The keys are the bands that riskBand returns: 80 and above is high, from 50 up to 80 medium, the
 * rest low. A score of 79 is therefore drawn as a warning and 80 in the colour for high.
 */
const tones = { high: "text-sell", medium: "text-warning", low: "text-success" };

const columns: Column<FraudAlert>[] = [
  {
    head: "Type",
    cell: ({ alert_type }) => <span className="font-medium text-foreground">{titleCase(alert_type)}</span>,
  },
  {
    head: "Risk Score",
    cell: ({ risk_score }) => (
      <span className={cn("figure font-semibold", tones[riskBand(risk_score)])}>{risk_score}</span>
    ),
  },
  { head: "Status", cell: ({ status }) => <Badge variant="muted">{status}</Badge> },
  dayColumn("Date", ({ created_at }) => created_at),
  {
    head: "Actions",
    isEnd: true,
    // Two of the three statuses are offered here; false_positive can be chosen on the fraud
    // detection page. An alert already under investigation is left with Resolve alone.
    cell: (alert) => (
      <AlertButtons
        alert={alert}
        choices={[
          ["investigating", "Investigate"],
          ["resolved", "Resolve"],
        ]}
      />
    ),
  },
];

/** Fraud alerts beside the attempts to copy what only members may see. */
export function AbuseDetectionPage() {
  const alerts = useQuery(abuseAlerts);
  // Only the number of these rows is used.
  const events = useQuery(newestEvents);
  // Turns a test for one alert into a figure over the loaded ones. The query itself goes to
  // figureOf, so nothing is filtered here while the data may still be undefined.
  const countOf = (isMeant: (alert: FraudAlert) => boolean) => figureOf(alerts, (all) => all.filter(isMeant).length);
  return (
    <AdminPage title="Abuse Detection" subtitle="Monitor fraud alerts and content protection events" icon={Siren}>
      <FigureRow>
        <FigureTile label="Fraud Alerts" value={figureOf(alerts, (all) => all.length)} />
        <FigureTile label="High Risk" value={countOf(({ risk_score }) => riskBand(risk_score) === "high")} />
        <FigureTile label="Protection Events" value={figureOf(events, (all) => all.length)} />
        <FigureTile label="Active Investigations" value={countOf(({ status }) => status === "investigating")} />
      </FigureRow>
      <QueryTable title="Recent Fraud Alerts" query={alerts} columns={columns} empty={unwatched} />
    </AdminPage>
  );
}
