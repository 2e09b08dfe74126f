/*
 * Describes the three earnings tables as lists of columns and draws them through one shared card.
 * The stream table sums its rows up from the tips first. Tips and payouts are drawn as they come,
 * so their order is that of the reads.
 */
import { Banknote, Coins, type LucideIcon } from "lucide-react";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { type Column, DataTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { capitalized } from "~/ui/format/capitalized";
import { grouped } from "~/ui/format/counts";
import { fullDay } from "~/ui/format/dates";
import { TableCard } from "~/ui/table-card";
import {
  earningsByStream,
  type PayoutRequest,
  type ProviderStream,
  plainDollars,
  type StreamEarnings,
  type Tip,
  tipTime,
} from "./earnings";

const day = (time: string) => <span className="whitespace-nowrap text-muted-foreground">{fullDay(time)}</span>;
const coin = (name: string) => <Badge variant="outline">{name}</Badge>;
/**
 * Takes finished text because its callers format differently: sums go through `plainDollars`,
 * single tips don't.
 */
const earned = (amount: string) => <span className="figure font-semibold text-buy">{amount}</span>;

const streamColumns: Column<StreamEarnings>[] = [
  { head: "Stream", cell: ({ title }) => <span className="font-medium wrap-anywhere">{title}</span> },
  { head: "Tips", cell: ({ tips }) => <span className="figure">{grouped(tips)}</span>, isEnd: true },
  { head: "Total Earned", cell: ({ total }) => earned(plainDollars(total)), isEnd: true },
];

/**
 * The rows are built from the tips, so a stream without tips in the period has no row, and a
 * period without tips shows the empty text even if there are streams.
 */
export const EarningsByStream = ({ streams, tips }: { streams: ProviderStream[]; tips: Tip[] }) => (
  <EarningsTable
    title="Earnings by Stream"
    text="Breakdown of tips received per stream"
    none="No earnings in this period"
    icon={Coins}
    rows={earningsByStream(tips, streams)}
    columns={streamColumns}
  />
);

/**
 * The amount is printed as stored, without rounding to cents: a tip of 10.005 reads $10.005 here,
 * but $10.01 as a stream's total.
 */
const tipColumns: Column<Tip>[] = [
  { head: "Date", cell: (tip) => day(tipTime(tip)) },
  {
    head: "From",
    // With `||`, an empty full name gives way to the username, as a missing one does. `profiles`
    // itself can be null, and then the tip is anonymous.
    cell: ({ profiles }) => (
      <span className="font-medium wrap-anywhere">{profiles?.full_name || profiles?.username || "Anonymous"}</span>
    ),
  },
  { head: "Crypto", cell: ({ crypto_type }) => coin(crypto_type) },
  { head: "Amount", cell: ({ amount }) => earned(`$${amount}`), isEnd: true },
];

export const RecentTips = ({ tips }: { tips: Tip[] }) => (
  <EarningsTable
    title="Recent Tips"
    text="Latest confirmed Super Chat tips"
    none="No tips received yet"
    icon={Coins}
    rows={tips}
    columns={tipColumns}
  />
);

/**
 * Other statuses, such as "completed", which the balance counts as paid out, fall back to the
 * outlined badge.
 */
const statusBadges: Record<string, BadgeVariant> = { approved: "success", rejected: "high", pending: "muted" };

const payoutColumns: Column<PayoutRequest>[] = [
  { head: "Date", cell: ({ created_at }) => day(created_at) },
  { head: "Amount", cell: ({ amount }) => <span className="figure font-semibold">{plainDollars(amount)}</span> },
  { head: "Crypto", cell: ({ crypto_type }) => coin(crypto_type) },
  {
    head: "Status",
    cell: ({ status }) => <Badge variant={statusBadges[status] ?? "outline"}>{capitalized(status)}</Badge>,
  },
  {
    head: "Wallet",
    // An address has no spaces to wrap at, so it may break at any character.
    cell: ({ wallet_address }) => <span className="figure break-all text-muted-foreground">{wallet_address}</span>,
  },
];

export const PayoutHistory = ({ payouts }: { payouts: PayoutRequest[] }) => (
  <EarningsTable
    title="Payout History"
    text="Your withdrawal request history"
    none="No payout requests yet"
    icon={Banknote}
    rows={payouts}
    columns={payoutColumns}
  />
);

/**
 * One row type ties `rows` to `columns`, so columns meant for tips can't be paired with payouts.
 */
interface EarningsTableProps<Row> {
  title: string;
  text: string;
  /** Stands there without rows. */
  none: string;
  icon: LucideIcon;
  rows: Row[];
  columns: Column<Row>[];
}

/**
 * `title` serves twice, as the card's heading and as the table's name. The rest, `rows` and
 * `columns`, goes on to the table untouched. The earlier components can use this constant because
 * they read it when they render, after the module has loaded.
 */
const EarningsTable = <Row extends { id: string }>({ title, text, none, icon, ...table }: EarningsTableProps<Row>) => (
  <TableCard title={title} text={text}>
    <DataTable name={title} empty={<EmptyState icon={icon} title={none} className="mx-3 mb-3" />} {...table} />
  </TableCard>
);
