import { CircleCheck, CircleX, Clock, type LucideIcon, TrendingUp } from "lucide-react";
import { Badge, type BadgeVariant } from "~/ui/badge";

const looks: Record<string, [text: string, icon: LucideIcon, variant: BadgeVariant]> = {
  pending: ["Pending", Clock, "default"],
  active: ["Active", TrendingUp, "success"],
  closed: ["Closed", CircleCheck, "muted"],
  cancelled: ["Cancelled", CircleX, "destructive"],
};

/** The status as it is stored; the cards say what it comes to at the current price. */
export function StoredStatusBadge({ status }: { status: string }) {
  const [text, Icon, variant] = looks[status] ?? ["Pending", Clock, "default"];
  return (
    <Badge variant={variant}>
      <Icon className="size-2.5" aria-hidden />
      {text}
    </Badge>
  );
}
