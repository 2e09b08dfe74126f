import { ArrowRight } from "lucide-react";
import { Link } from "react-router";
import { figureOf } from "~/admin/figure-tiles";
import type { Address } from "~/core/locale/addresses";
import { Card } from "~/ui/card";
import { grouped } from "~/ui/format/counts";
import { Skeleton } from "~/ui/skeleton";
import type { PaymentAdminStats } from "./hub-reads";

interface Queue {
  title: string;
  count: (stats: PaymentAdminStats) => number;
  note: (stats: PaymentAdminStats) => string;
  /** Leads there, as the whole card does. */
  way: string;
  to: Address;
}

const queues: Queue[] = [
  {
    title: "Pending Refunds",
    count: ({ refunds }) => refunds.pending,
    note: ({ refunds }) => `$${refunds.totalAmount.toFixed(2)} total`,
    way: "View All",
    to: "/admin/refunds",
  },
  {
    title: "Open Disputes",
    count: ({ disputes }) => disputes.open,
    note: ({ disputes }) => `${disputes.highPriority} high priority`,
    way: "View All",
    to: "/admin/refunds",
  },
  {
    title: "Fraud Alerts",
    count: ({ fraud }) => fraud.new,
    note: ({ fraud }) => `${fraud.highRisk} high risk`,
    way: "Investigate",
    to: "/admin/fraud",
  },
  {
    title: "Recovery Queue",
    count: ({ recovery }) => recovery.pending,
    note: ({ recovery }) => `${recovery.recovered} recovered`,
    way: "View Queue",
    to: "/admin/payment-recovery",
  },
];

/** What waits, and the ways there. */
export const QueueCards = ({ query }: { query: { data: PaymentAdminStats | undefined; error: unknown } }) => (
  <div className="grid grid-cols-2 gap-1.5 sm:gap-3 lg:grid-cols-4">
    {queues.map(({ title, count, note, way, to }) => {
      const figure = figureOf(query, (stats) => grouped(count(stats)));
      return (
        <Card
          key={title}
          className="relative flex flex-col gap-1 p-3 transition-colors hover:border-primary/30 has-focus-visible:ring-2 has-focus-visible:ring-ring"
        >
          <h2 className="text-xs font-medium text-muted-foreground">{title}</h2>
          <div className="figure flex h-8 items-center text-2xl font-bold text-foreground">
            {figure === undefined ? <Skeleton className="h-6 w-10" /> : (figure ?? "—")}
          </div>
          <p className="min-h-4 text-xs text-muted-foreground">{query.data && note(query.data)}</p>
          <Link
            to={to}
            aria-label={`${way}: ${title}`}
            className="mt-1 inline-flex items-center gap-1 text-xs font-medium text-primary outline-hidden after:absolute after:inset-0"
          >
            {way} <ArrowRight aria-hidden className="size-3.5" />
          </Link>
        </Card>
      );
    })}
  </div>
);
