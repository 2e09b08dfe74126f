/*
 * Shows staff the figures and the paged list of paid memberships, and lets them cancel those that
 * still run. The list, the counts and the recurring revenue are read separately. Stored rows pass
 * through `membershipAt` while rendering, and the resulting `isActive` decides both the badge and
 * whether a row gets its cancel button. Cancelling names `profiles` as changed, the table that the
 * list and the counts say they show.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleCheck, CircleX, Clock, DollarSign, Users } from "lucide-react";
import { FigureTiles, figureOf, type Tile } from "~/admin/figure-tiles";
import { nameOf, shortId } from "~/admin/people-of";
import { QueryTable } from "~/admin/query-table";
import { UnreadFigures } from "~/admin/unread-figures";
import { usePages } from "~/core/query/use-pages";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Badge } from "~/ui/badge";
import { rightNow } from "~/ui/clock";
import type { Column } from "~/ui/data-table";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { capitalized } from "~/ui/format/capitalized";
import { fullDay } from "~/ui/format/dates";
import { dollars } from "~/ui/format/money";
import { Skeleton } from "~/ui/skeleton";
import { SubmitButton } from "~/ui/submit-button";
import { TableCard } from "~/ui/table-card";
import { PaymentsSubNav } from "../payments-sub-nav";
import { recurringRevenue } from "../recurring-revenue";
import {
  cancelPlatformSubscription,
  type Membership,
  type MembershipCounts,
  membershipAt,
  membershipCounts,
  platformMemberships,
} from "./platform-memberships";

/** Who pays for the platform, and what that makes a month. */
export function SubscriptionManagementPage() {
  const pages = usePages(platformMemberships);
  // One moment for all rows, so that a single render judges them alike.
  const now = rightNow();
  // Keeps the state of the query and replaces only its rows. Before anything is read `data` stays
  // undefined instead of becoming an empty list, which would mean that nobody has paid.
  const memberships = { ...pages.query, data: pages.query.data?.map((membership) => membershipAt(membership, now)) };
  const counts = useQuery(membershipCounts);
  const recurring = useQuery(recurringRevenue(30, true));
  // Without revenue data the list is empty and the breakdown card is left out. While the read is
  // pending, a skeleton holds the place of the card.
  const tiers = recurring.data?.tiers ?? [];
  return (
    <PaymentsSubNav
      title="Subscription Management"
      description="Active platform tiers (Trader / Pro / Elite) sourced from profiles"
      active="subscriptions"
    >
      <UnreadFigures reads={[counts, recurring]} />
      <FigureTiles query={counts} tiles={tiles}>
        <FigureTile
          label="MRR (USD)"
          icon={DollarSign}
          value={figureOf(recurring, ({ memberships }) => dollars(memberships.amount, 0))}
          note="Active memberships at list price"
        />
      </FigureTiles>
      {recurring.isPending && <Skeleton className="h-55 sm:h-35" />}
      {tiers.length > 0 && (
        <TableCard title="Active Tier Breakdown">
          <FigureRow className="grid-cols-2 p-3 pt-0 sm:grid-cols-3">
            {tiers.map(({ source, payers, amount }) => (
              <FigureTile key={source} label={capitalized(source)} value={payers} note={`${dollars(amount, 0)} / mo`} />
            ))}
          </FigureRow>
        </TableCard>
      )}
      <QueryTable
        title="Subscriptions"
        query={memberships}
        pages={pages}
        columns={columns}
        empty={{ icon: Users, title: "No paid subscriptions yet" }}
      />
    </PaymentsSubNav>
  );
}

/**
 * Active and expired split the total. With 12 paid profiles, 9 of which end later than now, the
 * tiles read 12, 9 and 3.
 */
const tiles: Tile<MembershipCounts>[] = [
  { label: "Total Paid", icon: Users, value: ({ total }) => total },
  { label: "Active", icon: CircleCheck, value: ({ active }) => active },
  { label: "Expired", icon: Clock, value: ({ expired }) => expired },
];

/**
 * A missing time, as in a membership stored without an end, is shown as a dash.
 */
const Day = ({ time }: { time: string | null }) => (
  <span className="whitespace-nowrap">{time ? fullDay(time) : "—"}</span>
);

const columns: Column<Membership>[] = [
  {
    head: "User",
    // The username gets a line of its own only beside a full name. Otherwise the first line has to
    // identify the user alone, and a second one could repeat it.
    cell: ({ user_id, full_name, username }) => (
      <div className="min-w-0">
        <p className="text-sm font-medium wrap-anywhere text-foreground">
          {nameOf({ full_name, username }, shortId(user_id))}
        </p>
        {full_name && username && <p className="text-muted-foreground">@{username}</p>}
      </div>
    ),
  },
  { head: "Tier", cell: ({ subscription_tier }) => capitalized(subscription_tier ?? "") },
  {
    head: "Status",
    cell: ({ isActive }) => <Badge variant={isActive ? "success" : "muted"}>{isActive ? "active" : "expired"}</Badge>,
  },
  { head: "Expires", cell: ({ subscription_expiry }) => <Day time={subscription_expiry} /> },
  { head: "Joined", cell: ({ created_at }) => <Day time={created_at} /> },
  {
    head: "Actions",
    isEnd: true,
    // Offered only while the membership runs. Cancelling an expired one would move its end from
    // the past to now and lose the day on which it really ended.
    cell: (membership) => membership.isActive && <CancelButton membership={membership} />,
  },
];

function CancelButton({ membership }: { membership: Membership }) {
  // The profile's id is part of the key, which gives each row a key of its own.
  const cancel = useSingleMutation({
    mutationKey: ["profiles", membership.id],
    // Hands over the row as it was shown, because its tier and end are what the stored row is held
    // against before it is changed.
    mutationFn: () => cancelPlatformSubscription(membership),
    meta: {
      changes: ["profiles"],
      done: "Subscription cancelled — user downgraded to Free on next request",
      failed: "Failed to cancel subscription",
    },
  });
  // Nothing is sent unless the question is confirmed. It names the tier and the user, so that a
  // click in the wrong row is noticed in time.
  const ask = () => {
    const question = `Cancel ${membership.subscription_tier} subscription for ${nameOf(membership, "this user")}?`;
    if (window.confirm(`${question} They'll be downgraded to Free immediately.`)) cancel.mutate();
  };
  // The visible word is the same in each row, so the label adds the user's name for those who hear
  // the page instead of seeing it.
  return (
    <SubmitButton
      type="button"
      variant="outline"
      size="sm"
      icon={CircleX}
      isBusy={cancel.isPending}
      onClick={ask}
      aria-label={`Cancel: ${nameOf(membership, "this user")}`}
      className="text-sell"
    >
      Cancel
    </SubmitButton>
  );
}
