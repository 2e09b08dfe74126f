/*
 * Renders the card of a signal for visitors who may not see its levels. It stacks the provider,
 * the known facts, placeholders for the levels, and a footer with the time and status. All parts
 * draw on the one signal passed in, which carries no levels at all, so the placeholders are fixed
 * text.
 */
import { Clock, Lock } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { dateText, timeAgo } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { VerifiedMark } from "~/ui/verified-mark";
import { directionColor, riskColor } from "../signal-colors";
import type { PublicSignal } from "./public-signal";

/**
 * The placeholders are told only whether the signal is premium, which decides the wording of their
 * hint. The footer gives the exact time of creation, so it can be read even when the provider's
 * row, with its relative time, is absent.
 */
export function PublicSignalCard({ signal }: { signal: PublicSignal }) {
  return (
    <Card>
      <ProviderRow signal={signal} />
      <div className="space-y-4 p-3">
        <Facts signal={signal} />
        <MaskedLevels isPremium={signal.is_premium} />
      </div>
      <div className="flex items-center justify-between gap-3 border-t px-3 py-2 text-xs text-muted-foreground">
        <span className="flex items-center gap-1">
          <Clock aria-hidden className="size-3" />
          {dateText(signal.created_at, "dd MMM yyyy HH:mm")}
        </span>
        <span className="font-mono">{signal.status.toUpperCase()}</span>
      </div>
    </Card>
  );
}

/**
 * The portrait, the name and the button all lead to the provider's public page. The name can
 * shrink and is cut off when it is too long, so that it doesn't push the button out of the row.
 */
function ProviderRow({ signal }: { signal: PublicSignal }) {
  const provider = signal.providers;
  // This is also the case for a provider who isn't active, since the query replaces such a one
  // with null. A link would lead to a page that doesn't exist.
  if (!provider) return null;
  return (
    <div className="flex items-center justify-between gap-3 border-b px-3 py-2.5">
      <div className="flex min-w-0 items-center gap-2.5">
        {/* Hidden from the keyboard and screen readers, since the name beside it is the same link. */}
        <LocaleLink to={`/p/${provider.id}`} tabIndex={-1} aria-hidden>
          <Portrait name={provider.name} picture={provider.avatar_url} />
        </LocaleLink>
        <div className="min-w-0">
          <LocaleLink
            to={`/p/${provider.id}`}
            className="reach flex items-center gap-1 rounded-sm text-xs font-semibold text-foreground hover:underline"
          >
            <span className="truncate">{provider.name}</span>
            {provider.is_verified && <VerifiedMark />}
          </LocaleLink>
          <p className="text-xs text-muted-foreground">{timeAgo(signal.created_at)}</p>
        </div>
      </div>
      <Button asChild variant="outline" size="sm">
        <LocaleLink to={`/p/${provider.id}`}>View Profile</LocaleLink>
      </Button>
    </div>
  );
}

/**
 * Lists what may be known without an account. The values are written in capitals, so "buy" appears
 * as "BUY".
 */
function Facts({ signal }: { signal: PublicSignal }) {
  const { direction, asset_type: assetType, timeframe, risk_level: risk } = signal;
  // The order here is the order on the card. An entry without a value is skipped when the list is
  // drawn, so a signal with no timeframe shows three facts and no gap. The names serve as keys and
  // must stay distinct.
  const facts = [
    { name: "Direction", value: direction, className: directionColor(direction) },
    { name: "Asset Type", value: assetType },
    { name: "Timeframe", value: timeframe },
    { name: "Risk Level", value: risk, className: riskColor(risk) },
  ];
  return (
    <dl className="grid grid-cols-2 gap-3 sm:flex sm:*:flex-1">
      {facts.map(
        ({ name, value, className }) =>
          value && (
            <div key={name}>
              <dt className="text-10 text-muted-foreground">{name}</dt>
              <dd className={cn("text-xs font-bold text-foreground", className)}>{value.toUpperCase()}</dd>
            </div>
          ),
      )}
    </dl>
  );
}

/** The levels of free signals are for members, those of premium ones for whoever subscribes to their provider. */
const MaskedLevels = ({ isPremium }: { isPremium: boolean }) => (
  <div className="space-y-2">
    <p className="flex items-center gap-1.5 text-xs text-muted-foreground">
      <Lock aria-hidden className="size-3 shrink-0 text-primary" />
      Entry, Stop Loss, and Take Profit data requires a subscription
      {!isPremium && ". For this signal, a free account is enough."}
    </p>
    <dl className="grid grid-cols-3 gap-2">
      {["Entry Price", "Stop Loss", "Take Profit"].map((name) => (
        <div key={name} className="rounded-sm border border-dashed px-1 py-2 text-center">
          <dt className="text-10 text-muted-foreground">{name}</dt>
          <dd className="mt-0.5 font-mono text-sm font-bold text-muted-foreground">* * * *</dd>
        </div>
      ))}
    </dl>
  </div>
);
