/*
 * Shows up to five active providers with the best performance scores as a card of buttons, each
 * leading to that provider's public page. The database does the ranking, and the component keeps
 * its order. The current provider is taken out while rendering and not in the query, so all public
 * pages can share the same cached rows.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { Trophy, Users } from "lucide-react";
import { lateClient } from "~/core/backend/late-client";
import { rowsOf } from "~/core/backend/rows";
import { useLocaleRouter } from "~/core/locale/navigation";
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from "~/ui/card";
import { grouped } from "~/ui/format/counts";
import { Portrait } from "~/ui/portrait";
import { VerifiedMark } from "~/ui/verified-mark";

/**
 * The key names no provider, so moving from one public page to another within five minutes
 * (300,000 ms) reuses the rows.
 */
export const topProviders = queryOptions({
  queryKey: ["public-mini-leaderboard"],
  meta: { shows: ["providers"] },
  queryFn: async () =>
    rowsOf(
      (await lateClient())
        .from("providers")
        .select("id, name, avatar_url, is_verified, win_rate, followers_count, performance_score")
        .eq("is_active", true)
        // Unasked, the database puts providers without a score above the best one.
        .order("performance_score", { ascending: false, nullsFirst: false })
        .limit(5),
    ),
  staleTime: 300_000,
});

/** The best providers beside a public page; the one whose page it is is left out. */
export function MiniLeaderboard({ currentProviderId }: { currentProviderId?: string }) {
  // While the first fetch runs, or if it fails, the list is empty and the card stays away instead
  // of showing an error.
  const { data = [] } = useQuery(topProviders);
  const router = useLocaleRouter();
  // Ranks are counted after this step: on the page of the second-best provider, the third shows as
  // 2, and four rows are left of five.
  const others = data.filter((provider) => provider.id !== currentProviderId);
  // Has to come after the hooks, which must run in the same order at each render.
  if (others.length === 0) return null;
  return (
    <Card>
      <CardHeader>
        <CardTitle className="flex items-center gap-1.5">
          <Trophy className="size-3.5 text-warning" aria-hidden />
          Top Providers
        </CardTitle>
        <CardDescription>Ranked by performance score</CardDescription>
      </CardHeader>
      <CardContent className="px-1.5 pb-1.5">
        <ol>
          {others.map((provider, at) => (
            <li key={provider.id}>
              <button
                type="button"
                onClick={() => router.push(`/p/${provider.id}`)}
                className="flex w-full items-center gap-2 rounded-sm px-1.5 py-1.5 pointer-coarse:py-2 text-left text-xs transition-colors hover:bg-secondary/60"
              >
                <span className="w-3 shrink-0 text-center text-10 font-semibold text-muted-foreground">{at + 1}</span>
                <Portrait name={provider.name} picture={provider.avatar_url} className="size-6" />
                <span className="truncate font-medium text-foreground">{provider.name}</span>
                {provider.is_verified && <VerifiedMark />}
                <span className="figure ml-auto shrink-0 font-semibold text-buy">{provider.win_rate ?? 0}%</span>
                <span className="figure flex min-w-12 shrink-0 items-center justify-end gap-1 text-xs text-muted-foreground">
                  <Users role="img" aria-label="Followers" className="size-3" />
                  {grouped(provider.followers_count ?? 0)}
                </span>
              </button>
            </li>
          ))}
        </ol>
      </CardContent>
    </Card>
  );
}
