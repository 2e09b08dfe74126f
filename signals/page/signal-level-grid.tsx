import { Lock, OctagonX, Target, TrendingUp } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { signedPercent } from "~/ui/format/percent";
import { formatSignalPrice } from "../format-signal-price";
import { isWithheld } from "../signal";
import { rewardToRisk, type SignalLevels } from "../signal-levels";
import type { SignalDetails } from "./signal-details";
import { SignalLevelCell } from "./signal-level-cell";

export function SignalLevelGrid({ signal, levels }: { signal: SignalDetails; levels: SignalLevels }) {
  const { status, pnl_percentage: profit } = signal;
  const isHidden = isWithheld(signal);
  const ratio = rewardToRisk(levels.entry, levels.stop, levels.tp1);
  const price = (level: number) => (isHidden ? "•••••" : formatSignalPrice(level));
  return (
    <>
      <dl className="grid grid-cols-2 gap-2 sm:flex sm:flex-wrap sm:*:flex-[1_1_22%] lg:flex-nowrap lg:*:flex-1">
        <SignalLevelCell label="Entry" value={price(levels.entry)} icon={Target} />
        {signal.stop_price !== null && (
          <SignalLevelCell label="Stop Trigger" value={formatSignalPrice(signal.stop_price)} />
        )}
        <SignalLevelCell label="Stop Loss" value={price(levels.stop)} icon={OctagonX} variant="sell" />
        <SignalLevelCell label="Take Profit 1" value={price(levels.tp1)} variant="buy" />
        {levels.tp2 !== 0 && <SignalLevelCell label="TP 2" value={price(levels.tp2)} variant="buy" />}
        {levels.tp3 !== 0 && <SignalLevelCell label="TP 3" value={price(levels.tp3)} variant="buy" />}
        <SignalLevelCell
          label="R:R"
          value={isHidden ? "••" : ratio ? `1:${ratio.toFixed(2)}` : "—"}
          icon={TrendingUp}
          variant="accent"
        />
        {status === "closed" && profit !== null && (
          <SignalLevelCell
            label="P&L"
            value={signedPercent(profit)}
            variant={profit >= 0 ? "buy" : "sell"}
            isDeciding
          />
        )}
      </dl>
      {isHidden && <SubscriptionOffer signal={signal} />}
    </>
  );
}

const SubscriptionOffer = ({ signal }: { signal: SignalDetails }) => (
  <div className="flex flex-wrap items-center justify-between gap-3 rounded-sm border border-primary/30 bg-primary/5 p-3">
    <p className="flex items-center gap-2 text-xs font-semibold text-foreground">
      <Lock aria-hidden className="size-4 shrink-0 text-primary" />
      Premium signal by {signal.providers?.name ?? "this provider"}
    </p>
    <Button asChild variant="premium" size="xl" className="max-sm:w-full">
      <LocaleLink to={`/provider/${signal.provider_id}`}>Subscribe to unlock</LocaleLink>
    </Button>
  </div>
);
