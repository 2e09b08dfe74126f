/*
 * Shows a signal's prices in one of four forms: a track, a grid of figures, the entry alone, or
 * blurred dots. The facts worked out beforehand decide which, and no more than one is drawn. The
 * grid serves twice, once with real figures and once with dots, so hidden levels keep the shape of
 * shown ones. A closed signal with a known percentage gets a result box below whichever form was
 * chosen.
 */
import { CircleCheck, CircleX, Lock } from "lucide-react";
import type { ReactNode } from "react";
import { cn } from "~/ui/cn";
import { plainPercent } from "~/ui/format/percent";
import { groupedPrice } from "~/ui/format/prices";
import { type EntryDistance, neededMove } from "../entry-distance";
import type { SignalCardFacts } from "./card-facts";
import type { SignalCardModel } from "./card-model";
import { EntryRow } from "./entry-row";
import { SignalPriceTrack } from "./signal-price-track";

/**
 * The facts must come from the same signal: levels and lock are read from them, the current price
 * and the result from the signal.
 */
type SignalCardPricesProps = { signal: SignalCardModel; facts: SignalCardFacts; isWide: boolean };

/** The levels as a track or as figures, and how the signal ended. Hidden levels are never written into the page. */
export function SignalCardPrices({ signal, facts, isWide }: SignalCardPricesProps) {
  // Null levels rule out both the track and the real grid, leaving the lone entry or the dots.
  const { levels } = facts;
  // Some lists only read the entry. Then it is shown alone, and nothing is hidden.
  const knownEntry = !levels && !facts.isLocked && signal.entryPrice;
  // The order of the conditions keeps the forms apart: the first two need levels, the last two
  // need them missing. An entry of null or 0 is falsy, so it leads to the dots, which carry the
  // lock only if the signal is locked.
  return (
    <div className="space-y-2">
      {levels && facts.showsTrack && (
        <SignalPriceTrack
          entry={levels.entry}
          currentPrice={signal.currentPrice ?? null}
          profit={facts.profit}
          ratio={facts.rewardToRisk ?? "0"}
          stopLoss={levels.stopLoss}
          takeProfit={levels.target}
          direction={signal.direction}
          result={signal.result ?? null}
          isActivated={Boolean(signal.activatedAt)}
        />
      )}
      {levels && !facts.showsTrack && (
        <LevelGrid
          entry={groupedPrice(levels.entry)}
          toEntry={facts.toEntry}
          stopLoss={groupedPrice(levels.stopLoss)}
          target={groupedPrice(levels.target)}
          ratio={<RewardToRisk ratio={facts.rewardToRisk} isExplained={isWide} />}
        />
      )}
      {knownEntry && <EntryRow entry={groupedPrice(knownEntry)} />}
      {!levels && !knownEntry && (
        <div className="relative">
          <div className="opacity-60 blur-[2px] select-none" aria-hidden>
            <LevelGrid entry="•••••" stopLoss="•••••" target="•••••" ratio="••" />
          </div>
          {facts.isLocked && <LockOverlay provider={isWide ? signal.provider.name : null} />}
        </div>
      )}
      {facts.isClosedWithResult && signal.pnlPercentage != null && (
        <ResultBox percent={signal.pnlPercentage} isWin={signal.result === "win"} hasIcon={isWide} />
      )}
    </div>
  );
}

interface LevelGridProps {
  entry: string;
  /**
   * The dotted grid leaves this out, so its entry row gets no distance to show.
   */
  toEntry?: EntryDistance | null;
  stopLoss: string;
  target: string;
  /**
   * A node and not a string, because the real grid passes an element with its own hint while the
   * dotted one passes plain text.
   */
  ratio: ReactNode;
}

function LevelGrid({ entry, toEntry, stopLoss, target, ratio }: LevelGridProps) {
  return (
    <div className="space-y-2">
      <EntryRow entry={entry} now={toEntry && { caption: neededMove(toEntry), figure: toEntry.label }} />
      {/* Leaves room for the longest prices, which have twelve digits. */}
      <div className="grid grid-cols-3 gap-1.5 max-sm:grid-cols-[1fr_1fr_3.5rem]">
        <Cell caption="SL" className="text-sell">
          {stopLoss}
        </Cell>
        <Cell caption="TP1" className="text-buy">
          {target}
        </Cell>
        <Cell caption="R:R" className="text-primary">
          {ratio}
        </Cell>
      </div>
    </div>
  );
}

/**
 * min-w-0 lets the cell shrink below its content, and wrap-anywhere then breaks a long price
 * instead of widening the grid.
 */
function Cell({ caption, className, children }: { caption: string; className: string; children: ReactNode }) {
  return (
    <div className="min-w-0 rounded-sm bg-secondary/50 px-1 py-1.5 text-center">
      <div className="text-10 text-muted-foreground">{caption}</div>
      <div className={cn("figure text-xs font-semibold wrap-anywhere", className)}>{children}</div>
    </div>
  );
}

function RewardToRisk({ ratio, isExplained }: { ratio: string | null; isExplained: boolean }) {
  // The ratio arrives as text and is turned into a number for the colour alone: "2.2" gives a
  // green 1:2.2, "1.9" stays plain. Number(null) is 0, so a missing ratio is an uncoloured dash.
  const text = <span className={cn(Number(ratio) >= 2 && "text-buy")}>{ratio ? `1:${ratio}` : "—"}</span>;
  // The narrow layout stops here and gets the bare text without a hint.
  if (!isExplained) return text;
  return (
    // Lies above the card's link, which covers everything else, so that the hint can be seen.
    <span
      className="hint hint-end relative z-1 block"
      data-hint={ratio ? `For every 1 unit risked, potential reward is ${ratio} units` : "Insufficient data"}
    >
      {text}
    </span>
  );
}

/**
 * Placed absolutely, so it needs the relative box around the dotted grid. A null provider, as the
 * narrow layout passes, drops the second line.
 */
const LockOverlay = ({ provider }: { provider: string | null }) => (
  <div className="absolute -inset-1 flex flex-col items-center justify-center gap-1 rounded-sm bg-card/50 text-center">
    <Lock className="size-4 text-primary" aria-hidden />
    <span className="text-xs font-semibold text-foreground">Subscribe to unlock</span>
    {provider !== null && <span className="text-xs text-muted-foreground">Premium signal by {provider}</span>}
  </div>
);

/**
 * Colour and icon follow the recorded result, while the plus sign follows the number. A percentage
 * of exactly 0 therefore gets no plus, even on a win.
 */
function ResultBox({ percent, isWin, hasIcon }: { percent: number; isWin: boolean; hasIcon: boolean }) {
  const Icon = isWin ? CircleCheck : CircleX;
  return (
    <div
      className={cn(
        "flex items-center justify-between rounded-sm border px-2 py-1.5",
        isWin ? "border-buy/20 bg-buy/10 text-buy" : "border-sell/20 bg-sell/10 text-sell",
      )}
    >
      <span className="flex items-center gap-1 text-xs font-medium">
        {hasIcon && <Icon className="size-3" aria-hidden />}
        P&L
      </span>
      <span className="figure text-xl leading-6 font-bold">
        {percent > 0 && "+"}
        {plainPercent(percent, 1)}
      </span>
    </div>
  );
}
