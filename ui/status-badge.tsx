import type { LucideIcon } from "lucide-react";
import { Badge, type BadgeVariant } from "./badge";

export type StatusLooks = Record<string, [text: string, variant: BadgeVariant, icon?: LucideIcon]>;

interface StatusBadgeProps {
  /** The stored status. Without an entry in `looks` it is shown as it is. */
  status: string;
  looks: StatusLooks;
  /** The variant of a status without an entry in `looks`. */
  otherwise?: BadgeVariant;
}

/** The status of something that people decide on: an application, a payment, a report. */
export function StatusBadge({ status, looks, otherwise = "outline" }: StatusBadgeProps) {
  const [text, variant, Icon] = (Object.hasOwn(looks, status) && looks[status]) || [status, otherwise];
  return (
    <Badge variant={variant} className="shrink-0 whitespace-nowrap">
      {Icon && <Icon aria-hidden className="size-3" />}
      {text}
    </Badge>
  );
}
