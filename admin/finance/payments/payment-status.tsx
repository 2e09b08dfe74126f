import { Check, Clock, RotateCcw, X } from "lucide-react";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";

const pending: StatusLooks[string] = ["Pending", "warning", Clock];
const confirmed: StatusLooks[string] = ["Confirmed", "success", Check];
const rejected: StatusLooks[string] = ["Rejected", "destructive", X];

/** Payments to the platform and those to providers are stored with different words for the same status. */
const looks: StatusLooks = {
  initiated: ["Initiated", "forex", Clock],
  pending,
  payment_pending: pending,
  confirmed,
  payment_confirmed: confirmed,
  active: ["Active", "success", Check],
  rejected,
  payment_rejected: rejected,
  cancelled: ["Cancelled", "muted", X],
  refunded: ["Refunded", "muted", RotateCcw],
};

export const PaymentStatusBadge = ({ status }: { status: string }) => <StatusBadge status={status} looks={looks} />;

/** Whether it waits for staff. */
export const isWaiting = ({ status }: { status: string }): boolean =>
  status === "pending" || status === "payment_pending";
