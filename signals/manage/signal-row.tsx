import { LateMenu } from "~/core/late-menu";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { dateText } from "~/ui/format/dates";
import { priceText } from "~/ui/format/prices";
import type { Signal } from "../signal";
import { rewardToRisk, signalLevels } from "../signal-levels";
import { listMenus } from "./list-menus";
import { ProviderSignalStatusBadge } from "./provider-signal-status-badge";
import type { SignalMenuProps } from "./signal-menu";
import { SignalMenuButton } from "./signal-menu-button";

const isOpen = ({ status }: Signal): boolean => status === "pending" || status === "active";

/** One published signal. Narrow screens set its levels below its name. */
export function SignalRow({ signal, onChoose }: SignalMenuProps) {
  const isBuy = signal.direction === "buy";
  const { entry, stop, tp1 } = signalLevels(signal);
  const ratio = rewardToRisk(entry, stop, tp1);
  return (
    <div className="relative grid grid-cols-[minmax(0,1fr)_auto] items-center gap-x-2 gap-y-2 py-2.5 pr-2 pl-4 transition-colors hover:bg-muted/40 md:grid-cols-[minmax(0,1fr)_16rem_4rem_3.5rem_5.5rem_1.75rem] md:gap-x-3 xl:grid-cols-[minmax(0,1fr)_22rem_5rem_5rem_6rem_1.75rem]">
      <span
        aria-hidden
        className={cn("absolute inset-y-2 left-1.5 w-0.75 rounded-full", isBuy ? "bg-buy" : "bg-sell")}
      />
      <div className="min-w-0">
        <div className="flex items-center gap-1.5">
          <span className="truncate font-mono text-sm font-semibold text-foreground">{signal.asset}</span>
          <Badge variant={isBuy ? "buy" : "sell"}>{isBuy ? "LONG" : "SHORT"}</Badge>
          {signal.is_premium && <Badge variant="premium">PRO</Badge>}
        </div>
        <div className="mt-0.5 truncate text-xs text-muted-foreground">
          {signal.asset_type?.toUpperCase()} - {dateText(signal.created_at, "MMM d, HH:mm")}
        </div>
      </div>
      <div className="flex items-end gap-1.5 max-md:order-1 max-md:col-span-full md:contents">
        <dl className="grid flex-1 grid-cols-3 gap-1.5 md:gap-2">
          <Level name="Entry" price={entry} className="text-foreground" />
          <Level name="Stop Loss" price={stop} className="text-sell" />
          <Level name="Take Profit" price={tp1} className="text-buy" />
        </dl>
        <div className="flex flex-col items-end gap-1 md:contents">
          <span className="flex md:justify-self-end">
            {ratio && (
              <Badge variant="outline" className="font-mono" title="Reward-to-risk ratio">
                1:{ratio.toFixed(2)}
              </Badge>
            )}
          </span>
          <Badge variant={riskLooks[signal.risk_level]} className="capitalize md:justify-self-start">
            {signal.risk_level}
          </Badge>
        </div>
      </div>
      <div className="flex items-center md:contents">
        <div className="flex md:justify-self-start">
          <ProviderSignalStatusBadge signal={signal} />
        </div>
        <div className="size-7 max-md:-mr-2 max-md:empty:hidden">
          {isOpen(signal) && (
            <LateMenu script={listMenus} button={(props) => <SignalMenuButton {...props} />}>
              {({ SignalMenu }) => <SignalMenu signal={signal} onChoose={onChoose} />}
            </LateMenu>
          )}
        </div>
      </div>
    </div>
  );
}

const riskLooks = { low: "low", medium: "default", high: "high" } as const;

const Level = ({ name, price, className }: { name: string; price: number; className: string }) => (
  <div className="min-w-0">
    <dt className="text-10 text-muted-foreground">{name}</dt>
    <dd className={cn("truncate font-mono text-xs font-medium", price ? className : "text-muted-foreground")}>
      {price ? priceText(price) : "--"}
    </dd>
  </div>
);
