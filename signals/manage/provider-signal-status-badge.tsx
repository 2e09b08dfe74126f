import { CircleCheck, CircleX, Clock, LoaderCircle, type LucideIcon } from "lucide-react";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { cn } from "~/ui/cn";
import type { Signal } from "../signal";

type Look = [text: string, icon: LucideIcon | null, variant: BadgeVariant];
type State = Pick<Signal, "status" | "activated_at" | "manual_status" | "result">;

export function providerStatusLook({ status, activated_at, manual_status, result }: State): Look {
  if (status === "pending" || (status === "active" && !activated_at)) return ["Pending", Clock, "muted"];
  if (status === "active") return ["Active", LoaderCircle, "medium"];
  if (status === "cancelled") return ["Cancelled", CircleX, "muted"];
  if (manual_status === "expired") return ["Expired", Clock, "muted"];
  if (result === "win") return ["Won", CircleCheck, "success"];
  if (result === "loss") return ["Loss", CircleX, "destructive"];
  return ["Breakeven", null, "muted"];
}

/** Still while a dialog is open: every turn would make the browser blur the whole page behind it anew. */
const turning = "animate-spin in-data-scroll-locked:[animation-play-state:paused]";

export function ProviderSignalStatusBadge({ signal }: { signal: State }) {
  const [text, Icon, variant] = providerStatusLook(signal);
  return (
    <Badge variant={variant}>
      {Icon && <Icon className={cn("size-3", Icon === LoaderCircle && turning)} aria-hidden />}
      {text}
    </Badge>
  );
}
