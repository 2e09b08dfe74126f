/*
 * Shows the audit log with its figures, filters, pager and CSV export. The choice in the state
 * selects the page that is read from the backend; the search then narrows those rows in memory,
 * and the result goes to both the table and the export. The export therefore holds only the rows
 * on screen, not the whole log. Changing a filter leads back to the first page, while the pager
 * changes nothing but the page.
 */
import { useQuery } from "@tanstack/react-query";
import { CalendarDays, Clock, FileText, Filter, ScrollText } from "lucide-react";
import { type ReactNode, useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { ExportButton } from "~/admin/export-button";
import { figureOf } from "~/admin/figure-tiles";
import { Button } from "~/ui/button";
import { DataTable, LoadingTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { pageOf } from "~/ui/page-of";
import { Pager } from "~/ui/pager";
import { QueryView } from "~/ui/query-view";
import { type AuditChoice, everything } from "./audit-choice";
import { auditColumns } from "./audit-columns";
import { auditLines } from "./audit-csv";
import { auditCounts, auditEntries, entriesOnPage, searchEntries } from "./audit-entries";
import { AuditFilters } from "./audit-filters";

/**
 * Shared by the loading table and the real one, so the name stays the same when the rows arrive.
 */
const tableName = "Admin audit log";

export function AuditLogPage() {
  // Search and choice sit in one state, so clearing replaces both at once.
  const [{ search, choice }, setShown] = useState({ search: "", choice: everything });
  // The choice is part of the query key, so each new choice is a query of its own. The search
  // isn't, so typing asks for nothing new as long as page 1 is shown.
  const entries = useQuery(auditEntries(choice));
  // Undefined until a first page has been read, which lets `QueryView` tell loading from an empty
  // result. Typing also goes back to page 1, so a new search starts with the newest entries that
  // fit the filters.
  const shown = entries.data && searchEntries(entries.data.entries, search);
  // The total is that of the filtered log, not of the search. With 60 entries, page 2 holds
  // entries 26 to 50, and there are 3 pages.
  const { page, pages, first, last } = pageOf(choice.page, entriesOnPage, entries.data?.total ?? 0);
  const { action, module, from, to } = choice;
  // The page isn't counted as a filter. This flag brings up both clear buttons and picks the text
  // for an empty table.
  const isActive = Boolean(search || action !== "all" || module !== "all" || from || to);
  const clear = () => setShown({ search: "", choice: everything });
  // The order of the spreads matters: `page: 1` comes after the old choice and before the change.
  // Choosing a module on page 4 thus goes to page 1, since the narrower result may have no page 4,
  // while the pager's own `{ page: 5 }` still wins.
  const choose = (change: Partial<AuditChoice>) => setShown({ search, choice: { ...choice, page: 1, ...change } });
  // While another page is read, the previous rows stay as placeholder data; `aria-busy` announces
  // that and dims them.
  return (
    <AdminPage
      title="Audit Log"
      subtitle="Track all administrative actions and system changes"
      icon={ScrollText}
      actions={<ExportButton file="audit-log" lines={auditLines(shown ?? [])} label="Export CSV" isDated />}
    >
      <Counts filtered={figureOf(entries, ({ total }) => total)} />
      <AuditFilters
        search={search}
        choice={choice}
        isActive={isActive}
        onSearch={(text) => setShown({ search: text, choice: { ...choice, page: 1 } })}
        onChoose={choose}
        onClear={clear}
      />
      <QueryView query={{ ...entries, data: shown }} loading={<LoadingTable name={tableName} columns={auditColumns} />}>
        {(rows) => (
          <div aria-busy={entries.isPlaceholderData} className="transition-opacity aria-busy:opacity-60">
            <DataTable
              name={tableName}
              rows={rows}
              columns={auditColumns}
              empty={
                <EmptyState
                  icon={ScrollText}
                  title="No audit logs found"
                  text={
                    isActive
                      ? "Try adjusting your filters or search term."
                      : "Actions will be logged here as admins make changes."
                  }
                  action={
                    isActive && (
                      <Button variant="outline" onClick={clear}>
                        Clear all filters
                      </Button>
                    )
                  }
                />
              }
            />
          </div>
        )}
      </QueryView>
      {pages > 1 && (
        <Pager
          page={page}
          pages={pages}
          caption={`Showing ${grouped(first)}–${grouped(last)} of ${grouped(entries.data?.total ?? 0)} entries`}
          numbers="five"
          onPage={(next) => choose({ page: next })}
        />
      )}
    </AdminPage>
  );
}

/** The search looks only through the shown page, so it changes none of these figures. */
function Counts({ filtered }: { filtered: ReactNode }) {
  // A query of its own, so that turning pages or changing filters doesn't count the log again. The
  // fourth figure depends on the filters and is handed in ready to show.
  const counts = useQuery(auditCounts);
  return (
    <FigureRow>
      <FigureTile icon={Clock} label="Today's Actions" value={figureOf(counts, ({ today }) => today)} />
      <FigureTile icon={CalendarDays} label="This Week" value={figureOf(counts, ({ week }) => week)} />
      <FigureTile icon={FileText} label="Total Logged" value={figureOf(counts, ({ total }) => total)} />
      <FigureTile icon={Filter} label="Filtered Results" value={filtered} />
    </FigureRow>
  );
}
