import { Ban, Bell, Check } from "lucide-react";
import { RowIcon } from "../row-icon";

interface PendingIconsProps {
  /** The payer's name, or another name for the payment. */
  of: string;
  /** Without a payer there is nobody to remind. */
  canRemind: boolean;
  onRemind: () => void;
  onReview: (action: "approve" | "reject") => void;
}

/** What can be done with a payment that waits. */
export const PendingIcons = ({ of, canRemind, onRemind, onReview }: PendingIconsProps) => (
  <>
    <RowIcon icon={Bell} name="Send Reminder" of={of} disabled={!canRemind} onClick={onRemind} />
    <RowIcon icon={Check} name="Approve" of={of} className="text-success" onClick={() => onReview("approve")} />
    <RowIcon icon={Ban} name="Reject" of={of} className="text-sell" onClick={() => onReview("reject")} />
  </>
);
