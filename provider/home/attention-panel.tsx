/*
 * Shows what a provider should attend to, as a card of links. `providerAttention` supplies
 * finished items with their texts, counts and targets; this code adds just the look, choosing the
 * icon by kind and the colours by severity. Loading, failure and an empty list each have a view of
 * their own, so the heading with its pulsing dot appears only together with items.
 */
import { useQuery } from "@tanstack/react-query";
import { Check, ChevronRight, Clock, type LucideIcon, Target, TrendingDown, UserPlus } from "lucide-react";
import { Link } from "react-router";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { PulsingDot } from "~/ui/pulsing-dot";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { UnreadNote } from "~/ui/unread-note";
import { providerAttention } from "./attention";
import type { AttentionItem, AttentionKind } from "./attention-items";

/**
 * Typed by `AttentionKind`, so the compiler reports a kind that has no icon.
 */
const icons: Record<AttentionKind, LucideIcon> = {
  "pending-entry": Target,
  "stale-active": Clock,
  "new-subscribers": UserPlus,
  "losing-streak": TrendingDown,
};

/**
 * One set of classes serves both the icon's tile and the count badge, so the two match within a
 * row. The keys have to cover the severities of `AttentionItem`, which index this table.
 */
const severities = {
  info: "brand-tint",
  warning: "bg-brand-yellow/15 text-brand-yellow",
  success: "bg-brand-green/12 text-brand-green",
};

/** A provider's to-do list. */
export function AttentionPanel({ providerId }: { providerId: string }) {
  // Kept whole, since the view needs its state and the failure note uses its `refetch` to try
  // again. Rows are keyed by kind, which works because `attentionItems` makes at most one item of
  // each.
  const query = useQuery(providerAttention(providerId));
  return (
    <section aria-label="Needs your attention">
      <QueryView
        query={query}
        loading={<Loading />}
        empty={<AllCaughtUp />}
        failed={<UnreadNote onRetry={query.refetch}>What needs your attention couldn't be looked up.</UnreadNote>}
      >
        {(items) => (
          <div className="flex flex-col gap-3">
            <div className="flex items-center gap-2">
              <h2 className="text-sm font-semibold text-foreground">Needs your attention</h2>
              <PulsingDot className="bg-primary" />
              <span className="ml-auto text-xs text-muted-foreground">{counted(items.length, "item")}</span>
            </div>
            <Card>
              <ul className="divide-y divide-border/50">
                {items.map((item) => (
                  <li key={item.kind}>
                    <AttentionLink item={item} />
                  </li>
                ))}
              </ul>
            </Card>
          </div>
        )}
      </QueryView>
    </section>
  );
}

/**
 * The entire row is the link, with icon and chevron hidden from screen readers. The badge appears
 * only for counts above 1: "1 signal near entry" goes without, "3 signals near entry" gets a 3.
 */
function AttentionLink({ item: { kind, title, description, count, severity, href } }: { item: AttentionItem }) {
  // Needs the capital letter, since JSX would take a lowercase name for an HTML element.
  const Icon = icons[kind];
  return (
    <Link
      to={href}
      className="flex items-center gap-3 px-3 py-2.5 -outline-offset-2 transition-colors hover:bg-secondary/50"
    >
      <span
        aria-hidden
        className={cn("flex size-8 shrink-0 items-center justify-center rounded-lg", severities[severity])}
      >
        <Icon className="size-4" />
      </span>
      <span className="min-w-0 flex-1">
        <span className="flex items-center gap-2">
          <span className="truncate text-xs font-semibold text-foreground">{title}</span>
          {count > 1 && <Badge className={cn("figure", severities[severity])}>{count}</Badge>}
        </span>
        <span className="block text-xs text-muted-foreground sm:truncate">{description}</span>
      </span>
      <ChevronRight aria-hidden className="size-4 shrink-0 text-muted-foreground" />
    </Link>
  );
}

/**
 * Shown in place of the list when there are no items. It borrows the success colours from
 * `severities`, so a change there shows here too.
 */
const AllCaughtUp = () => (
  <Card className="flex items-center gap-3 p-3">
    <span aria-hidden className={cn("flex size-8 shrink-0 items-center justify-center rounded-lg", severities.success)}>
      <Check className="size-4" />
    </span>
    <div>
      <p className="text-xs font-semibold text-foreground">You're all caught up</p>
      <p className="text-xs text-muted-foreground">
        No pending signals, stale positions, or new followers to review. Nice work.
      </p>
    </div>
  </Card>
);

/**
 * Placeholders for the heading line and the card below it, with the same gap as the real content.
 * The label gives screen readers a text, as the shapes have none.
 */
const Loading = () => (
  <div role="status" aria-label="Loading what needs your attention" className="flex flex-col gap-3">
    <Skeleton className="h-5 w-40" />
    <Skeleton className="h-26.75 rounded-lg" />
  </div>
);
