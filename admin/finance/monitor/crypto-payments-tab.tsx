/*
 * Shows crypto payments as a row of figures above a paged table, with a button that starts the
 * backend's verification. The pages come from the parent, while the figures have a query of their
 * own and so don't depend on the page that is shown. Approving and rejecting aren't carried out
 * here: a press goes from PendingIcons through RowActions to onReview, which the parent supplies.
 * A reminder, in contrast, is sent by the row itself.
 */
import { useQuery } from "@tanstack/react-query";
import { Coins, RefreshCw } from "lucide-react";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import type { usePages } from "~/core/query/use-pages";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import type { Column } from "~/ui/data-table";
import { dollars } from "~/ui/format/money";
import { type CryptoPayment, paymentSums, planOf } from "../crypto-payments";
import { amountOf, payerOf } from "../payment-facts";
import { StatedByPayer } from "../stated-by-payer";
import { entriesOf, type MoneySum, ofTable } from "../sum-money";
import { useReminder } from "../use-reminder";
import { useVerifyCryptoPayments } from "./crypto-decisions";
import { LogTime } from "./log-time";
import { PaymentBadge } from "./payment-badge";
import { PendingIcons } from "./pending-icons";
import { cryptoReminder, reminderSent } from "./reminders";

/**
 * The tiles get sums that ofTable has already narrowed to crypto_payments, so a tile has to choose
 * no more than a status.
 */
const tiles: Tile<MoneySum[]>[] = [
  { label: "Total Crypto Payments", value: entriesOf },
  {
    label: "Pending Review",
    value: (payments) => entriesOf(withStatus(payments, "pending")),
    look: () => "text-warning",
  },
  { label: "Confirmed", value: (payments) => entriesOf(withStatus(payments, "confirmed")), look: () => "text-success" },
  {
    label: "Total Confirmed Volume",
    // Adds up confirmed amounts only, so a pending payment raises this figure once it has been
    // confirmed.
    value: (payments) => dollars(totalOf(withStatus(payments, "confirmed"), ({ amount }) => amount)),
  },
];

type OnReview = (payment: CryptoPayment, action: "approve" | "reject") => void;

/**
 * The text is cut off by its style alone, so the title still holds all of it. Null and an empty
 * text are both shown as a dash.
 */
const Code = ({ text }: { text: string | null }) => (
  <span title={text ?? undefined} className="block font-mono sm:max-w-13 sm:truncate xl:max-w-32">
    {text || "-"}
  </span>
);

const cryptoColumns = (onReview: OnReview): Column<CryptoPayment>[] => [
  { head: "Date", cell: ({ created_at }) => <LogTime time={created_at} /> },
  { head: "User", cell: payerOf },
  { head: "Plan", cell: (payment) => <span className="text-foreground capitalize">{planOf(payment)}</span> },
  { head: "Amount", cell: (payment) => <span className="figure font-semibold">{amountOf(payment)}</span> },
  { head: "Crypto", cell: ({ crypto_type }) => <Badge variant="outline">{crypto_type}</Badge> },
  {
    head: "Wallet",
    from: "lg",
    // The mark needs an address and a pending payment. With a null or empty address, the dash from
    // Code stands alone.
    cell: ({ wallet_address, status }) => (
      <>
        <Code text={wallet_address} />
        {wallet_address && status === "pending" && <StatedByPayer />}
      </>
    ),
  },
  { head: "Status", cell: ({ status }) => <PaymentBadge status={status} /> },
  { head: "TX Hash", cell: ({ transaction_hash }) => <Code text={transaction_hash} />, from: "md" },
  {
    head: "Actions",
    isEnd: true,
    // In any other status this is false, which React renders as nothing, so the hook in RowActions
    // runs for pending rows only.
    cell: (payment) => payment.status === "pending" && <RowActions payment={payment} onReview={onReview} />,
  },
];

/**
 * The bell is off while a reminder is on its way and for a payment without a user. The icons name
 * the payer, or the plan when the profile or its full name is missing.
 */
function RowActions({ payment, onReview }: { payment: CryptoPayment; onReview: OnReview }) {
  // A cell function isn't a component and so can't call a hook, which is why the actions of a row
  // are a component of their own.
  const reminder = useReminder(reminderSent);
  return (
    <PendingIcons
      of={payment.profiles?.full_name || planOf(payment)}
      // Somebody whose transfer is noted was told that there is nothing more to pay.
      canRemind={!reminder.isPending && payment.user_id !== null && payment.transaction_hash === null}
      onRemind={() => reminder.mutate(cryptoReminder(payment))}
      onReview={(action) => onReview(payment, action)}
    />
  );
}

interface CryptoPaymentsTabProps {
  pages: ReturnType<typeof usePages<CryptoPayment>>;
  onReview: OnReview;
}

/** What people sent for plans of the platform and as tips. */
export function CryptoPaymentsTab({ pages, onReview }: CryptoPaymentsTabProps) {
  // Until the sums have arrived, data stays undefined instead of reaching ofTable. The other
  // fields of the query are passed on as they are, so FigureTiles can still tell loading from
  // failure.
  const sums = useQuery(paymentSums);
  const { isPending, mutate } = useVerifyCryptoPayments();
  return (
    <>
      <FigureTiles query={{ ...sums, data: sums.data && ofTable(sums.data, "crypto_payments") }} tiles={tiles} />
      <QueryTable
        title="Crypto Payment Submissions"
        name="Crypto payments"
        query={pages.query}
        pages={pages}
        columns={cryptoColumns(onReview)}
        empty={{ icon: Coins, title: "No crypto payments found" }}
        actions={
          <Button variant="outline" disabled={isPending} onClick={() => mutate()}>
            <RefreshCw aria-hidden className={cn(isPending && "animate-spin")} />
            Auto-Verify with Binance
          </Button>
        }
      />
    </>
  );
}
