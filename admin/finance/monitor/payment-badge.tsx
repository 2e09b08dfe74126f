import { Badge, type BadgeVariant } from "~/ui/badge";

const variants: Record<string, BadgeVariant> = {
  success: "success",
  completed: "success",
  confirmed: "success",
  failed: "destructive",
  rejected: "destructive",
  pending: "warning",
  refunded: "default",
};

interface PaymentBadgeProps {
  status: string;
  /** Shows the status as it is stored, and without a colour when it isn't known. */
  isAsStored?: boolean;
}

/** How a payment stands. */
export const PaymentBadge = ({ status, isAsStored = false }: PaymentBadgeProps) => (
  <Badge variant={variants[status] ?? (isAsStored ? "outline" : "warning")} className={isAsStored ? "" : "capitalize"}>
    {status}
  </Badge>
);
