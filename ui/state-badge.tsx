/*
 * Draws a signal's state as an outlined badge. The state picks a colour variant and an icon from
 * one table, while the wording comes from the caller as children.
 */
import { Ban, CircleCheck, CircleEqual, CircleX, Clock, type LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { Badge } from "./badge";
import { cn } from "./cn";
import { PulsingDot } from "./pulsing-dot";
import { type StatusVariant, statusVariantClass } from "./status-variant-class";

/**
 * `satisfies` checks the entries without widening the keys, so `SignalState` is exactly the names
 * listed here and a new entry extends it. A `null` icon, as for `running`, makes the badge show
 * the pulsing dot instead.
 */
const looks = {
  waiting: ["info", Clock],
  running: ["success", null],
  won: ["success", CircleCheck],
  lost: ["danger", CircleX],
  /** Ended with neither a gain nor a loss. */
  even: ["neutral", CircleEqual],
  withdrawn: ["neutral", Ban],
} satisfies Record<string, [variant: StatusVariant, icon: LucideIcon | null]>;

export type SignalState = keyof typeof looks;

interface StateBadgeProps {
  state: SignalState;
  className?: string;
  /** The page's own word for the state. */
  children: ReactNode;
}

/** How a signal stands. */
export function StateBadge({ state, className, children }: StateBadgeProps) {
  const [variant, Icon] = looks[state];
  return (
    <Badge variant="outline" className={cn("shrink-0 whitespace-nowrap", statusVariantClass(variant), className)}>
      {Icon ? <Icon aria-hidden className="size-3" /> : <PulsingDot className="bg-buy" />}
      {children}
    </Badge>
  );
}
