/*
 * Turns the loaded streams, tips and payouts into the figures, the notice about pending requests
 * and the tabs. The tips take two paths: all of them go into the balance, while those of the
 * chosen period go into the period's figures and the tabs. Payouts are not cut by period. The
 * placeholder for the time of loading is here too.
 */
import { Clock, Info } from "lucide-react";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { FigureRow, FiguresOutline, FigureTile } from "~/ui/figure-tile";
import { counted } from "~/ui/format/counts";
import { Spinner } from "~/ui/spinner";
import {
  balanceOf,
  type PayoutRequest,
  type Period,
  type ProviderStream,
  pendingOf,
  periods,
  plainDollars,
  type Tip,
  tipsOf,
  totalOf,
} from "./earnings";
import { EarningsTabs } from "./earnings-tabs";

interface EarningsOverviewProps {
  streams: ProviderStream[];
  /** All of them, the newest first. */
  tips: Tip[];
  /**
   * Requests of every status: the balance and the notice pick out their own, and the history lists
   * all.
   */
  payouts: PayoutRequest[];
  period: Period;
}

export function EarningsOverview({ streams, tips, payouts, period }: EarningsOverviewProps) {
  // This needs all tips, since the payouts cover all time. With $500 ever received, $100 of it
  // this week and $300 paid out, $200 is available; the week's tips alone would give $-200.00.
  const { paidOut, available } = balanceOf(tips, payouts);
  // Filtering keeps the order, newest first, on which the tabs rely.
  const periodTips = tipsOf(period, tips);
  // These are not taken off the available balance: with $100 available and $20 pending, the tile
  // still says $100.00.
  const pending = pendingOf(payouts);
  return (
    <>
      <FigureRow>
        <FigureTile
          label="Period Earnings"
          value={plainDollars(totalOf(periodTips))}
          note={periods[period]}
          className="text-buy"
        />
        <FigureTile label="Total Payouts" value={plainDollars(paidOut)} note="Approved withdrawals" />
        <FigureTile label="Available Balance" value={plainDollars(available)} note="Ready to withdraw" isHighlighted />
        <FigureTile label="Total Tips" value={periodTips.length} note="In selected period" />
      </FigureRow>
      {pending.length > 0 && (
        <Card role="status" className="flex items-center gap-3 border-primary/40 p-3">
          <Clock aria-hidden className="size-4 shrink-0 text-primary" />
          <div className="min-w-0 flex-1">
            <h2 className="text-xs font-semibold text-foreground">Pending Payout Requests</h2>
            <p className="mt-1 text-xs text-muted-foreground">
              You have {counted(pending.length, "pending request")} totaling {plainDollars(totalOf(pending))}
            </p>
          </div>
          <Badge variant="warning">Pending</Badge>
        </Card>
      )}
      <EarningsTabs streams={streams} tips={periodTips} payouts={payouts} />
      <HowProvidersSucceed />
    </>
  );
}

const HowProvidersSucceed = () => (
  <Card className="flex gap-3 p-3">
    <Info aria-hidden className="mt-0.5 size-4 shrink-0 text-accent" />
    <div>
      <h2 className="text-xs font-semibold text-foreground">How Providers Succeed on Vornacle</h2>
      <p className="mt-1 text-xs leading-relaxed text-muted-foreground">
        Providers succeed by sharing disciplined trading ideas backed by verified performance. Vornacle does not
        automate trades or force execution.
      </p>
    </div>
  </Card>
);

/**
 * Laid out in the same order as the loaded view, tiles above and tables below.
 */
export const LoadingEarnings = () => (
  <>
    <FiguresOutline height="h-22" />
    <div role="status" aria-label="Loading tips" className="flex min-h-64 items-center justify-center">
      <Spinner />
    </div>
  </>
);
