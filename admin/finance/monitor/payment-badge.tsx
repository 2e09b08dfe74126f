import { Badge, type BadgeVariant } from "~/ui/badge";

const variants: Record<string, BadgeVariant> = {
  success: "success",
  confirmed: "success",
  failed: "destructive",
  rejected: "destructive",
  pending: "warning",
  refunded: "default",
};

/** How a payment stands, in the stored word. */
export const PaymentBadge = ({ status }: { status: string }) => (
  <Badge variant={variants[status] ?? "warning"} className="capitalize">
    {status}
  </Badge>
);
