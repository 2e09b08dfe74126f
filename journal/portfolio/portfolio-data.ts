import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows, allRowsInLots, inLots } from "~/core/backend/rows";
import { buildPortfolio, type PortfolioData } from "./build-portfolio";

async function readPortfolio(userId: string): Promise<PortfolioData> {
  const client = getBackendClient();
  const follows = await allRows((from, to) => {
    const own = client.from("provider_followers").select("provider_id, created_at").eq("user_id", userId);
    return own.order("created_at", { ascending: false }).order("provider_id").range(from, to);
  });
  const followed = follows.map(({ provider_id }) => provider_id);
  const [providers, signals] = await Promise.all([
    inLots(followed, (ids) =>
      client
        .from("providers")
        .select("id, name, avatar_url, win_rate, total_signals, followers_count, is_verified")
        .in("id", ids),
    ),
    allRowsInLots(followed, (ids, from, to) =>
      client
        .from("signals")
        .select(
          "id, asset, direction, entry_price, fill_price, status, result, pnl_percentage, created_at, activated_at, provider_id",
        )
        .in("provider_id", ids)
        .eq("is_unproven", false)
        .order("created_at", { ascending: false })
        .order("id")
        .range(from, to),
    ),
  ]);
  // The signals were read for some providers at a time, and each of these answers has an order of its own.
  signals.sort((one, other) => Date.parse(other.created_at) - Date.parse(one.created_at));
  return buildPortfolio(follows, providers, signals);
}

/** The providers whom the user follows, and what all their signals have brought. */
export const portfolioData = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["portfolio-data", userId],
    meta: { shows: ["provider_followers", "providers", "signals"] },
    queryFn: userId ? () => readPortfolio(userId) : skipToken,
    // Signals move and close by themselves.
    refetchOnMount: "always",
  });
