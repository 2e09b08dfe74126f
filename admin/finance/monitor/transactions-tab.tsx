/*
 * Shows the ledger's payments as a table with filters, boxes to select rows, an export and a
 * choice of page size. It keeps no state of its own: filters, size and selection come in as
 * `shown`, and every change goes out through `onShow` as just the field that differs. The page
 * above then reads the list again where needed and passes the new rows down in `pages`.
 */
import { CreditCard, Download } from "lucide-react";
import { FilterSelect } from "~/core/filter-select";
import type { usePages } from "~/core/query/use-pages";
import { Button } from "~/ui/button";
import { DataTable, LoadingTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { PageTurner } from "~/ui/page-turner";
import { QueryView } from "~/ui/query-view";
import { TableCard } from "~/ui/table-card";
import type { PaymentTransaction } from "../payment-transactions";
import { useTransactionExport } from "./export-transactions";
import { TransactionBulkActions } from "./transaction-bulk-actions";
import { choiceOf, everything, type TransactionFilterState } from "./transaction-choice";
import { type TransactionActions, transactionColumns } from "./transaction-columns";
import { TransactionFilters } from "./transaction-filters";

/**
 * Pairs of value and label, as text, because the select hands back a string that is turned into a
 * number before it is stored.
 */
const sizes = ["10", "25", "50", "100"].map((size): [string, string] => [size, size]);

interface ShownTransactions {
  filters: TransactionFilterState;
  size: number;
  /**
   * The selected payments, in the order in which they were selected. They stay selected on other pages and under other
   * filters.
   */
  selected: ReadonlySet<string>;
}

/**
 * Where the page starts: 25 rows, no narrowing and nothing selected. The set is shared by whoever
 * starts from this object, so a selection is changed by putting a new set in its place and not by
 * adding to this one.
 */
export const firstTransactions: ShownTransactions = { filters: everything, size: 25, selected: new Set() };

interface TransactionsTabProps extends TransactionActions {
  pages: ReturnType<typeof usePages<PaymentTransaction>>;
  shown: ShownTransactions;
  /**
   * Takes only the fields that change; the receiver has to merge them with the rest, or a new page
   * size would wipe the filters.
   */
  onShow: (change: Partial<ShownTransactions>) => void;
}

/**
 * What is left in `actions` after the three named props are the handlers of the row buttons, which
 * go to the columns unchanged.
 */
export function TransactionsTab({ pages, shown, onShow, ...actions }: TransactionsTabProps) {
  const { filters, size, selected } = shown;
  // Also called with an empty set once a bulk action is done, so that the same payments aren't
  // changed a second time by the next one.
  const select = (ids: ReadonlySet<string>) => onShow({ selected: ids });
  const filter = (next: TransactionFilterState) => onShow({ filters: next });
  // Gets the same filters as the list but neither page nor selection, so the export doesn't depend
  // on which rows are ticked.
  const csv = useTransactionExport(choiceOf(filters));
  // Made before any rows are there, since the loading table draws its placeholder from the same
  // columns.
  const columns = transactionColumns(actions);
  return (
    <>
      <TableCard
        title="Transaction Log"
        actions={
          <Button variant="outline" disabled={csv.isPending} onClick={() => csv.mutate()}>
            <Download aria-hidden /> Export CSV
          </Button>
        }
      >
        <div className="p-3 pt-0">
          <TransactionFilters filters={filters} onChange={filter} onClear={() => filter(everything)} />
        </div>
        <QueryView
          query={pages.query}
          loading={<LoadingTable name="transactions" columns={columns} hasBoxes />}
          failed={{ className: "m-3 mt-0" }}
          empty={<EmptyState icon={CreditCard} title="No transactions found" className="m-3 mt-0" />}
        >
          {(rows) => (
            <>
              <DataTable
                name="Transactions"
                rows={rows}
                columns={columns}
                selection={{ ids: selected, onChange: select }}
              />
              <PageTurner pages={pages}>
                <div className="flex items-center gap-2">
                  Per page:
                  <FilterSelect
                    name="Rows per page"
                    value={String(size)}
                    options={sizes}
                    onChange={(chosen) => onShow({ size: Number(chosen) })}
                  />
                </div>
              </PageTurner>
            </>
          )}
        </QueryView>
      </TableCard>
      <TransactionBulkActions selected={selected} onDone={() => select(new Set())} />
    </>
  );
}
