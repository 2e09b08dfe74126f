/*
 * Shows a follower the providers they follow or pay for, with totals, a search field, a sort order
 * and a card for each. One query feeds both the totals and the list: the totals count all entries,
 * while the list gets only those that match the search. The list owns the mutations for cancelling
 * and unfollowing and passes their state to the card concerned. Users with the provider role are
 * sent to the dashboard instead.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { Compass, Search, SearchX, Users } from "lucide-react";
import { useState } from "react";
import { Link } from "react-router";
import { FilterSelect } from "~/core/filter-select";
import { useRedirect } from "~/core/locale/use-redirect";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { useUnfollowProvider } from "~/discovery/following/use-unfollow-provider";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { ErrorPanel } from "~/ui/error-panel";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { counted } from "~/ui/format/counts";

import { Page } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { Skeleton } from "~/ui/skeleton";
import { useListFocus } from "~/ui/use-list-focus";
import { MyProviderCard } from "./my-provider-card";
import { cancelSubscription, type MyProviderEntry, myProviders } from "./my-providers";
import { getSubscriptionExpiryInfo } from "./subscription-expiry";
import { type ProviderOrder, providerOrders, visibleProviders } from "./visible-providers";

/** Whom a follower follows and pays for. The provider view has no such page. */
export function MyProvidersPage() {
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  // Stays false while the role is loading, so nobody is sent away before the role is known.
  const isElsewhere = !loading && isProvider;
  // As a hook, this has to be called at each render, so the condition goes into the argument.
  useRedirect(isElsewhere && "/dashboard");
  // The inner component mounts only with a user, so its query gets a real id.
  return user && !isElsewhere ? <MyProviders userId={user.id} /> : null;
}

function MyProviders({ userId }: { userId: string }) {
  // Search and order aren't part of the query key. Typing or sorting therefore rearranges the
  // entries already fetched and asks the backend for nothing.
  const query = useQuery(myProviders(userId));
  const [search, setSearch] = useState("");
  const [order, setOrder] = useState<ProviderOrder>("recent");
  return (
    <Page
      title="My Providers"
      description="Manage your followed providers & subscriptions"
      icon={Users}
      actions={
        <Button asChild variant="outline">
          <Link to="/marketplace">
            <Search aria-hidden />
            Find
          </Link>
        </Button>
      }
    >
      <Figures entries={query.data} isUnread={query.isError} />
      <div className="flex gap-2 max-sm:*:h-11">
        <SearchField
          name="Search my providers"
          placeholder="Search providers..."
          value={search}
          onChange={setSearch}
          className="min-w-0 flex-1 sm:max-w-80"
        />
        <FilterSelect
          name="Sort providers"
          value={order}
          options={Object.entries(providerOrders) as [ProviderOrder, string][]}
          onChange={setOrder}
        />
      </div>
      <QueryView
        query={query}
        loading={<Loading />}
        failed={
          <ErrorPanel
            title="Couldn't load your providers"
            description="Something went wrong while fetching your subscriptions. Check your connection and try again."
            retryLabel="Retry"
            onRetry={query.refetch}
          />
        }
      >
        {(entries) => (
          <ProviderList userId={userId} entries={visibleProviders(entries, search, order)} search={search} />
        )}
      </QueryView>
    </Page>
  );
}

interface FiguresProps {
  entries: MyProviderEntry[] | undefined;
  /**
   * True after a failed fetch, which is not the same as having no entries yet.
   */
  isUnread: boolean;
}

/**
 * A null count of signals adds nothing: 12, null and 30 make 42.
 */
function Figures({ entries, isUnread }: FiguresProps) {
  // Tells a failed fetch (null) from one still running (undefined). It is used only when there are
  // no entries at all: an empty list gives a true 0, and entries kept from an earlier fetch still
  // count after a failed one.
  const unknown = isUnread ? null : undefined;
  return (
    <FigureRow className="grid-cols-3">
      <FigureTile label="Following" value={entries?.length ?? unknown} />
      <FigureTile label="Subscribed" value={entries?.filter(({ isSubscribed }) => isSubscribed).length ?? unknown} />
      <FigureTile
        label="Signals"
        value={entries?.reduce((sum, { total_signals }) => sum + (total_signals ?? 0), 0) ?? unknown}
      />
    </FigureRow>
  );
}

interface ProviderListProps {
  userId: string;
  entries: MyProviderEntry[];
  /**
   * Used only to choose the message for an empty list; the entries arrive already filtered.
   */
  search: string;
}

/**
 * One mutation of each kind serves all cards. Its variables tell which entry it was last called
 * for, and only that card shows as busy.
 */
function ProviderList({ userId, entries, search }: ProviderListProps) {
  const cancel = useMutation({
    // Only a card with a subscription offers to cancel, so the fallback is there for the type.
    mutationFn: ({ subscription }: MyProviderEntry) => cancelSubscription(subscription?.id ?? ""),
    meta: {
      changes: ["provider_subscriptions"],
      done: "Subscription cancelled",
      failed: "Failed to cancel subscription",
      reason: "unsaid",
    },
  });
  // Takes the bare provider id, whereas cancelling takes the whole entry. That is why the two busy
  // checks below compare differently.
  const unfollow = useUnfollowProvider(userId);
  // Stands before the early return, since a hook may not be skipped when the last card goes. The
  // list has a tabIndex of -1, so code can focus it though the Tab key passes it by.
  const list = useListFocus<HTMLUListElement>(entries.length);

  // With something typed, an empty list is put down to the search; otherwise the user has no
  // providers yet. Sorting removes nothing, so it plays no part.
  if (entries.length === 0) return search ? <NothingFound /> : <NoProviders />;
  return (
    <ul
      ref={list}
      tabIndex={-1}
      aria-label={counted(entries.length, "followed provider")}
      className="grid grid-cols-1 gap-3 outline-hidden md:grid-cols-2 xl:grid-cols-3"
    >
      {entries.map((entry) => (
        <li key={entry.id}>
          <MyProviderCard
            entry={entry}
            expiry={getSubscriptionExpiryInfo(entry.subscription?.expires_at)}
            isCancelling={cancel.isPending && cancel.variables.id === entry.id}
            isUnfollowing={unfollow.isPending && unfollow.variables === entry.id}
            onCancel={(done) => cancel.mutate(entry, { onSuccess: done })}
            onUnfollow={(done) => unfollow.mutate(entry.id, { onSuccess: done })}
          />
        </li>
      ))}
    </ul>
  );
}

/**
 * Three placeholders fill one row of the widest grid, whose columns are the same as the list's.
 */
const Loading = () => (
  <div
    role="status"
    aria-label="Loading your providers"
    className="grid grid-cols-1 gap-3 md:grid-cols-2 xl:grid-cols-3"
  >
    {["first", "second", "third"].map((name) => (
      <Skeleton key={name} className="h-36 rounded-lg" />
    ))}
  </div>
);

const NothingFound = () => <EmptyState icon={SearchX} title="No providers found" text="Try a different search term" />;

const NoProviders = () => (
  <EmptyState
    icon={Users}
    title="No Providers Yet"
    text="Follow signal providers to track their trades and subscribe for real-time access."
    action={
      <>
        <Button asChild size="lg">
          <Link to="/marketplace">
            <Compass aria-hidden />
            Explore Providers
          </Link>
        </Button>
        <p className="mt-4 max-w-sm text-xs text-balance text-muted-foreground">
          Browse verified providers, compare win rates, and find the best fit for your strategy.
        </p>
      </>
    }
  />
);
