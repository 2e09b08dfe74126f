/*
 * Builds the columns of the ledger table, with the buttons that a row's status allows. A pending
 * transaction whose payment_id is null can be reminded, approved or rejected here; one with a
 * payment_id gets a DecideLink instead. A successful one can be refunded, and the details can be
 * opened in any status. The callbacks carry out all of this except the reminder, which the row
 * sends itself. The dialogs use amountOf too, so an amount reads the same there.
 */
import { Eye, RotateCcw } from "lucide-react";
import { Badge } from "~/ui/badge";
import type { Column } from "~/ui/data-table";
import { dollars } from "~/ui/format/money";
import { DecideLink } from "../decide-link";
import type { PaymentTransaction } from "../payment-transactions";
import { RowIcon } from "../row-icon";
import { useReminder } from "../use-reminder";
import { LogTime } from "./log-time";
import { PaymentBadge } from "./payment-badge";
import type { ReviewAction } from "./payment-notices";
import { PendingIcons } from "./pending-icons";
import { reminderSent, transactionReminder } from "./reminders";

/** The dollar sign is shown whatever the currency. */
export const amountOf = ({ amount, currency }: Pick<PaymentTransaction, "amount" | "currency">): string =>
  `${dollars(amount)} ${currency ?? ""}`.trim();

/**
 * A missing, empty or "low" level gets no badge. Only "high" has the destructive look; another
 * level, such as "medium", has the secondary one.
 */
export const RiskBadge = ({ level }: { level: string | null }) =>
  level && level !== "low" ? <Badge variant={level === "high" ? "destructive" : "secondary"}>{level}</Badge> : null;

/**
 * The parent decides what follows a press, so the row just says which transaction is meant and,
 * for a review, which action.
 */
export interface TransactionActions {
  onOpen: (transaction: PaymentTransaction) => void;
  onReview: (transaction: PaymentTransaction, action: ReviewAction) => void;
}

export const transactionColumns = (actions: TransactionActions): Column<PaymentTransaction>[] => [
  {
    head: "Transaction ID",
    cell: ({ transaction_id }) => <span className="font-mono text-foreground">{transaction_id}</span>,
  },
  { head: "Date/Time", cell: ({ created_at }) => <LogTime time={created_at} /> },
  { head: "User", cell: ({ user_name }) => user_name || "-" },
  {
    head: "Amount",
    cell: (transaction) => (
      <span className="figure font-semibold whitespace-nowrap text-foreground">{amountOf(transaction)}</span>
    ),
  },
  { head: "Status", cell: ({ status }) => <PaymentBadge status={status} /> },
  { head: "Method", cell: ({ payment_method }) => <span className="capitalize">{payment_method}</span>, from: "xl" },
  { head: "Risk", cell: ({ risk_level }) => <RiskBadge level={risk_level} /> },
  {
    head: "Actions",
    isEnd: true,
    // Renders a component instead of the bare buttons, because useReminder is a hook and needs a
    // component for each row.
    cell: (transaction) => <RowActions transaction={transaction} {...actions} />,
  },
];

function RowActions({ transaction, onOpen, onReview }: TransactionActions & { transaction: PaymentTransaction }) {
  // The bell is off while the reminder is on its way, and for a transaction without a user.
  const reminder = useReminder(reminderSent);
  const { transaction_id: of, payment_id, status, user_id } = transaction;
  return (
    <>
      <RowIcon icon={Eye} name="View" of={of} onClick={() => onOpen(transaction)} />
      {/* Has no reminder: the payer was told that there is nothing more to pay. */}
      {status === "pending" && payment_id && <DecideLink />}
      {status === "pending" && payment_id === null && (
        <PendingIcons
          of={of}
          canRemind={!reminder.isPending && user_id !== null}
          onRemind={() => reminder.mutate(transactionReminder(transaction))}
          onReview={(action) => onReview(transaction, action)}
        />
      )}
      {status === "success" && (
        <RowIcon icon={RotateCcw} name="Refund" of={of} onClick={() => onReview(transaction, "refund")} />
      )}
    </>
  );
}
