/*
 * Defines the columns of the recovery table and the actions in its rows. Cells fill gaps in the
 * data with "--", "Unknown" or 0. The actions are a component of their own because they use hooks,
 * which a plain cell function shouldn't call. From there a payment can be retried or its payer
 * reminded, depending on the item's status.
 */
import { Mail, RotateCcw } from "lucide-react";
import type { Column } from "~/ui/data-table";
import { timeAgo } from "~/ui/format/dates";
import { dollars, shortDollars } from "~/ui/format/money";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { DecideLink } from "../decide-link";
import { useRetryPayment } from "../retry-payment";
import { RowIcon } from "../row-icon";
import { useReminder } from "../use-reminder";
import type { PaymentRecoveryItem } from "./payment-recovery";

const statusLooks: StatusLooks = {
  pending: ["pending", "warning"],
  retrying: ["retrying", "forex"],
  recovered: ["recovered", "success"],
  abandoned: ["abandoned", "destructive"],
};

const methodLooks: StatusLooks = {
  auto_retry: ["auto retry", "forex"],
  email_reminder: ["email reminder", "stocks"],
  manual_outreach: ["manual outreach", "warning"],
};

export const recoveryColumns: Column<PaymentRecoveryItem>[] = [
  {
    head: "Amount",
    cell: ({ amount, currency }) => (
      <span className="figure font-semibold whitespace-nowrap text-foreground">
        {shortDollars(amount)} {currency.toUpperCase()}
      </span>
    ),
  },
  { head: "Status", cell: ({ status }) => <StatusBadge status={status} looks={statusLooks} otherwise="default" /> },
  {
    head: "Method",
    // Rows taken from the ledger have null as their method, and so show "--" instead of a badge.
    cell: ({ recovery_method: method }) => (method ? <StatusBadge status={method} looks={methodLooks} /> : "--"),
  },
  { head: "Attempts", cell: ({ recovery_attempts }) => <span className="figure">{recovery_attempts ?? 0}</span> },
  {
    head: "Failure Reason",
    // The text is cut to one line, and the title holds all of it. `||` turns an empty reason into
    // "Unknown" too, not just null.
    cell: ({ failure_reason }) => (
      <p title={failure_reason ?? undefined} className="line-clamp-1 max-w-56">
        {failure_reason || "Unknown"}
      </p>
    ),
  },
  {
    head: "Last Attempt",
    cell: ({ last_attempt_at }) => (last_attempt_at ? timeAgo(last_attempt_at) : "--"),
    from: "md",
  },
  { head: "Actions", isEnd: true, cell: (item) => <RowActions item={item} /> },
];

/**
 * What can be done about a failed payment: nothing once another one has made up for it, and nothing but the decision
 * while staff look at it.
 */
function RowActions({ item }: { item: PaymentRecoveryItem }) {
  const { payment_id, status, amount, currency } = item;
  // An item that refers to a payment is handled under that payment's id, otherwise under its own.
  // Retrying and reminding both use this id.
  const id = payment_id ?? item.id;
  // Both hooks stand before the early returns, because React needs the same hooks in the same
  // order on every render, even after the status has changed to "recovered".
  const retry = useRetryPayment({ id, place: payment_id ? "Crypto Payments" : undefined });
  const reminder = useReminder("Payment reminder sent");
  if (status === "recovered") return null;
  // Only a retried item with a `payment_id` is reduced to the link. One without it goes on to the
  // lines below and keeps both buttons.
  if (status === "retrying" && payment_id) return <DecideLink />;
  const of = `${dollars(amount)} ${currency}`;
  // An amount of 49.5 in USD reads "$49.50 USD" here, as `toFixed` fills up to two decimals.
  const message = `Your payment of $${amount.toFixed(2)} ${currency} is pending. Please update your payment method.`;
  return (
    <>
      <RowIcon variant="outline" icon={RotateCcw} name="Retry" of={of} onClick={() => retry.mutate()} />
      <RowIcon
        variant="outline"
        icon={Mail}
        name="Email"
        of={of}
        onClick={() => reminder.mutate({ id, message, link: "/my-providers" })}
      />
    </>
  );
}
