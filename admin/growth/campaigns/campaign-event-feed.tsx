/*
 * Lists the last 30 events of one campaign, newest first, each with an icon, a badge, its amounts
 * and its time. `newestEvents` describes the query, and `QueryView` gets it together with what to
 * draw while it loads and when it is empty. Each event then goes to `EventLine`, which finds its
 * look by the event type. That lookup is exported, so an event type can look the same elsewhere.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { CircleCheck, DollarSign, Eye, type LucideIcon, MousePointerClick, Ticket, User } from "lucide-react";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { dateText } from "~/ui/format/dates";
import { shortAmount, shortDollars } from "~/ui/format/money";
import { QueryView } from "~/ui/query-view";
import { scrollStop } from "~/ui/scroll-stop";
import { Skeleton } from "~/ui/skeleton";

interface EventStyle {
  label: string;
  icon: LucideIcon;
  badge: BadgeVariant;
  /**
   * Classes for the round tile behind the icon, added to the ones that all tiles share.
   */
  tile: string;
}

/**
 * Stands apart from the record because it is used twice: as the entry for its own type and as the
 * fallback for types that the record lacks.
 */
const impression: EventStyle = { label: "Impression", icon: Eye, badge: "muted", tile: "text-muted-foreground" };

/**
 * The keys are the stored values of `event_type`. Renaming one here would make its events look
 * like impressions.
 */
const campaignEventStyles: Record<string, EventStyle> = {
  impression,
  click: { label: "Click", icon: MousePointerClick, badge: "warning", tile: "text-primary" },
  conversion: { label: "Conversion", icon: CircleCheck, badge: "success", tile: "border border-buy/40 text-buy" },
  redemption: { label: "Redemption", icon: Ticket, badge: "muted", tile: "text-primary" },
};

/** How an event is shown. One of an unknown type looks like an impression. */
export const campaignEventStyle = (type: string): EventStyle => campaignEventStyles[type] ?? impression;

/**
 * The key starts like those of the summed results in campaign-events.ts but has two parts where
 * they have three, so single events and sums never share a cache entry.
 */
const newestEvents = (campaignId: string) =>
  queryOptions({
    queryKey: ["campaign-events", campaignId],
    meta: { shows: ["campaign_events"] },
    // The limit cuts the sorted rows, so the 30 that stay are the newest; without the order the
    // database could return any 30.
    queryFn: () =>
      rowsOf(
        getBackendClient()
          .from("campaign_events")
          .select("*")
          .eq("campaign_id", campaignId)
          .order("created_at", { ascending: false })
          .limit(30),
      ),
    refetchOnMount: "always",
  });

/** What people last did with a campaign. */
export const CampaignEventFeed = ({ campaignId }: { campaignId: string }) => (
  <QueryView
    query={useQuery(newestEvents(campaignId))}
    loading={
      <div role="status" aria-label="Loading campaign events" className="flex flex-col gap-4 py-2">
        {["a", "b", "c", "d", "e"].map((row) => (
          <div key={row} className="flex items-center gap-3">
            <Skeleton className="size-8 rounded-full" />
            <div className="flex flex-1 flex-col gap-1.5">
              <Skeleton className="h-4 w-1/3" />
              <Skeleton className="h-3 w-1/2" />
            </div>
          </div>
        ))}
      </div>
    }
    empty={
      <EmptyState
        icon={Eye}
        title="No events recorded yet"
        text="Events will appear as users interact with campaigns"
      />
    }
  >
    {(events) => (
      <div ref={scrollStop} className="max-h-100 overflow-y-auto -outline-offset-2">
        <ul aria-label="Campaign events" className="divide-y">
          {events.map((event) => (
            <EventLine key={event.id} event={event} />
          ))}
        </ul>
      </div>
    )}
  </QueryView>
);

function EventLine({ event }: { event: Tables<"campaign_events"> }) {
  // The icon is renamed with a capital because JSX takes a lower-case tag for an HTML element.
  const { label, icon: Icon, badge, tile } = campaignEventStyle(event.event_type);
  const revenue = event.revenue_amount ?? 0;
  // The line writes the minus sign itself, so a discount of 5 has to be stored as a positive
  // number. Null and 0 both leave the amount out.
  const discount = event.discount_amount ?? 0;
  // Tells that a user is known, but not which one.
  return (
    <li className="flex items-center gap-3 py-2.5">
      <span
        aria-hidden
        className={cn("flex size-8 shrink-0 items-center justify-center rounded-full bg-secondary", tile)}
      >
        <Icon className="size-4" />
      </span>
      <div className="flex min-w-0 flex-col gap-1 text-xs text-muted-foreground">
        <p className="flex flex-wrap items-center gap-x-2 gap-y-1">
          <Badge variant={badge}>{label}</Badge>
          {revenue > 0 && (
            <span className="figure inline-flex items-center font-semibold text-buy">
              <DollarSign aria-hidden className="size-3.5" />
              {shortAmount(revenue)}
            </span>
          )}
          {discount > 0 && <span className="figure">-{shortDollars(discount)}</span>}
        </p>
        <p className="flex flex-wrap items-center gap-x-2">
          {dateText(event.created_at, "MMM d, yyyy • h:mm a")}
          {event.user_id && (
            <span className="inline-flex items-center gap-1">
              <User aria-hidden className="size-3" /> User
            </span>
          )}
        </p>
      </div>
    </li>
  );
}
