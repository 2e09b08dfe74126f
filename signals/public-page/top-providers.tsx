import { lazy, Suspense } from "react";

/** Comes with the backend client, the heaviest script of the site. Without it the page is whole as well. */
const MiniLeaderboard = lazy(() =>
  import("~/discovery/mini-leaderboard").then(
    (file) => ({ default: file.MiniLeaderboard }),
    () => ({ default: () => null }),
  ),
);

export const TopProviders = ({ besides }: { besides: string }) => (
  <Suspense>
    <MiniLeaderboard currentProviderId={besides} />
  </Suspense>
);
