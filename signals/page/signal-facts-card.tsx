import { useQuery } from "@tanstack/react-query";
import { ArrowUpRight, Clock } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useCopiedSignals } from "~/journal/copied-signals";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { dateText, timeAgo } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { Skeleton } from "~/ui/skeleton";
import { VerifiedMark } from "~/ui/verified-mark";
import { distanceToEntry } from "../entry-distance";
import { formatSignalPrice } from "../format-signal-price";
import { awaitedPrice, type SignalLevels, signalLevels } from "../signal-levels";
import { livePrice } from "./live-price";
import { LivePricePanel } from "./live-price-panel";
import type { SignalDetails } from "./signal-details";
import { SignalLevelGrid } from "./signal-level-grid";
import { SignalRangeBar } from "./signal-range-bar";

/** Who published the signal, its levels, and where the market stands. */
export function SignalFactsCard({ signal }: { signal: SignalDetails }) {
  const levels = signalLevels(signal);
  const { entry, stop, tp1 } = levels;
  const isOpen = !["closed", "expired", "cancelled"].includes(signal.status);
  return (
    <Card>
      <ProviderStrip signal={signal} />
      <div className="space-y-3 p-3">
        <SignalLevelGrid signal={signal} levels={levels} />
        {isOpen && <LivePrice signal={signal} levels={levels} />}
        {entry > 0 && stop > 0 && tp1 > 0 && (
          <SignalRangeBar entry={entry} stop={stop} target={tp1} isBuy={signal.direction === "buy"} />
        )}
      </div>
      <FactsStrip signal={signal} />
    </Card>
  );
}

function LivePrice({ signal, levels }: { signal: SignalDetails; levels: SignalLevels }) {
  const { data: price, isPending } = useQuery(livePrice(signal.asset));
  // Holds the strip's place, so that nothing below it jumps.
  if (isPending) return <Skeleton className={cn("h-15.5 rounded-sm", levels.entry > 0 && "max-sm:h-26")} />;
  if (!price) return null;
  return (
    <LivePricePanel
      direction={signal.direction}
      entry={levels.entry}
      toEntry={
        signal.activated_at ? null : distanceToEntry(signal.asset, awaitedPrice(levels.entry, signal), price.close)
      }
      stop={levels.stop}
      targets={[levels.tp1, levels.tp2, levels.tp3].filter(Boolean)}
      close={price.close}
      receivedAt={price.received_at}
      isActivated={signal.activated_at !== null}
    />
  );
}

function ProviderStrip({ signal }: { signal: SignalDetails }) {
  const provider = signal.providers;
  if (!provider) return null;
  return (
    <div className="flex items-center justify-between gap-3 border-b px-3 py-2.5">
      <LocaleLink to={`/provider/${provider.id}`} className="group reach flex min-w-0 items-center gap-2.5 rounded-sm">
        <Portrait name={provider.name} picture={provider.avatar_url} className="size-8" />
        <span className="min-w-0">
          <span className="flex items-center gap-1 text-xs font-semibold text-foreground group-hover:underline">
            <span className="truncate">{provider.name}</span>
            {provider.is_verified && <VerifiedMark />}
          </span>
          <span className="block text-xs text-muted-foreground">{timeAgo(signal.created_at)}</span>
        </span>
      </LocaleLink>
      <LocaleLink
        to={`/provider/${provider.id}`}
        className="reach flex shrink-0 items-center gap-0.5 rounded-sm py-1 text-xs font-medium brand-link"
      >
        View Profile
        <ArrowUpRight aria-hidden className="size-3" />
      </LocaleLink>
    </div>
  );
}

const riskVariants: Record<string, BadgeVariant> = { high: "sell", medium: "medium" };

function FactsStrip({ signal }: { signal: SignalDetails }) {
  const paid = useCopiedSignals().getCopiedSignal(signal.id)?.entry_price;
  return (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-1.5 border-t px-3 py-2 text-xs text-muted-foreground">
      <span className="flex items-center gap-1">
        <Clock aria-hidden className="size-3" />
        {dateText(signal.created_at, "dd MMM yyyy HH:mm")}
      </span>
      {signal.timeframe && <span className="font-mono">{signal.timeframe.toUpperCase()}</span>}
      {signal.risk_level && (
        <Badge variant={riskVariants[signal.risk_level] ?? "buy"} className="font-sans">
          {signal.risk_level.toUpperCase()} RISK
        </Badge>
      )}
      {signal.asset_type && <span>{signal.asset_type.toUpperCase()}</span>}
      {paid && (
        <span>
          Tracked at <span className="figure text-foreground">{formatSignalPrice(paid)}</span>, where your journal
          counts from
        </span>
      )}
    </div>
  );
}
