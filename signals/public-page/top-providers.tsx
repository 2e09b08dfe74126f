import { late, useLate } from "~/core/late";

/** Comes with the backend client, the heaviest script of the site. Without it the page is whole as well. */
const miniLeaderboard = late(() => import("~/discovery/mini-leaderboard").then((file) => file.MiniLeaderboard));

export function TopProviders({ besides }: { besides: string }) {
  const { data: MiniLeaderboard } = useLate(miniLeaderboard);
  return MiniLeaderboard && <MiniLeaderboard currentProviderId={besides} />;
}
