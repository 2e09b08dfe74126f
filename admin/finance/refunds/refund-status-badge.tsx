/*
 * Gives five refund statuses their word and tone, so that the queue and the dialog show them
 * alike.
 */
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";

const looks: StatusLooks = {
  pending: ["pending", "warning"],
  approved: ["approved", "success"],
  paid: ["paid", "success"],
  rejected: ["rejected", "destructive"],
  cancelled: ["cancelled", "muted"],
};

export const RefundStatusBadge = ({ status }: { status: string }) => <StatusBadge status={status} looks={looks} />;
