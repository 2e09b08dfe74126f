import { CircleCheck, CircleEqual, CircleX, Clock, type LucideIcon } from "lucide-react";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { PulsingDot } from "~/ui/pulsing-dot";
import { deriveSignalDisplayStatus, type SignalDisplayStatus } from "../display-status";
import type { SignalCardModel } from "./card-model";
import { statusVariantClass } from "./status-variant-class";

const icons: Partial<Record<SignalDisplayStatus, LucideIcon>> = {
  tp_hit: CircleCheck,
  sl_hit: CircleX,
  break_even: CircleEqual,
  pending: Clock,
  expired: Clock,
  cancelled: CircleX,
};

const outlined: Partial<Record<SignalDisplayStatus, string>> = {
  cancelled: "border-sell/40 bg-transparent text-sell",
  expired: "bg-transparent",
  closed: "bg-transparent",
};

/** What the signal's state and price come to now, as the wide card says it. */
export function SignalStatusBadge({ signal, targets }: { signal: SignalCardModel; targets: number[] }) {
  const { displayStatus, label, variant } = deriveSignalDisplayStatus({
    status: signal.status,
    direction: signal.direction,
    entryPrice: signal.entryPrice ?? 0,
    stopLoss: signal.stopLoss ?? 0,
    takeProfit: targets,
    currentPrice: signal.currentPrice,
    activatedAt: signal.activatedAt ?? null,
    result: signal.result ?? null,
  });
  const Icon = icons[displayStatus];
  return (
    <Badge variant="outline" className={cn("shrink-0", statusVariantClass(variant), outlined[displayStatus])}>
      {Icon && <Icon className="size-3" aria-hidden />}
      {displayStatus === "triggered" && <PulsingDot className="bg-buy" />}
      {displayStatus === "near_entry" && <PulsingDot className="bg-warning" />}
      {label}
    </Badge>
  );
}
