/*
 * Lets an admin browse, filter, export and act on one kind of content at a time. Kind and order go
 * into the query; search, status and days then narrow the result in the browser, and the table
 * shows one page of what is left. The export takes all the narrowed rows, not just that page. The
 * selection is kept apart from the view, so it outlasts filtering and paging, and the bulk bar
 * acts on selected items even when they are hidden.
 */
import { useQuery } from "@tanstack/react-query";
import { Files } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { ExportButton } from "~/admin/export-button";
import { FilterSelect } from "~/core/filter-select";
import { Button } from "~/ui/button";
import { Calendar } from "~/ui/calendar";
import { ChoiceBar } from "~/ui/choice-bar";
import { DataTable, LoadingTable } from "~/ui/data-table";
import { DayButton } from "~/ui/day-button";
import { EmptyState } from "~/ui/empty-state";
import { pageOf } from "~/ui/page-of";
import { Pager } from "~/ui/pager";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { ContentBulkBar } from "./content-bulk-bar";
import { type ContentChoice, chosenItems, contentLines, daysText } from "./content-choice";
import { contentColumns } from "./content-columns";
import { type ContentKind, type ContentOrder, contentItems } from "./content-items";

const pageSize = 10;
/**
 * Shared by the loading table and the real one, so that both are announced alike.
 */
const tableName = "Content management items";

const kinds: [ContentKind, string][] = [
  ["forum_posts", "Forum Posts"],
  ["feed_posts", "Feed Posts"],
  ["profiles", "User Profiles"],
];

const statuses: [string, string][] = [
  ["all", "All"],
  ["approved", "Approved"],
  ["pending", "Pending"],
  ["removed", "Removed"],
];

/**
 * More than a way to sort: at most 100 items are read, so with 250 of them the two orders read
 * opposite ends.
 */
const orders: [ContentOrder, string][] = [
  ["recent", "Most Recent"],
  ["oldest", "Oldest First"],
];

interface View extends ContentChoice {
  kind: ContentKind;
  order: ContentOrder;
  page: number;
}

/** What members write, with its standing, one kind at a time. */
export function ContentManagementPage() {
  const [view, show] = useState<View>({ kind: "forum_posts", order: "recent", page: 1, search: "", status: "all" });
  // Holds ids instead of items. The bulk bar looks them up among the items last read, so an id
  // that is no longer there is left out.
  const [selected, select] = useState<ReadonlySet<string>>(new Set());
  const { kind, order, search, status, days } = view;
  // Each pair of kind and order is cached by itself. Changing a filter reads nothing anew.
  const items = useQuery(contentItems(kind, order));
  // Empty while loading, and then the export has only its heads.
  const chosen = chosenItems(items.data ?? [], view);
  // `first` counts from 1 and `last` is included, hence the slice from `first - 1`. With 23 rows,
  // page 3 shows 21 to 23.
  const { page, pages, first, last } = pageOf(view.page, pageSize, chosen.length);
  // Goes back to page 1, since a narrower list may not reach the current page. Sorting and
  // clearing the dates call `show` directly and leave the page number as it is.
  const filter = (change: Partial<View>) => show({ ...view, page: 1, ...change });
  const clearSelection = () => select(new Set());

  return (
    <AdminPage
      title="Content Management"
      subtitle="Manage forum posts, feed posts, and user profiles"
      icon={Files}
      actions={
        <ExportButton
          file={`content-export-${kind}`}
          lines={contentLines(chosen)}
          label="Export CSV"
          isDated
          quoted={["Content", "Author"]}
          done={`Exported ${chosen.length} items to CSV`}
        />
      }
    >
      <div className="flex flex-wrap items-center gap-2">
        <ChoiceBar
          name="Kind of content"
          value={kind}
          options={kinds}
          onChange={(chosen) => {
            // Search, status and days stay when the kind changes. The selection doesn't: its ids
            // belong to the former kind and would count again on returning to it.
            filter({ kind: chosen });
            clearSelection();
          }}
        />
        <SearchField
          name="Search content"
          placeholder="Search by keyword..."
          className="min-w-0 grow basis-full sm:basis-56"
          value={search}
          onChange={(text) => filter({ search: text })}
        />
        <FilterSelect
          name="Filter content by status"
          value={status}
          options={statuses}
          onChange={(chosen) => filter({ status: chosen })}
        />
        <FilterSelect
          name="Sort content order"
          value={order}
          options={orders}
          onChange={(chosen) => show({ ...view, order: chosen })}
        />
        <DayButton text={daysText(days)}>
          <Calendar
            mode="range"
            autoFocus
            defaultMonth={days?.from}
            selected={days}
            onSelect={(range) => filter({ days: range?.from && { from: range.from, to: range.to } })}
          />
        </DayButton>
        {days && (
          <Button variant="ghost" onClick={() => show({ ...view, days: undefined })}>
            Clear date filter
          </Button>
        )}
      </div>
      <QueryView query={items} loading={<LoadingTable name={tableName} columns={contentColumns} hasBoxes />}>
        {(found) => (
          <section aria-label="Content" className="flex flex-col gap-3">
            <DataTable
              name={tableName}
              rows={chosen.slice(first - 1, last)}
              columns={contentColumns}
              selection={{ ids: selected, onChange: select }}
              empty={
                <EmptyState
                  icon={Files}
                  title="No content found"
                  text={kind === "feed_posts" && found.length === 0 && "Nobody can post on providers' pages yet."}
                />
              }
            />
            <ContentBulkBar kind={kind} items={found.filter(({ id }) => selected.has(id))} onDone={clearSelection} />
            {pages > 1 && (
              <Pager
                page={page}
                pages={pages}
                numbers="last"
                caption={`Showing ${first} to ${last} of ${chosen.length} results`}
                onPage={(next) => show({ ...view, page: next })}
              />
            )}
          </section>
        )}
      </QueryView>
    </AdminPage>
  );
}
