/*
 * Lists the providers that a user follows, newest first, each with a link to its profile and a
 * button to unfollow it. The query reads the follow rows together with the provider behind each,
 * and `ListCard` gets the whole query, along with what to show when the list is empty. Unfollowing
 * goes through a mutation from the discovery area, which is made for the same user id.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { ExternalLink, Users } from "lucide-react";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";
import { LocaleLink } from "~/core/locale/locale-link";
import { useUnfollowProvider } from "~/discovery/following/use-unfollow-provider";
import { Button } from "~/ui/button";
import { grouped } from "~/ui/format/counts";
import { timeBetween } from "~/ui/format/dates";
import { ListCard } from "~/ui/list-card";
import { Portrait } from "~/ui/portrait";
import { VerifiedMark } from "~/ui/verified-mark";

/**
 * The user id is part of the key, so two accounts in one browser session don't share a cached
 * list. `meta.shows` names the two tables that the select reads, and has to follow when the select
 * changes.
 */
const followedProviders = (userId: string) =>
  queryOptions({
    queryKey: ["followed-providers-subscriptions", userId],
    meta: { shows: ["provider_followers", "providers"] },
    // `allRows` asks for the rows range by range, so the order must be the same in each request.
    // `created_at` alone doesn't settle it: two follows with the same time could swap places
    // between requests, and one would come twice while the other is missed. The id breaks such
    // ties.
    queryFn: () =>
      allRows((from, to) =>
        getBackendClient()
          .from("provider_followers")
          .select(
            "id, user_id, created_at, provider_id, providers(id, name, avatar_url, win_rate, total_signals, is_verified)",
          )
          .eq("user_id", userId)
          .order("created_at", { ascending: false })
          .order("id")
          .range(from, to),
      ),
  });

/**
 * The joined provider can be absent. The row then says "Unknown" with 0% and 0 signals, while the
 * links and the button still work, because they take `provider_id` from the follow row itself. The
 * icon link leads to the same profile as the row and is left out on small screens.
 */
export function FollowedProvidersCard({ userId }: { userId: string }) {
  // One mutation serves the whole list, so while one unfollow runs, the buttons of all rows are
  // disabled.
  const unfollow = useUnfollowProvider(userId);
  return (
    <ListCard
      title="Followed Providers"
      isCounted="always"
      query={useQuery(followedProviders(userId))}
      height="max-h-[420px]"
      empty={{
        icon: Users,
        title: "No providers followed yet",
        text: "Discover top traders to follow",
        action: (
          <Button asChild>
            <LocaleLink to="/marketplace">Discover Providers</LocaleLink>
          </Button>
        ),
      }}
    >
      {({ provider_id: id, created_at, providers: provider }) => (
        <div className="flex items-center gap-2 px-3 py-2.5">
          <LocaleLink
            to={`/provider/${id}`}
            className="flex min-w-0 flex-1 items-center gap-3 rounded-sm outline-hidden focus-visible:ring-2 focus-visible:ring-ring"
          >
            <Portrait name={provider?.name} picture={provider?.avatar_url} className="size-9" />
            <span className="min-w-0">
              <span className="flex items-center gap-1 text-sm font-semibold text-foreground">
                <span className="line-clamp-2 wrap-anywhere">{provider?.name || "Unknown"}</span>
                {provider?.is_verified && <VerifiedMark />}
              </span>
              <span className="block text-xs text-muted-foreground">
                <span className="figure">{provider?.win_rate ?? 0}%</span> • {grouped(provider?.total_signals ?? 0)}{" "}
                signals{"\u00a0"}• <span className="inline-block">Following {timeBetween(created_at)}</span>
              </span>
            </span>
          </LocaleLink>
          <Button asChild variant="ghost" size="icon" className="max-sm:hidden">
            <LocaleLink to={`/provider/${id}`} aria-label="Open provider profile">
              <ExternalLink aria-hidden />
            </LocaleLink>
          </Button>
          <Button variant="outline" size="sm" disabled={unfollow.isPending} onClick={() => unfollow.mutate(id)}>
            Unfollow
          </Button>
        </div>
      )}
    </ListCard>
  );
}
