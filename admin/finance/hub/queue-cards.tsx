/*
 * Draws one card for each queue of waiting payment work, with a count, a short note and, where
 * there is one, a link to the page that handles it. The list of queues holds functions that pick
 * their text from the shared figures, so the component treats all cards alike and a new queue is a
 * new entry.
 */
import { ArrowRight } from "lucide-react";
import { Link } from "react-router";
import { figureOf } from "~/admin/figure-tiles";
import type { Address } from "~/core/locale/addresses";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { grouped } from "~/ui/format/counts";
import { dollars } from "~/ui/format/money";
import { Skeleton } from "~/ui/skeleton";
import type { PaymentAdminStats } from "./hub-reads";

/**
 * Both functions return finished text and run once the figures are there, so they needn't deal
 * with missing data.
 */
interface Queue {
  title: string;
  count: (stats: PaymentAdminStats) => string;
  note: (stats: PaymentAdminStats) => string;
  /** The link to the page that lists them. The whole card leads there. */
  way?: { label: string; to: Address };
}

const queues: Queue[] = [
  {
    title: "Pending Refunds",
    count: ({ refunds }) => grouped(refunds.open),
    // The approved refunds are part of the open ones: 2 pending and 1 approved show as 3, with 1
    // to send.
    note: ({ refunds }) => `${dollars(refunds.amount)} total, ${refunds.toSend} approved and to send`,
    way: { label: "View All", to: "/admin/refunds" },
  },
  {
    // Has no link, since no page lists disputes.
    title: "Open Disputes",
    count: ({ disputes }) => grouped(disputes.open),
    // High priority is counted whatever the status, so it can exceed the number of open disputes.
    note: ({ disputes }) =>
      `${disputes.highPriority} high priority${disputes.open > 0 ? "" : ". Nothing enters any yet."}`,
  },
  {
    title: "Fraud Alerts",
    count: ({ fraud }) => grouped(fraud.new),
    note: ({ fraud }) => `${fraud.highRisk} high risk${fraud.new > 0 ? "" : ". Nothing looks for fraud yet."}`,
    way: { label: "Investigate", to: "/admin/fraud" },
  },
  {
    title: "Recovery Queue",
    count: ({ recovery }) => grouped(recovery.pending),
    note: ({ recovery }) => `${recovery.recovered} recovered`,
    way: { label: "View Queue", to: "/admin/payment-recovery" },
  },
];

/** What waits, and the ways there. */
export const QueueCards = ({ query }: { query: { data: PaymentAdminStats | undefined; error: unknown } }) => (
  <div className="grid grid-cols-2 gap-1.5 sm:gap-3 md:grid-cols-4">
    {queues.map(({ title, count, note, way }) => {
      // Undefined means still loading and shows a skeleton, while null shows a dash. A count of
      // zero is the text "0" and appears as such.
      const figure = figureOf(query, count);
      // The link's after layer covers the nearest positioned ancestor, so the card has to stay
      // relative for all of it to be clickable.
      return (
        <Card
          key={title}
          className={cn(
            "relative flex flex-col gap-1 p-3",
            way && "transition-colors hover:border-primary/30 has-focus-visible:ring-2 has-focus-visible:ring-ring",
          )}
        >
          <h2 className="text-xs font-medium text-muted-foreground">{title}</h2>
          <div className="figure flex h-8 items-center text-2xl font-bold text-foreground">
            {figure === undefined ? <Skeleton className="h-6 w-10" /> : (figure ?? "—")}
          </div>
          <p className="min-h-4 text-xs text-muted-foreground">{query.data && note(query.data)}</p>
          {way && (
            <Link
              to={way.to}
              aria-label={`${way.label}: ${title}`}
              className="mt-1 inline-flex items-center gap-1 text-xs font-medium text-primary outline-hidden after:absolute after:inset-0"
            >
              {way.label} <ArrowRight aria-hidden className="size-3.5" />
            </Link>
          )}
        </Card>
      );
    })}
  </div>
);
