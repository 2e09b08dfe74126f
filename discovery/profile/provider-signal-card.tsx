/*
 * Draws one signal of a provider as a card that links to the signal's own page.
 * `ProviderSignalCard` settles once whether the signal is locked and passes that to `Levels`,
 * which masks the prices and the ratio. `Outcome` turns the stored status into a badge and adds
 * the profit only for signals that have ended. Nothing is fetched here, so the card is as fresh as
 * the list it comes from.
 */
import { Lock } from "lucide-react";
import { Link } from "react-router";
import { DirectionBadge } from "~/signals/direction-badge";
import { isWithheld } from "~/signals/signal";
import { profitColor } from "~/signals/signal-colors";
import { rewardToRisk, signalEntry } from "~/signals/signal-levels";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { timeAgo } from "~/ui/format/dates";
import { signedPercent } from "~/ui/format/percent";
import { priceText } from "~/ui/format/prices";
import { type SignalState, StateBadge } from "~/ui/state-badge";
import type { ProfileSignal } from "./provider-reads";

/** One signal as it is stored: its profile says how it went, not where the market stands. */
export function ProviderSignalCard({ signal }: { signal: ProfileSignal }) {
  const { direction, asset, asset_type: assetType, risk_level: risk, analysis } = signal;
  // The premium flag alone doesn't decide this: a signal whose levels are all null is locked even
  // if `is_premium` is false.
  const isLocked = isWithheld(signal);
  // The link's `after` layer is stretched over the card, which makes the whole card clickable
  // while the link's text stays just the asset. It needs `relative` here, or the layer would
  // spread over some outer element.
  return (
    <Card className="relative flex flex-col gap-2.5 overflow-hidden p-3 pl-4 transition-colors hover:border-primary/40">
      <span
        aria-hidden
        className={cn("absolute inset-y-0 left-0 w-0.75", direction === "buy" ? "bg-buy" : "bg-sell")}
      />
      <div className="flex flex-wrap items-center justify-between gap-x-3 gap-y-1.5">
        <div className="flex flex-wrap items-center gap-1.5">
          <DirectionBadge direction={direction} hasIcon />
          <h3 className="font-mono text-sm font-bold text-foreground">
            <Link
              to={`/signals/${signal.id}`}
              className="outline-hidden after:absolute after:inset-0 after:rounded-lg after:ring-ring after:ring-inset focus-visible:after:ring-2"
            >
              {asset}
            </Link>
          </h3>
          <span className="text-xs text-muted-foreground">{assetType?.toUpperCase()}</span>
          {signal.is_premium && <Badge variant="premium">Premium</Badge>}
          {risk && (
            <Badge variant={risk} className="capitalize">
              {risk}
              <span className="sr-only"> risk</span>
            </Badge>
          )}
        </div>
        <Outcome signal={signal} />
      </div>
      <Levels signal={signal} isLocked={isLocked} />
      {isLocked && (
        <p className="flex items-center gap-1.5 text-xs text-muted-foreground">
          <Lock className="size-3 text-primary" aria-hidden />
          Subscribe to unlock
        </p>
      )}
      {analysis && (
        <p className="border-t pt-2.5 text-xs leading-relaxed text-muted-foreground">
          <span className="line-clamp-2">{analysis}</span>
        </p>
      )}
    </Card>
  );
}

/**
 * Looks by stored status. The text is given only where the status itself wouldn't read well:
 * `hit_tp` becomes "TP Hit", while `pending` is shown as it is.
 */
const statusLooks: Record<string, [state: SignalState, text?: string]> = {
  pending: ["waiting"],
  active: ["running"],
  hit_tp: ["won", "TP Hit"],
  hit_sl: ["lost", "SL Hit"],
  cancelled: ["withdrawn"],
};

/**
 * The statuses for which a stored profit counts as a result.
 */
const ended = ["closed", "hit_tp", "hit_sl"];

function Outcome({ signal: { status, pnl_percentage: profit, created_at } }: { signal: ProfileSignal }) {
  // A status without a look, such as `closed`, gets the neutral "even" state and its own name as
  // text. The default for `text` also fills in for the looks that have one element.
  const [state, text = status] = statusLooks[status] ?? ["even"];
  // The profit is compared with null and not tested for truth, so a trade that ended at exactly 0
  // still shows its figure.
  return (
    <div className="flex items-center gap-2">
      <span className="text-xs text-muted-foreground">{timeAgo(created_at)}</span>
      <StateBadge state={state} className="capitalize">
        {text}
      </StateBadge>
      {ended.includes(status) && profit !== null && (
        <span className={cn("figure text-base leading-5 font-bold", profitColor(profit))}>{signedPercent(profit)}</span>
      )}
    </div>
  );
}

/**
 * The four figures of a trade. Their order matters to the tests, which read them by position.
 */
function Levels({ signal, isLocked }: { signal: ProfileSignal; isLocked: boolean }) {
  // The price that was paid, if there is one, goes before the planned entry, and the ratio is
  // worked out from it too.
  const entry = signalEntry(signal);
  const { stop_loss: stop, take_profit_1: target } = signal;
  // With an entry of 1.1, a stop of 1.095 and a target of 1.11, this is 0.01 / 0.005 = 2. It is
  // missing when there is no stop or the stop equals the entry.
  const ratio = rewardToRisk(entry, stop, target);
  // Locked is checked first, because withheld levels are null and would otherwise look like levels
  // that were never set. Null and 0 both give a dash.
  const price = (level: number | null) => (isLocked ? "•••••" : level ? priceText(level) : "-");
  const figures = [
    ["Entry", price(entry), "text-foreground"],
    ["Stop Loss", price(stop), "text-sell"],
    ["Take Profit", price(target), "text-buy"],
    ["R:R", isLocked ? "••" : (ratio?.toFixed(2) ?? "-"), "text-foreground"],
  ];
  return (
    <dl className="grid grid-cols-4 gap-2">
      {figures.map(([name, value, color]) => (
        <div key={name} className="min-w-0">
          <dt className="text-10 text-muted-foreground">{name}</dt>
          <dd className={cn("figure text-xs font-semibold wrap-anywhere sm:text-sm", color)}>{value}</dd>
        </div>
      ))}
    </dl>
  );
}
