/*
 * Draws the small card that tells how the terminal's connection and account stand. It reads
 * nothing itself: the caller hands in the query together with the state derived from the same
 * snapshot. QueryView chooses between skeleton, failure, the invitation to connect and the
 * snapshot, and the last two share one frame. The state is null only without a snapshot, so the
 * check before Connection mostly satisfies the types.
 */
import { ArrowUpRight, CircleCheck, LoaderCircle, type LucideIcon, Unplug } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { counted } from "~/ui/format/counts";
import { accountMoney } from "~/ui/format/money";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import type { EaAccountSnapshot, EaConnection, EaConnectionState } from "./ea-connection";

/**
 * Keyed by the state type, so a new state doesn't compile until it has a look here. The state
 * follows the age of the last report: 20 seconds gives connected, 90 gives reconnecting, 300 or
 * more gives offline.
 */
const looks: Record<EaConnectionState, { label: string; color: string; icon: LucideIcon }> = {
  connected: { label: "Connected", color: "text-buy", icon: CircleCheck },
  reconnecting: { label: "Reconnecting...", color: "text-warning", icon: LoaderCircle },
  offline: { label: "Offline", color: "text-sell", icon: Unplug },
};

/** Whether the user's terminal reports, and how its account stands. */
export const EaConnectionCard = ({ connection }: { connection: EaConnection }) => (
  <QueryView
    query={connection}
    loading={<Skeleton className="h-40 rounded-lg" />}
    failed={{ title: "Couldn't look for your terminal", className: "p-5" }}
    empty={
      <Frame>
        <p className="text-xs text-muted-foreground">No EA connected</p>
        <Button asChild variant="outline" className="mt-3 w-full max-sm:h-9">
          <LocaleLink to="/ea-setup">Connect MT5</LocaleLink>
        </Button>
      </Frame>
    }
  >
    {(snapshot) => connection.state && <Connection snapshot={snapshot} state={connection.state} />}
  </QueryView>
);

/**
 * Keeps the heading and the setup link the same with and without a snapshot. The link holds only
 * an icon, so its aria-label is the only name a screen reader gets.
 */
const Frame = ({ children }: { children: React.ReactNode }) => (
  <Card className="p-4">
    <div className="mb-3 flex items-center justify-between">
      <h2 className="text-sm font-semibold text-foreground">MT5 Connection</h2>
      <Button asChild variant="ghost" size="icon-sm" className="-my-1 -mr-1.5">
        <LocaleLink to="/ea-setup" aria-label="MT5 setup">
          <ArrowUpRight aria-hidden />
        </LocaleLink>
      </Button>
    </div>
    {children}
  </Card>
);

function Connection({ snapshot, state }: { snapshot: EaAccountSnapshot; state: EaConnectionState }) {
  const { label, color, icon: Icon } = looks[state];
  // The count is renamed to open and compared with 0 below: React would print a bare 0, whereas
  // false leaves nothing on the page.
  const { account_login, account_server, currency, open_positions_count: open } = snapshot;
  return (
    <Frame>
      <p className={cn("flex items-center gap-1.5 text-xs font-semibold", color)}>
        <Icon aria-hidden className="size-3.5" />
        {label}
      </p>
      <p className="mt-1 text-xs wrap-anywhere text-muted-foreground">
        {account_login} @ {account_server}
      </p>
      <FigureRow className="mt-3 grid-cols-2">
        <FigureTile label="Balance" value={accountMoney(snapshot.balance, currency, 2)} />
        <FigureTile label="Equity" value={accountMoney(snapshot.equity, currency, 2)} />
      </FigureRow>
      {open > 0 && <p className="mt-3 text-xs text-muted-foreground">{counted(open, "open position")}</p>}
    </Frame>
  );
}
