/*
 * Shows a page's system alerts as count tiles, a filtered table of active ones and a log of
 * resolved ones, all cut from a single query. Filters, sort order and typed notes are held here,
 * as is the question being asked. A button in a row sets that question, which mounts the matching
 * dialog, and closing clears it again. Pages supply the wording, the columns of the log and the
 * look of low severities.
 */
import type { UseQueryResult } from "@tanstack/react-query";
import { ArrowDownUp, CircleCheck, History } from "lucide-react";
import { type ReactNode, useState } from "react";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { FilterSelect } from "~/core/filter-select";
import type { BadgeVariant } from "~/ui/badge";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { dateText } from "~/ui/format/dates";
import { SearchField } from "~/ui/search-field";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { AcknowledgeAlert, type AlertWords, ResolveAlert } from "./alert-questions";
import { AlertSeverity } from "./alert-severity";
import { activeAlerts, isActive, pastAlerts, type SystemAlert } from "./system-alerts";

/**
 * Returns a function, so that each tile can count its own severity. Resolved alerts are left out.
 */
const countOf = (wanted: string) => (alerts: SystemAlert[]) =>
  alerts.filter((alert) => isActive(alert) && alert.severity === wanted).length;

/**
 * Low alerts have no tile of their own, so the total can exceed the sum of the others: 1 critical,
 * 2 high and 3 low give 6, 1, 2 and 0.
 */
const tiles: Tile<SystemAlert[]>[] = [
  { label: "Total Active Alerts", value: (alerts) => alerts.filter(isActive).length },
  { label: "Critical", value: countOf("critical") },
  { label: "High", value: countOf("high") },
  { label: "Medium", value: countOf("medium") },
];

/**
 * "all" is what an untouched filter holds, and its label names the field.
 */
const severities: [string, string][] = [
  ["all", "Severity"],
  ["critical", "Critical"],
  ["high", "High"],
  ["medium", "Medium"],
  ["low", "Low"],
];

/**
 * Resolved is no choice here, since the filters apply to the active table alone.
 */
const statuses: [string, string][] = [
  ["all", "Status"],
  ["new", "New"],
  ["acknowledged", "Acknowledged"],
];

/**
 * The keys aren't the stored statuses. The Status column passes "new" for a new alert and "seen"
 * for one with any other status.
 */
const looks: StatusLooks = { new: ["New", "success"], seen: ["Acknowledged", "warning"] };

/**
 * Exported so that a page's log columns write times the same way as the active table.
 */
export const alertTime = (time: string): string => dateText(time, "HH:mm:ss - yyyy-MM-dd");

interface AlertsViewProps {
  alerts: UseQueryResult<SystemAlert[]>;
  /** The title and the name of the table with the alerts that aren't resolved. */
  active: { title: string; name: string };
  /** The look of everything below medium. */
  low?: BadgeVariant;
  words: AlertWords;
  past: { columns: Column<SystemAlert>[]; actions?: ReactNode };
}

interface Question {
  /**
   * The alert as it was when the button was clicked.
   */
  alert: SystemAlert;
  kind: "acknowledge" | "resolve";
}

/** The alerts that the platform raises about itself, and what became of earlier ones. */
export function AlertsView({ alerts, active, low, words, past }: AlertsViewProps) {
  // One object for all three filters. The setter replaces it whole, so each change has to spread
  // the other values.
  const [filters, filter] = useState({ text: "", severity: "all", status: "all" });
  const [isOldestFirst, setOldestFirst] = useState(false);
  // The dialogs prefer a fresh copy, looked up by id. If the alert is no longer active or no
  // longer in the list, they fall back to the one kept here, so an open question doesn't vanish
  // after a refetch.
  const [asked, ask] = useState<Question>();
  const [notes, setNotes] = useState("");
  const all = alerts.data;
  // The newest state of the alert, which can still be resolved when a colleague has acknowledged it.
  const alert = all?.find((one) => one.id === asked?.alert.id && isActive(one)) ?? asked?.alert;
  const close = () => ask(undefined);
  const columns: Column<SystemAlert>[] = [
    {
      head: "Severity",
      // The title column starts at the md width, so below that the title is repeated in this cell.
      cell: ({ severity, title }) => (
        <span className="flex items-center gap-2">
          <AlertSeverity severity={severity} low={low} />
          <span className="font-medium text-foreground md:hidden">{title}</span>
        </span>
      ),
    },
    {
      head: "Alert Title",
      from: "md",
      cell: ({ title }) => <span className="font-medium text-foreground">{title}</span>,
    },
    { head: "Timestamp", cell: ({ created_at }) => <span className="figure">{alertTime(created_at)}</span> },
    { head: "Status", cell: ({ status }) => <StatusBadge status={status === "new" ? "new" : "seen"} looks={looks} /> },
    {
      head: "",
      isEnd: true,
      // This alert is the row's own and hides the outer one of the same name. Only a new alert can
      // be acknowledged, but each row can be resolved, acknowledged or not.
      cell: (alert) => (
        <>
          {alert.status === "new" && (
            <Button variant="outline" size="sm" onClick={() => ask({ alert, kind: "acknowledge" })}>
              Acknowledge
            </Button>
          )}
          <Button variant="outline" size="sm" onClick={() => ask({ alert, kind: "resolve" })}>
            Resolve
          </Button>
        </>
      ),
    },
  ];
  // The tiles get the unfiltered query, so a search doesn't change the counts. Both tables replace
  // only the data and keep the query's other fields, and undefined data stays undefined while
  // loading. The log is left out when the first load has failed, so the error isn't shown twice,
  // but it stays when a later refetch fails.
  return (
    <>
      <FigureTiles query={alerts} tiles={tiles} />
      <div className="flex flex-wrap items-center gap-2">
        <SearchField
          name="Search alerts"
          placeholder="Search alerts by keyword or error code..."
          className="min-w-0 grow basis-full sm:basis-56"
          value={filters.text}
          onChange={(text) => filter({ ...filters, text })}
        />
        <FilterSelect
          name="Filter by severity"
          value={filters.severity}
          options={severities}
          onChange={(severity) => filter({ ...filters, severity })}
        />
        <FilterSelect
          name="Filter by status"
          value={filters.status}
          options={statuses}
          onChange={(status) => filter({ ...filters, status })}
        />
      </div>
      <QueryTable
        {...active}
        query={{ ...alerts, data: all && activeAlerts(all, filters) }}
        columns={columns}
        empty={{ icon: CircleCheck, title: "No active alerts" }}
      />
      {!alerts.isLoadingError && (
        <QueryTable
          title="Alert History Log"
          text="Chronological record of all past system alerts."
          name="Resolved alerts"
          actions={
            <div className="flex gap-2">
              {past.actions}
              <Button
                variant="outline"
                title={isOldestFirst ? "Oldest first" : "Newest first"}
                onClick={() => setOldestFirst(!isOldestFirst)}
              >
                <ArrowDownUp aria-hidden />
                Sort
              </Button>
            </div>
          }
          query={{ ...alerts, data: all && pastAlerts(all, isOldestFirst) }}
          columns={past.columns}
          empty={{ icon: History, title: "No resolved alerts" }}
        />
      )}
      {alert && asked?.kind === "acknowledge" && <AcknowledgeAlert alert={alert} words={words} onClose={close} />}
      {alert && asked?.kind === "resolve" && (
        <ResolveAlert alert={alert} words={words} notes={notes} onNotes={setNotes} onClose={close} />
      )}
    </>
  );
}
