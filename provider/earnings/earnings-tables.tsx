import { Banknote, Coins, type LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { grouped } from "~/ui/format/counts";
import { fullDay } from "~/ui/format/dates";
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from "~/ui/table";
import { capitalized } from "../capitalized";
import { earningsByStream, type PayoutRequest, type ProviderStream, plainDollars, type Tip, tipTime } from "./earnings";

export const StreamEarnings = ({ streams, tips }: { streams: ProviderStream[]; tips: Tip[] }) => (
  <EarningsTable
    title="Earnings by Stream"
    text="Breakdown of tips received per stream"
    none="No earnings in this period"
    icon={Coins}
    columns={["Stream", "Tips", "Total Earned"]}
    rightFrom={1}
  >
    {earningsByStream(tips, streams).map((stream) => (
      <TableRow key={stream.id}>
        <TableCell className="w-full font-medium wrap-anywhere">{stream.title}</TableCell>
        <TableCell className="figure text-right">{grouped(stream.tips)}</TableCell>
        <TableCell className="figure text-right font-semibold text-buy">{plainDollars(stream.total)}</TableCell>
      </TableRow>
    ))}
  </EarningsTable>
);

export const RecentTips = ({ tips }: { tips: Tip[] }) => (
  <EarningsTable
    title="Recent Tips"
    text="Latest confirmed Super Chat tips"
    none="No tips received yet"
    icon={Coins}
    columns={["Date", "From", "Crypto", "Amount"]}
    rightFrom={3}
  >
    {tips.map((tip) => (
      <TableRow key={tip.id}>
        <DateCell time={tipTime(tip)} />
        <TableCell className="w-full font-medium wrap-anywhere">
          {tip.profiles?.full_name || tip.profiles?.username || "Anonymous"}
        </TableCell>
        <CoinCell coin={tip.crypto_type} />
        <TableCell className="figure text-right font-semibold text-buy">${tip.amount}</TableCell>
      </TableRow>
    ))}
  </EarningsTable>
);

const statusBadges: Record<string, BadgeVariant> = { approved: "success", rejected: "high", pending: "muted" };

export const PayoutHistory = ({ payouts }: { payouts: PayoutRequest[] }) => (
  <EarningsTable
    title="Payout History"
    text="Your withdrawal request history"
    none="No payout requests yet"
    icon={Banknote}
    columns={["Date", "Amount", "Crypto", "Status", "Wallet"]}
  >
    {payouts.map((payout) => (
      <TableRow key={payout.id}>
        <DateCell time={payout.created_at} />
        <TableCell className="figure font-semibold">{plainDollars(payout.amount)}</TableCell>
        <CoinCell coin={payout.crypto_type} />
        <TableCell>
          <Badge variant={statusBadges[payout.status] ?? "outline"}>{capitalized(payout.status)}</Badge>
        </TableCell>
        <TableCell className="figure w-full max-w-0 truncate text-muted-foreground max-sm:hidden">
          {payout.wallet_address}
        </TableCell>
      </TableRow>
    ))}
  </EarningsTable>
);

const DateCell = ({ time }: { time: string }) => (
  <TableCell className="whitespace-nowrap text-muted-foreground">{fullDay(time)}</TableCell>
);

const CoinCell = ({ coin }: { coin: string }) => (
  <TableCell>
    <Badge variant="outline">{coin}</Badge>
  </TableCell>
);

interface EarningsTableProps {
  title: string;
  text: string;
  /** Stands there without rows. */
  none: string;
  icon: LucideIcon;
  columns: string[];
  /** The first of the columns with figures, which end at the right. */
  rightFrom?: number;
  children: ReactNode[];
}

function EarningsTable({ title, text, none, icon, columns, rightFrom = columns.length, children }: EarningsTableProps) {
  return (
    <Card className="overflow-hidden">
      <div className="p-3">
        <h2 className="text-sm font-semibold text-foreground">{title}</h2>
        <p className="mt-0.5 text-xs text-muted-foreground">{text}</p>
      </div>
      {children.length === 0 ? (
        <EmptyState icon={icon} title={none} className="mx-3 mb-3" />
      ) : (
        <Table className="max-sm:[&_:is(td,th)]:px-2">
          <TableHeader>
            <TableRow>
              {columns.map((column, at) => (
                <TableHead
                  key={column}
                  className={cn(
                    "whitespace-nowrap",
                    at >= rightFrom && "text-right",
                    column === "Wallet" && "max-sm:hidden",
                  )}
                >
                  {column}
                </TableHead>
              ))}
            </TableRow>
          </TableHeader>
          <TableBody>{children}</TableBody>
        </Table>
      )}
    </Card>
  );
}
