/*
 * Shows up to four providers worth following, narrowed by the search text and filters. For a
 * signed-in user it first reads whom they follow and which markets they chose, then requests the
 * best providers in those markets and the best overall. `recommendations` merges the two lists,
 * leaves out followed providers and adds the reasons that the cards show. Visitors skip the
 * personal reads and get the best overall.
 */
import { keepPreviousData, queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows, oneOrNone, rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { assetClasses, assetClassNames } from "~/signals/signal";
import { Badge } from "~/ui/badge";
import { Portrait } from "~/ui/portrait";
import { VerifiedMark } from "~/ui/verified-mark";
import { RecordLink } from "../record-link";
import { emptyText, type Narrowing } from "./discover-filters";
import { DiscoverPanel } from "./discover-panel";
import { matchingProviders } from "./matching-providers";
import { ProviderFigures } from "./provider-figures";
import { reasonNames, recommendations, recommendedCount } from "./recommendations";

/** The providers whom the user follows. If that can't be read, the best providers are shown, followed or not. */
async function followedBy(userId: string): Promise<Set<string>> {
  // Reads in ranges, and the order by `provider_id` gives successive ranges a fixed sequence. The
  // whole set matters, because a follow that is missed here could come back as a recommendation.
  const follows = await allRows((from, to) =>
    getBackendClient()
      .from("provider_followers")
      .select("provider_id")
      .eq("user_id", userId)
      .order("provider_id")
      .range(from, to),
  ).catch(() => []);
  return new Set(follows.map((follow) => follow.provider_id));
}

/**
 * The markets that the user has chosen, named as providers name them. Empty for users who don't want recommendations by
 * their choices.
 */
async function marketsOf(userId: string): Promise<string[]> {
  const client = getBackendClient();
  const choices = client.from("user_preferences").select("interests").eq("user_id", userId).maybeSingle();
  const switches = client.from("feed_preferences").select("personalized_recs").eq("user_id", userId).maybeSingle();
  const [chosen, wish] = await Promise.all([oneOrNone(choices), oneOrNone(switches)]);
  // Only a stored false switches the choices off. A user without a row in `feed_preferences` still
  // gets their markets.
  if (wish?.personalized_recs === false) return [];
  // Going through `assetClasses` gives a fixed order and ignores interests that aren't among them.
  // Without stored choices nothing passes the filter.
  return assetClasses.filter((market) => chosen?.interests.includes(market)).map((market) => assetClassNames[market]);
}

async function readRecommended(userId: string | undefined, narrowing: Narrowing) {
  // If the markets can't be read, only the first list below is lost; the general one is still
  // requested.
  const [followed, markets] = userId
    ? await Promise.all([followedBy(userId), marketsOf(userId).catch(() => [])])
    : [new Set<string>(), []];
  // Reads enough providers to leave out the followed ones here. To name all of those in the request would make its
  // address too long.
  const enough = recommendedCount + followed.size;
  // A function, so that each list starts from a request of its own and the condition on markets
  // stays out of the general one. Followers only decide between equal scores. With 3 followed
  // providers the limit is 4 + 3 = 7, so 4 remain even if all 3 are among those 7.
  const best = () =>
    matchingProviders(narrowing).gt("total_signals", 0).order("followers_count", { ascending: false }).limit(enough);
  // Without markets the first list is empty and costs no request.
  const [inMarkets, all] = await Promise.all([
    markets.length > 0 ? rowsOf(best().overlaps("specializations", markets)) : [],
    rowsOf(best()),
  ]);
  // The markets go first because the first four that remain are taken. A provider in both lists
  // keeps the earlier place.
  return recommendations([...inMarkets, ...all], followed);
}

/**
 * User, search text and filters are all in the key, so no combination shows another's cached
 * result. While a new combination loads, the previous cards stay as placeholders.
 */
const recommendedProviders = (userId: string | undefined, narrowing: Narrowing) =>
  queryOptions({
    queryKey: ["recommended-providers", userId ?? "public", narrowing.searchQuery, narrowing.filters],
    meta: { shows: ["providers", "provider_followers", "user_preferences", "feed_preferences"] },
    queryFn: () => readRecommended(userId, narrowing),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  });

type RecommendedProvider = Awaited<ReturnType<typeof readRecommended>>[number];

export function RecommendedProviders(narrowing: Narrowing) {
  // The query waits until `loading` is over. Otherwise a signed-in user would first cause a read
  // of the visitors' list.
  const { user, loading } = useAuth();
  return (
    <DiscoverPanel
      title={user ? "Recommended For You" : "Top Performers"}
      query={useQuery({ ...recommendedProviders(user?.id, narrowing), enabled: !loading })}
      waiting={{ count: recommendedCount, className: "h-17 sm:h-32" }}
      layout={layout}
      empty={emptyText("No providers match your filters", "No recommendations available", narrowing)}
    >
      {(providers) => (
        <ul className={layout}>
          {providers.map((provider) => (
            <li key={provider.id}>
              <RecommendedCard provider={provider} />
            </li>
          ))}
        </ul>
      )}
    </DiscoverPanel>
  );
}

/**
 * Used for the panel and for the loaded list alike, so that both follow the same grid.
 */
const layout = "grid grid-cols-1 gap-3 sm:grid-cols-2 lg:grid-cols-4";

const RecommendedCard = ({ provider }: { provider: RecommendedProvider }) => (
  <RecordLink
    kind="provider"
    id={provider.id}
    className="flex h-17 justify-between gap-3 rounded-lg border bg-card p-3 transition-colors hover:border-primary/40 sm:h-32 sm:flex-col"
  >
    <span className="flex min-w-0 items-center gap-2.5 max-sm:flex-1">
      <Portrait name={provider.name} picture={provider.avatar_url} />
      <span className="min-w-0">
        <span className="flex items-center gap-1 text-xs font-semibold text-foreground">
          <span className="truncate">{provider.name}</span>
          {provider.is_verified && <VerifiedMark />}
        </span>
        {provider.reasonKey && (
          <Badge variant="premium" className="mt-1 whitespace-nowrap">
            {reasonNames[provider.reasonKey]}
          </Badge>
        )}
      </span>
    </span>
    <ProviderFigures provider={provider} className="max-sm:gap-4 max-sm:*:text-right" />
  </RecordLink>
);
