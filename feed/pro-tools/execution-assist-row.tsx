/*
 * Renders one signal as a button with its size, its risk, the distance of its stop and its ratio
 * of reward to risk. The price of the quote currency is read first, because an instrument that
 * isn't quoted in dollars can't be sized without it. The figures then come from `tradeFigures`,
 * and `sizeOrReason` turns the size into text or into a reason that takes a line of its own below
 * the cells. The column layout is exported so that the heads of the table line up with the rows.
 */
import { ChevronRight } from "lucide-react";
import type { ReactNode } from "react";
import type { ActionableSignal } from "~/feed/actionable/pick-actionable";
import { cn } from "~/ui/cn";
import { dollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { DirectionLetter } from "./direction-letter";
import { useQuotePrice } from "./quote-price";
import { ratioVariant, tradeFigures } from "./trade-figures";
import { sizeOrReason } from "./trade-size";

/** The columns of the rows and of the heads above them. */
export const columns =
  "relative grid grid-cols-[minmax(0,1.7fr)_repeat(4,minmax(0,1fr))] items-center gap-1.5 pr-7 pl-3 sm:gap-3";

interface ExecutionAssistRowProps {
  /**
   * Only the fields that the row shows or calculates with, so a test can pass a small object
   * instead of a whole signal of the feed.
   */
  signal: Pick<
    ActionableSignal,
    "asset" | "direction" | "entry_price" | "fill_price" | "stop_loss" | "take_profit_1" | "_displayStatus"
  >;
  accountSize: number;
  /**
   * In percent: 1 means a hundredth of the account.
   */
  riskPercent: number;
  onClick: () => void;
}

/**
 * The keys are the results of `ratioVariant`: a ratio of 2 gives "buy", 1 gives "plain" and 0.99
 * gives "sell".
 */
const ratioInks = { buy: "text-buy", plain: "text-foreground", sell: "text-sell" };

export function ExecutionAssistRow({ signal, accountSize, riskPercent, onClick }: ExecutionAssistRowProps) {
  const quotePrice = useQuotePrice(signal.asset);
  // A price that is still being read counts as unknown here; the next step tells the two apart.
  const figures = tradeFigures(signal, accountSize, riskPercent, quotePrice ?? null);
  const { positionSize, riskAmount, slDistancePct, ratio } = figures;
  // While the price is being read, the empty object leaves the dash and no reason, so that the row
  // doesn't claim a price is unknown before the answer is there.
  const { size = "—", reason } = quotePrice === undefined ? {} : sizeOrReason(signal.asset, positionSize);
  return (
    <button
      type="button"
      onClick={onClick}
      className={`group ${columns} min-h-10 w-full py-2 text-xs transition-colors hover:bg-secondary/50`}
    >
      <span
        aria-hidden
        className={cn(
          "absolute inset-y-1.5 left-0 w-0.5 rounded-full",
          signal._displayStatus === "triggered" ? "bg-buy" : "bg-primary",
        )}
      />
      <span className="flex min-w-0 items-center gap-1.5 text-xs">
        <span className="truncate font-semibold text-foreground">{signal.asset}</span>
        <DirectionLetter direction={signal.direction} />
      </span>
      <Cell name="size">{size}</Cell>
      <Cell name="risk" className="text-sell">
        {dollars(riskAmount, 0)}
      </Cell>
      <Cell name="stop distance">{plainPercent(slDistancePct, 2)}</Cell>
      <Cell name="reward to risk" className={ratio ? ratioInks[ratioVariant(ratio)] : "text-muted-foreground"}>
        {ratio ? `1:${ratio.toFixed(1)}` : "—"}
      </Cell>
      {reason && <span className="col-span-full text-left text-muted-foreground">{reason}</span>}
      <ChevronRight
        aria-hidden
        className="absolute right-2 size-3.5 text-muted-foreground opacity-0 transition-opacity group-hover:opacity-100 group-focus-visible:opacity-100"
      />
    </button>
  );
}

/**
 * The heads above the columns are hidden from screen readers, so each cell brings its own name
 * along.
 */
const Cell = ({ name, className, children }: { name: string; className?: string; children: ReactNode }) => (
  <span className={cn("figure text-right font-semibold text-foreground", className)}>
    <span className="sr-only">{name} </span>
    {children}
  </span>
);
