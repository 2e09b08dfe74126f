import { CircleX, Globe, type LucideIcon, RotateCcw, ScanSearch } from "lucide-react";
import type { ReactNode } from "react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { SubmitButton } from "~/ui/submit-button";
import { TableCard } from "~/ui/table-card";
import { type PaymentTransaction, useUpdatePaymentTransaction } from "../payment-transactions";
import { groupAlerts } from "./alert-transactions";

interface AlertsCardProps {
  alerts: PaymentTransaction[];
  onOpen: (transaction: PaymentTransaction) => void;
}

/** The newest payments that somebody should look at. */
export function AlertsCard({ alerts, onOpen }: AlertsCardProps) {
  const { failed, highRisk, review } = groupAlerts(alerts);
  if (failed.length + highRisk.length + review.length === 0) return null;
  const opening = (transaction: PaymentTransaction, label: string) => (
    <Button variant="outline" size="sm" onClick={() => onOpen(transaction)}>
      {label}
    </Button>
  );
  return (
    <TableCard title="Alerts & Manual Reviews">
      <ul className="grid gap-2 p-3 pt-0 lg:grid-cols-2">
        {failed.map((transaction) => (
          <Alert
            key={`failed ${transaction.id}`}
            icon={CircleX}
            title="Failed Transaction"
            transaction={transaction}
            look="border-destructive/30 bg-destructive/5 text-destructive"
          >
            {opening(transaction, "Details")}
            <RetryButton transaction={transaction} />
          </Alert>
        ))}
        {highRisk.map((transaction) => (
          <Alert
            key={`risk ${transaction.id}`}
            icon={Globe}
            title="High-Risk Region"
            transaction={transaction}
            look="border-crypto/30 bg-crypto/5 text-crypto"
          >
            {opening(transaction, "Investigate")}
          </Alert>
        ))}
        {review.map((transaction) => (
          <Alert
            key={`review ${transaction.id}`}
            icon={ScanSearch}
            title="Manual Review"
            transaction={transaction}
            look="border-warning/30 bg-warning/5 text-warning"
          >
            {opening(transaction, "Investigate")}
          </Alert>
        ))}
      </ul>
    </TableCard>
  );
}

interface AlertProps {
  icon: LucideIcon;
  title: string;
  transaction: PaymentTransaction;
  look: string;
  children: ReactNode;
}

const Alert = ({ icon: Icon, title, transaction, look, children }: AlertProps) => (
  <li className={cn("flex flex-wrap items-center gap-x-3 gap-y-2 rounded-md border p-2.5", look)}>
    <Icon aria-hidden className="size-4 shrink-0" />
    <div className="min-w-0 flex-1 basis-28 text-xs">
      <p className="font-semibold">{title}</p>
      <p className="wrap-anywhere text-muted-foreground">
        {transaction.transaction_id} - {transaction.user_name} - ${transaction.amount.toFixed(2)}
      </p>
    </div>
    <div className="flex gap-1.5">{children}</div>
  </li>
);

/** Lets the payment be tried once more. */
function RetryButton({ transaction: { id, status } }: { transaction: PaymentTransaction }) {
  const { isPending, mutate } = useUpdatePaymentTransaction();
  return (
    <SubmitButton
      type="button"
      variant="outline"
      size="sm"
      icon={RotateCcw}
      isBusy={isPending}
      onClick={() => mutate({ ids: [id], shown: status, status: "pending" })}
    >
      Retry
    </SubmitButton>
  );
}
