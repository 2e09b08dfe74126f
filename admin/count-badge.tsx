import { Badge, type BadgeVariant } from "~/ui/badge";
import { grouped } from "~/ui/format/counts";

interface CountBadgeProps {
  /** Undefined while it isn't known. */
  count: number | undefined;
  variant?: BadgeVariant;
  /** What is counted, where nothing beside it says so. */
  of?: string;
}

/** How many wait; nothing when none does. */
export const CountBadge = ({ count = 0, variant = "destructive", of }: CountBadgeProps) =>
  count > 0 && (
    <Badge variant={variant}>
      {grouped(count)}
      {of && ` ${of}`}
    </Badge>
  );
