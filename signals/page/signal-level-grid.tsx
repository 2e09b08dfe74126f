import { Lock, OctagonX, Target, TrendingUp } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { isWithheld } from "../signal";
import { rewardToRisk, type SignalLevels } from "../signal-levels";
import { formatSignalPrice, signedPercent } from "./format-signal-price";
import type { SignalDetails } from "./signal-details";
import { SignalLevelCell } from "./signal-level-cell";

type SignalLevelGridProps = { signal: SignalDetails; levels: SignalLevels };

export function SignalLevelGrid({ signal, levels }: SignalLevelGridProps) {
  const { status, pnl_percentage: profit } = signal;
  const ratio = rewardToRisk(levels);
  return (
    <>
      <dl className="grid grid-cols-2 gap-2 sm:flex sm:flex-wrap sm:*:flex-[1_1_22%] lg:flex-nowrap lg:*:flex-1">
        <SignalLevelCell label="Entry" value={formatSignalPrice(levels.entry)} icon={Target} />
        <SignalLevelCell label="Stop Loss" value={formatSignalPrice(levels.stop)} icon={OctagonX} variant="sell" />
        <SignalLevelCell label="Take Profit 1" value={formatSignalPrice(levels.tp1)} variant="buy" />
        {levels.tp2 !== 0 && <SignalLevelCell label="TP 2" value={formatSignalPrice(levels.tp2)} variant="buy" />}
        {levels.tp3 !== 0 && <SignalLevelCell label="TP 3" value={formatSignalPrice(levels.tp3)} variant="buy" />}
        <SignalLevelCell label="R:R" value={ratio ? `1:${ratio}` : "—"} icon={TrendingUp} variant="accent" />
        {status === "closed" && profit !== null && (
          <SignalLevelCell label="P&L" value={signedPercent(profit)} variant={profit >= 0 ? "buy" : "sell"} />
        )}
      </dl>
      {isWithheld(signal) && <WithheldNotice signal={signal} />}
    </>
  );
}

const WithheldNotice = ({ signal }: { signal: SignalDetails }) => (
  <p className="flex flex-wrap items-center gap-x-1.5 gap-y-0.5 text-11 text-muted-foreground">
    <Lock aria-hidden className="size-3 shrink-0 text-primary" />
    Premium signal by {signal.providers?.name ?? "this provider"}
    <LocaleLink
      to={`/provider/${signal.provider_id}`}
      className="font-semibold text-primary underline-offset-4 hover:underline"
    >
      Subscribe to unlock
    </LocaleLink>
  </p>
);
