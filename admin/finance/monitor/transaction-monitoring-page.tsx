/*
 * Brings together the reads about payments (the paged ledger, crypto payments, their sums, ledger
 * figures and alerts) and hands each to the tiles, tabs and alert card that show it. The filters
 * and page size in `shown` decide what the ledger query asks for, and the transactions tab sends
 * back partial changes that are merged into it. Two dialogs take turns over this: the details of
 * the opened payment, and the question about a decision, which hides the details for as long as it
 * is set. The header's refresh button repeats all five reads, whichever tab is in view.
 */
import { useQuery } from "@tanstack/react-query";
import { Bitcoin, CircleCheck, Clock, Coins, DollarSign, TriangleAlert } from "lucide-react";
import { useState } from "react";
import { CountBadge } from "~/admin/count-badge";
import { figureOf } from "~/admin/figure-tiles";
import { HeaderButton } from "~/admin/header-button";
import { withStatus } from "~/admin/with-status";
import { usePages } from "~/core/query/use-pages";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { Skeleton } from "~/ui/skeleton";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { cryptoPayments, paymentSums } from "../crypto-payments";
import { ledgerFigures } from "../ledger-figures";
import { type PaymentTransaction, paymentTransactions } from "../payment-transactions";
import { PaymentsSubNav } from "../payments-sub-nav";
import { entriesOf, ofTable } from "../sum-money";
import { alertCount, alertTransactions } from "./alert-transactions";
import { AlertsCard } from "./alerts-card";
import { AnalyticsTab } from "./analytics-tab";
import { useVerifyCryptoPayments } from "./crypto-decisions";
import { CryptoPaymentsTab } from "./crypto-payments-tab";
import { type Review, ReviewActionDialog } from "./review-action-dialog";
import { choiceOf } from "./transaction-choice";
import { TransactionDetailsDialog } from "./transaction-details-dialog";
import { firstTransactions, TransactionsTab } from "./transactions-tab";

/** The ledger of all payments, and what staff decide about them. */
export function TransactionMonitoringPage() {
  // Filters, page size and selection live here and not in the tab, because the ledger read below
  // and the analytics tab use the filters as well. The merge in `onShow` keeps what a change
  // leaves out: `{ size: 50 }` leaves the filters and the selection as they were.
  const [shown, show] = useState(firstTransactions);
  // The payment as it stood when it was opened, from a row or from an alert. Undefined means that
  // no details are shown.
  const [opened, open] = useState<PaymentTransaction>();
  // The decision that staff are being asked to confirm. It carries a `transaction` when it comes
  // from the ledger and a `payment` when it comes from the crypto tab.
  const [review, ask] = useState<Review>();
  // Built anew on each render, so a changed filter gives another query key and with it another
  // list.
  const pages = usePages(paymentTransactions(choiceOf(shown.filters)), shown.size);
  const transactions = pages.query;
  // Takes no choice: the filters of the ledger don't narrow the crypto payments.
  const crypto = usePages(cryptoPayments());
  const sums = useQuery(paymentSums);
  const figures = useQuery(ledgerFigures);
  const alerts = useQuery(alertTransactions);
  const verification = useVerifyCryptoPayments();
  // Without sums, while they load or after they failed, this is 0. The tile therefore passes the
  // `sums` query along with it, whereas the badge on the tab gets the bare number.
  const waiting = entriesOf(withStatus(ofTable(sums.data ?? [], "crypto_payments"), "pending"));
  // Prefers the row of the list over the opened copy, so a payment opened as pending shows its new
  // status once the list has been read again. The opened copy remains for a payment that isn't
  // among the loaded rows, such as one opened from an alert or one that no longer fits the
  // filters.
  const current = opened && (transactions.data?.find(({ id }) => id === opened.id) ?? opened);
  // Keeps the payment open, so that its details are shown again when the review is cancelled.
  const reviewOpened = (transaction: PaymentTransaction, action: Review["action"]) => {
    // Both states change in the same render. The details need `review` to be unset, so they don't
    // flash up before the question when it is asked straight from a row.
    open(transaction);
    ask({ action, transaction });
  };

  return (
    <PaymentsSubNav
      title="Transaction Monitoring"
      description="Monitor and manage all payment transactions"
      note="Nothing rates the risk of payments yet."
      active="transactions"
      refresh={[transactions, crypto.query, sums, figures, alerts]}
      actions={
        <HeaderButton icon={Bitcoin} variant="outline" onClick={() => verification.mutate()}>
          Verify Crypto
        </HeaderButton>
      }
    >
      <FigureRow className="grid-cols-2 sm:grid-cols-5">
        <FigureTile
          label="Total Volume"
          icon={DollarSign}
          value={figureOf(figures, ({ totalVolume }) => shortDollars(totalVolume))}
        />
        <FigureTile
          label="Success Rate"
          icon={CircleCheck}
          value={figureOf(figures, ({ successRate }) => plainPercent(successRate, 1))}
        />
        <FigureTile
          label="Pending"
          icon={Clock}
          value={figureOf(figures, ({ statusBreakdown }) => statusBreakdown.pending)}
        />
        <FigureTile label="Pending Crypto" icon={Coins} value={figureOf(sums, () => waiting)} />
        <FigureTile label="Alerts" icon={TriangleAlert} value={figureOf(alerts, alertCount)} />
      </FigureRow>
      {alerts.isPending && <Skeleton className="h-139 sm:h-105 lg:h-60" />}
      {alerts.data && <AlertsCard alerts={alerts.data} onOpen={open} />}
      <Tabs defaultValue="all">
        <TabsList>
          <TabsTrigger value="all">All Transactions</TabsTrigger>
          <TabsTrigger value="crypto">
            Crypto Payments
            <CountBadge count={waiting} />
          </TabsTrigger>
          <TabsTrigger value="analytics">Analytics</TabsTrigger>
        </TabsList>
        <TabsContent value="all" className="flex flex-col gap-4">
          <TransactionsTab
            pages={pages}
            shown={shown}
            onShow={(change) => show((now) => ({ ...now, ...change }))}
            onOpen={open}
            onReview={reviewOpened}
          />
        </TabsContent>
        <TabsContent value="crypto" className="flex flex-col gap-4">
          <CryptoPaymentsTab pages={crypto} onReview={(payment, action) => ask({ action, payment })} />
        </TabsContent>
        <TabsContent value="analytics">
          <AnalyticsTab filters={shown.filters} />
        </TabsContent>
      </Tabs>
      {current && !review && (
        <TransactionDetailsDialog
          transaction={current}
          onReview={(action) => ask({ action, transaction: current })}
          onClose={() => open(undefined)}
        />
      )}
      {review && (
        <ReviewActionDialog
          review={review}
          onCancel={() => ask(undefined)}
          onDone={() => {
            // Cleared together with the opened payment, since dropping the review alone would
            // bring the details back, as cancelling does.
            ask(undefined);
            open(undefined);
          }}
        />
      )}
    </PaymentsSubNav>
  );
}
