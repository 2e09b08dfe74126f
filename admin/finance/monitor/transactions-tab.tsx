import { CreditCard, Download } from "lucide-react";
import { useMemo } from "react";
import { Button } from "~/ui/button";
import { DataTable, LoadingTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { pageOf } from "~/ui/page-of";
import { QueryView } from "~/ui/query-view";
import { TableCard } from "~/ui/table-card";
import type { PaymentTransaction } from "../payment-transactions";
import { exportTransactionsCsv } from "./export-transactions";
import { TransactionBulkActions } from "./transaction-bulk-actions";
import { chosenTransactions, everything, type TransactionFilterState } from "./transaction-choice";
import { type TransactionActions, transactionColumns } from "./transaction-columns";
import { TransactionFilters } from "./transaction-filters";
import { TransactionPagination } from "./transaction-pagination";

interface ShownTransactions {
  filters: TransactionFilterState;
  page: number;
  size: number;
  /** In the order in which they were selected. Only a bulk action or the head's box takes them back. */
  selected: ReadonlySet<string>;
}

export const firstTransactions: ShownTransactions = { filters: everything, page: 1, size: 25, selected: new Set() };

interface TransactionsTabProps extends TransactionActions {
  /** As the backend chose them. */
  query: { data: PaymentTransaction[] | undefined; error: unknown; refetch: () => unknown };
  shown: ShownTransactions;
  onShow: (change: Partial<ShownTransactions>) => void;
}

export function TransactionsTab({ query, shown, onShow, ...actions }: TransactionsTabProps) {
  const { filters, size, selected } = shown;
  const select = (ids: ReadonlySet<string>) => onShow({ selected: ids });
  const { data } = query;
  // The ledger is long, and most of what is pressed here changes nothing about the choice.
  const chosen = useMemo(() => data && chosenTransactions(data, filters), [data, filters]);
  const filter = (next: TransactionFilterState) => onShow({ filters: next, page: 1 });
  const columns = transactionColumns(actions);
  return (
    <>
      <TableCard
        title="Transaction Log"
        actions={
          <Button variant="outline" onClick={() => exportTransactionsCsv(chosen ?? [])}>
            <Download aria-hidden /> Export CSV
          </Button>
        }
      >
        <div className="p-3 pt-0">
          <TransactionFilters filters={filters} onChange={filter} onClear={() => filter(everything)} />
        </div>
        <QueryView
          query={{ ...query, data: chosen }}
          loading={<LoadingTable name="transactions" columns={columns} hasBoxes />}
          failed={{ className: "m-3 mt-0" }}
          empty={<EmptyState icon={CreditCard} title="No transactions found" className="m-3 mt-0" />}
        >
          {(rows) => {
            const place = pageOf(shown.page, size, rows.length);
            return (
              <>
                <DataTable
                  name="Transactions"
                  rows={rows.slice(place.first - 1, place.last)}
                  columns={columns}
                  selection={{ ids: selected, onChange: select }}
                />
                <div className="border-t p-3">
                  <TransactionPagination
                    shown={place}
                    size={size}
                    total={rows.length}
                    onPage={(page) => onShow({ page })}
                    onSize={(next) => onShow({ page: 1, size: next })}
                  />
                </div>
              </>
            );
          }}
        </QueryView>
      </TableCard>
      <TransactionBulkActions selected={selected} onDone={() => select(new Set())} />
    </>
  );
}
