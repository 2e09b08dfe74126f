/*
 * Shows a provider's followers: three figures on top, then a searchable list in pages. The figures
 * and the list are separate queries, so typing a search changes the list and its total but leaves
 * the figures alone, and one can fail while the other still shows. The search text lives in the
 * page and goes into the list's query key through `followersOf`.
 */
import { useQuery } from "@tanstack/react-query";
import { startOfMonth } from "date-fns/startOfMonth";
import { Crown, Users } from "lucide-react";
import { useState } from "react";
import { usePages } from "~/core/query/use-pages";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { rightNow } from "~/ui/clock";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { counted, grouped } from "~/ui/format/counts";
import { fullDay, shortDay } from "~/ui/format/dates";
import { Page } from "~/ui/page";
import { PageTurner } from "~/ui/page-turner";
import { Portrait } from "~/ui/portrait";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { Spinner } from "~/ui/spinner";
import { type Follower, followerCounts, followersOf } from "./followers";

export function ProviderFollowersPage({ providerId }: { providerId: string }) {
  // An empty text means the whole list. It also decides which of the two titles the empty state
  // shows: no match, or no followers yet.
  const [search, setSearch] = useState("");
  // Its `total` belongs to the present search. It labels the list and decides whether a page
  // turner is needed: 20 matches at 20 per page need none, 21 do.
  const pages = usePages(followersOf(providerId, search));
  // Counts the provider's followers regardless of the search, so the line under the heading can
  // say 40 people while the list holds 3 matches.
  const { data: counts, isError } = useQuery(followerCounts(providerId));
  // Tells the tiles why a figure is missing: null after a failure, undefined while it is still
  // loading. Once there are counts, `??` lets a real 0 through, which `||` would replace.
  const unknown = isError ? null : undefined;
  return (
    <Page title="My Followers" description="See who is following your signals" icon={Users}>
      <FigureRow className="grid-cols-3">
        <FigureTile label="Total Followers" value={counts?.total ?? unknown} />
        <FigureTile label="Premium Followers" value={counts?.premium ?? unknown} note="on a paid plan" />
        <FigureTile
          label="This Month"
          value={counts ? `+${grouped(counts.later)}` : unknown}
          note={`since ${shortDay(startOfMonth(rightNow()))}`}
          className="text-buy"
        />
      </FigureRow>
      <Card>
        <div className="flex flex-wrap items-center justify-between gap-3 border-b p-4">
          <div>
            <h2 className="text-sm font-semibold text-foreground">Followers</h2>
            {counts && (
              <p className="mt-0.5 text-xs text-muted-foreground">
                {counted(counts.total, "person", "people")} following your signals
              </p>
            )}
          </div>
          <SearchField
            name="Search followers"
            placeholder="Search followers..."
            value={search}
            onChange={setSearch}
            className="w-full sm:w-64"
          />
        </div>
        <QueryView
          query={pages.query}
          loading={<LoadingFollowers />}
          failed={{ title: "Couldn't load your followers", className: "m-4" }}
          empty={
            <EmptyState
              icon={Users}
              title={search ? "No followers found matching your search" : "No followers yet"}
              text="Share your signals to attract followers"
              className="border-0"
            />
          }
        >
          {(found) => (
            <ul aria-label={counted(pages.total, "follower")} className="divide-y">
              {found.map((follower) => (
                <li key={follower.id}>
                  <FollowerRow follower={follower} />
                </li>
              ))}
            </ul>
          )}
        </QueryView>
        {pages.total > pages.size && <PageTurner pages={pages} />}
      </Card>
    </Page>
  );
}

/**
 * The fixed height holds space for the list, so the card doesn't collapse to the spinner while
 * rows are loading.
 */
const LoadingFollowers = () => (
  <div role="status" aria-label="Loading follower list" className="flex h-60 items-center justify-center">
    <Spinner />
  </div>
);

/**
 * Draws one follower from the flat row of `my_followers`, coping with missing names.
 */
function FollowerRow({ follower }: { follower: Follower }) {
  const { full_name, username, avatar_url, is_premium, created_at } = follower;
  const name = full_name || username;
  return (
    <div className="flex items-center gap-3 px-4 py-3">
      <Portrait name={name || "User"} picture={avatar_url} />
      <div className="min-w-0 flex-1">
        <p className="flex items-center gap-2">
          <span className="truncate text-sm font-medium text-foreground">{name || "Anonymous User"}</span>
          {is_premium && (
            <Badge variant="premium">
              <Crown aria-hidden className="size-3" />
              <span className="max-sm:sr-only">Premium</span>
            </Badge>
          )}
        </p>
        <p className="flex flex-wrap gap-x-3 text-xs text-muted-foreground">
          {full_name && username && <span className="truncate">@{username}</span>}
          <span className="sm:ml-auto">
            Following since <span className="text-foreground">{fullDay(created_at)}</span>
          </span>
        </p>
      </div>
    </div>
  );
}
