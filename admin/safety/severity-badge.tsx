import { Badge, type BadgeVariant } from "~/ui/badge";
import { cn } from "~/ui/cn";

const colors: Record<string, string> = {
  critical: "border border-sell/20 bg-sell/15 text-sell",
  high: "border border-warning/30 bg-warning/12 text-warning",
  medium: "border border-primary/20 brand-tint",
};

interface SeverityBadgeProps {
  severity: string;
  /** The look of everything below medium. */
  low?: BadgeVariant;
  /** The text, if it isn't the stored word. */
  text?: string;
}

/** How bad something is. */
export const SeverityBadge = ({ severity, low = "muted", text = severity }: SeverityBadgeProps) => (
  <Badge variant={low} className={cn("shrink-0 whitespace-nowrap", colors[severity])}>
    {text}
  </Badge>
);
