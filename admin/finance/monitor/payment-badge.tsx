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
  /** The word is left as it is stored, and one that isn't known has no colour. */
  isAsStored?: boolean;
}

/** How a payment stands. */
export const PaymentBadge = ({ status, isAsStored = false }: PaymentBadgeProps) => (
  <Badge variant={variants[status] ?? (isAsStored ? "outline" : "warning")} className={isAsStored ? "" : "capitalize"}>
    {status}
  </Badge>
);
