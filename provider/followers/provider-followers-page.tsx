import { useQuery } from "@tanstack/react-query";
import { startOfMonth } from "date-fns/startOfMonth";
import { Crown, Users } from "lucide-react";
import { useState } from "react";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { rightNow } from "~/ui/clock";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { counted, grouped } from "~/ui/format/counts";
import { fullDay, shortDay } from "~/ui/format/dates";
import { LongList } from "~/ui/long-list";
import { Page } from "~/ui/page";
import { Portrait } from "~/ui/portrait";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { Spinner } from "~/ui/spinner";
import { countFollowers, type Follower, followerName, providerFollowers, searchFollowers } from "./followers";

export function ProviderFollowersPage({ providerId }: { providerId: string }) {
  const followers = useQuery(providerFollowers(providerId));
  const [search, setSearch] = useState("");
  const counts = followers.data && countFollowers(followers.data);
  const unknown = followers.isError ? null : undefined;
  return (
    <Page title="My Followers" description="See who is following your signals" icon={Users}>
      <FigureRow className="grid-cols-3">
        <FigureTile label="Total Followers" value={counts?.total ?? unknown} />
        <FigureTile label="Premium Followers" value={counts?.premium ?? unknown} note="on a paid plan" />
        <FigureTile
          label="This Month"
          value={counts ? `+${grouped(counts.thisMonth)}` : unknown}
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
          query={followers}
          loading={<LoadingFollowers />}
          failed={{ title: "Couldn't load your followers", className: "m-4" }}
        >
          {(everybody) => <FollowerList followers={searchFollowers(everybody, search)} isSearch={search !== ""} />}
        </QueryView>
      </Card>
    </Page>
  );
}

const LoadingFollowers = () => (
  <div role="status" aria-label="Loading follower list" className="flex h-60 items-center justify-center">
    <Spinner />
  </div>
);

const FollowerList = ({ followers, isSearch }: { followers: Follower[]; isSearch: boolean }) =>
  followers.length === 0 ? (
    <EmptyState
      icon={Users}
      title={isSearch ? "No followers found matching your search" : "No followers yet"}
      text="Share your signals to attract followers"
      className="border-0"
    />
  ) : (
    <LongList rows={followers} rowHeight={61} aria-label={counted(followers.length, "follower")} className="divide-y">
      {(follower) => <FollowerRow follower={follower} />}
    </LongList>
  );

function FollowerRow({ follower }: { follower: Follower }) {
  const { profile, created_at } = follower;
  const name = followerName(follower);
  return (
    <div className="flex items-center gap-3 px-4 py-3">
      <Portrait name={name || "User"} picture={profile?.avatar_url} />
      <div className="min-w-0 flex-1">
        <p className="flex items-center gap-2">
          <span className="truncate text-sm font-medium text-foreground">{name || "Anonymous User"}</span>
          {profile?.is_premium && (
            <Badge variant="premium">
              <Crown aria-hidden className="size-3" />
              <span className="max-sm:sr-only">Premium</span>
            </Badge>
          )}
        </p>
        {profile?.full_name && profile.username && (
          <p className="truncate text-xs text-muted-foreground">@{profile.username}</p>
        )}
      </div>
      <p className="shrink-0 text-right text-xs text-muted-foreground">
        Following since
        <br />
        <span className="text-xs text-foreground">{fullDay(created_at)}</span>
      </p>
    </div>
  );
}
