import type { LucideIcon } from "lucide-react";
import { Badge, type BadgeVariant } from "./badge";

export type StatusLooks = Record<string, [text: string, variant: BadgeVariant, icon?: LucideIcon]>;

interface StatusBadgeProps {
  /** As it is stored. One without a look shows as it is. */
  status: string;
  looks: StatusLooks;
  /** Of a status without a look. */
  otherwise?: BadgeVariant;
}

/** How something stands that people decide on: an application, a payment, a report. */
export function StatusBadge({ status, looks, otherwise = "outline" }: StatusBadgeProps) {
  const [text, variant, Icon] = (Object.hasOwn(looks, status) && looks[status]) || [status, otherwise];
  return (
    <Badge variant={variant} className="shrink-0 whitespace-nowrap">
      {Icon && <Icon aria-hidden className="size-3" />}
      {text}
    </Badge>
  );
}
