/*
 * Shows the payments that need attention as cards, at most two of each kind: failed, high risk and
 * for review. groupAlerts sorts the given payments into kinds, and the card's title, icon and
 * colours follow from the kind. Opening a payment is left to the parent through onOpen, while
 * failed ones can also be retried here.
 */
import { CircleX, Globe, RotateCcw, ScanSearch } from "lucide-react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { dollars } from "~/ui/format/money";
import { SubmitButton } from "~/ui/submit-button";
import { TableCard } from "~/ui/table-card";
import type { PaymentTransaction } from "../payment-transactions";
import { useRetryPayment } from "../retry-payment";
import { groupAlerts } from "./alert-transactions";

interface AlertsCardProps {
  alerts: PaymentTransaction[];
  onOpen: (transaction: PaymentTransaction) => void;
}

/**
 * The keys have to match those that groupAlerts returns, as they are used to look up both.
 */
const kinds = {
  failed: {
    title: "Failed Transaction",
    icon: CircleX,
    open: "Details",
    look: "border-destructive/30 bg-destructive/5 text-destructive",
  },
  highRisk: {
    title: "High-Risk Region",
    icon: Globe,
    open: "Investigate",
    look: "border-crypto/30 bg-crypto/5 text-crypto",
  },
  review: {
    title: "Manual Review",
    icon: ScanSearch,
    open: "Investigate",
    look: "border-warning/30 bg-warning/5 text-warning",
  },
};

/** The newest payments that somebody should look at. */
export function AlertsCard({ alerts, onOpen }: AlertsCardProps) {
  const groups = groupAlerts(alerts);
  // Sets the order on the page. A failed payment of high risk is listed under both kinds, which is
  // why the key of a list item joins the kind to the id; the id alone would occur twice.
  const listed = (["failed", "highRisk", "review"] as const).flatMap((kind) =>
    groups[kind].map((transaction) => ({ kind, transaction })),
  );
  // Without alerts the whole card disappears, its title included.
  if (listed.length === 0) return null;
  return (
    <TableCard title="Alerts & Manual Reviews">
      <ul className="grid gap-2 p-3 pt-0 lg:grid-cols-2">
        {listed.map(({ kind, transaction }) => {
          const { title, icon: Icon, open, look } = kinds[kind];
          return (
            <li
              key={kind + transaction.id}
              className={cn("flex flex-wrap items-center gap-x-3 gap-y-2 rounded-md border p-2.5", look)}
            >
              <Icon aria-hidden className="size-4 shrink-0" />
              <div className="min-w-0 flex-1 basis-28 text-xs">
                <p className="font-semibold">{title}</p>
                <p className="wrap-anywhere text-muted-foreground">
                  {transaction.transaction_id} - {transaction.user_name} - {dollars(transaction.amount)}
                </p>
              </div>
              <div className="flex gap-1.5">
                <Button variant="outline" size="sm" onClick={() => onOpen(transaction)}>
                  {open}
                </Button>
                {kind === "failed" && <RetryButton transaction={transaction} />}
              </div>
            </li>
          );
        })}
      </ul>
    </TableCard>
  );
}

/**
 * A component of its own, so that each failed payment has its own retry hook and busy state.
 */
function RetryButton({ transaction: { id, payment_id } }: { transaction: PaymentTransaction }) {
  // Where the ledger entry points to a payment through payment_id, that payment is retried and the
  // place is Crypto Payments. Otherwise the entry's own id is used, with Transactions.
  const { isPending, mutate } = useRetryPayment({
    id: payment_id ?? id,
    place: payment_id ? "Crypto Payments" : "Transactions",
  });
  return (
    <SubmitButton
      type="button"
      variant="outline"
      size="sm"
      icon={RotateCcw}
      isBusy={isPending}
      onClick={() => mutate()}
    >
      Retry
    </SubmitButton>
  );
}
