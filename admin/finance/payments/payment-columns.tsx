/*
 * Defines the columns of two tables, crypto payments to the platform and payments to providers.
 * Date, user, amount, crypto and status are shared, typed for either kind of payment; the rest is
 * added by the function for each table. The buttons in the last column decide nothing themselves:
 * they pass a request with the payment as it is shown to `onReview`, and the caller asks the
 * question.
 */
import { Check, Eye, X } from "lucide-react";
import { Badge } from "~/ui/badge";
import type { Column } from "~/ui/data-table";
import { dateText } from "~/ui/format/dates";
import { type CryptoPayment, isTip, planOf } from "../crypto-payments";
import { amountOf, type Payment, payerOf, purposeOf } from "../payment-facts";
import { RowIcon } from "../row-icon";
import type { PaymentReviewRequest } from "./payment-review";
import { isWaiting, PaymentStatusBadge } from "./payment-status";
import type { ProviderPayment } from "./provider-payments";

type Review = (request: PaymentReviewRequest) => void;

const date: Column<Payment> = {
  head: "Date",
  cell: ({ created_at }) => <span className="whitespace-nowrap">{dateText(created_at, "MMM d, yyyy HH:mm")}</span>,
};

const user: Column<Payment> = {
  head: "User",
  // The first eight characters of the id help to tell apart payers of the same name, or several
  // who are all "Unknown". A payment without a user shows the name alone.
  cell: (payment) => (
    <>
      <span className="block font-medium text-foreground">{payerOf(payment)}</span>
      {payment.user_id && <span className="text-muted-foreground">{payment.user_id.slice(0, 8)}...</span>}
    </>
  ),
};

const amount: Column<Payment> = {
  head: "Amount",
  // The text carries a dollar sign or not, depending on the payment: a plan paid in BTC shows the
  // bare amount, while a tip in BTC shows "$". The coin itself stands in the next column.
  cell: (payment) => <span className="figure font-bold text-foreground">{amountOf(payment)}</span>,
};

const crypto: Column<Payment> = {
  head: "Crypto",
  cell: ({ crypto_type }) => <Badge variant="outline">{crypto_type}</Badge>,
};

const status: Column<Payment> = {
  head: "Status",
  cell: (payment) => <PaymentStatusBadge status={payment.status} />,
};

export const cryptoColumns = (onReview: Review): Column<CryptoPayment>[] => [
  date,
  user,
  {
    head: "Plan",
    // Tips share this column with the plans and get a filled badge to stand out.
    cell: (payment) => (
      <Badge variant={isTip(payment) ? "secondary" : "outline"} className="whitespace-nowrap">
        {planOf(payment)}
      </Badge>
    ),
  },
  amount,
  crypto,
  status,
  { head: "Actions", isEnd: true, cell: (payment) => reviewButtons(payment, "platform", onReview) },
];

/**
 * Takes a second handler because these rows can also be opened. It gets the id and not the
 * payment.
 */
export const providerColumns = (onReview: Review, onOpen: (id: string) => void): Column<ProviderPayment>[] => [
  date,
  user,
  { head: "Provider", cell: purposeOf },
  amount,
  crypto,
  {
    head: "Tx Hash",
    from: "xl",
    // Ten characters are enough to recognise a hash; the question before a decision shows it
    // whole. A null or empty hash gives a dash.
    cell: ({ transaction_hash }) =>
      transaction_hash ? <span className="font-mono">{transaction_hash.slice(0, 10)}...</span> : "—",
  },
  status,
  {
    head: "Actions",
    isEnd: true,
    // The eye stays on every row, whereas the two buttons behind it vanish once the payment is
    // decided.
    cell: (payment) => (
      <>
        <RowIcon icon={Eye} name="View payment" of={payerOf(payment)} onClick={() => onOpen(payment.id)} />
        {reviewButtons(payment, "provider", onReview)}
      </>
    ),
  },
];

/**
 * `kind` has to match the table that the payment comes from, since it later settles which table
 * the decision is written to.
 */
function reviewButtons(payment: Payment, kind: PaymentReviewRequest["kind"], onReview: Review) {
  // A decided payment gets no buttons, so it can't be put up for decision again from here.
  if (!isWaiting(payment)) return null;
  const of = payerOf(payment);
  // Hands over the row itself, whose status is later compared with the stored one.
  const review = (action: PaymentReviewRequest["action"]) => onReview({ kind, payment, action });
  return (
    <>
      <RowIcon icon={Check} tone="buy" name="Confirm payment" of={of} onClick={() => review("confirm")} />
      <RowIcon icon={X} tone="sell" name="Reject payment" of={of} onClick={() => review("reject")} />
    </>
  );
}
