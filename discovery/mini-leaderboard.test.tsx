// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { cleanup, render, screen } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { createMemoryRouter, RouterProvider } from "react-router";
import { IntlProvider } from "use-intl";
import { afterEach, expect, it } from "vitest";
import { MiniLeaderboard } from "./mini-leaderboard";

/**
 * Without a third argument the followers are null, which lets the rows below show the fallback of
 * 0.
 */
const provider = (id: string, win_rate: number | null, followers_count: number | null = null) => ({
  id,
  name: `Provider ${id}`,
  avatar_url: null,
  is_verified: true,
  win_rate,
  followers_count,
  performance_score: 1,
});

/**
 * The rows are put into the cache under the component's own query key and never go stale, so the
 * query finds them there. Under another key it would turn to the backend.
 */
function show(providers: ReturnType<typeof provider>[], currentProviderId?: string) {
  const cache = new QueryClient({ defaultOptions: { queries: { staleTime: Number.POSITIVE_INFINITY } } });
  cache.setQueryData(["public-mini-leaderboard"], providers);
  // Matches every path, so a press can navigate without a route for the target.
  const router = createMemoryRouter([
    { path: "*", element: <MiniLeaderboard currentProviderId={currentProviderId} /> },
  ]);
  render(
    <IntlProvider locale="en" messages={{}}>
      <QueryClientProvider client={cache}>
        <RouterProvider router={router} />
      </QueryClientProvider>
    </IntlProvider>,
  );
  return router;
}

afterEach(cleanup);

it("counts the others from one and opens the pressed one", async () => {
  const router = show([provider("a", 80, 12480), provider("b", 70), provider("c", 62.5), provider("d", null)], "b");
  // Each text runs together the rank, the initials, the name, the win rate and the followers.
  // Provider b is left out, so c moves up from third to second.
  expect(screen.getAllByRole("button").map((row) => row.textContent)).toEqual([
    "1PAProvider a80%12,480",
    "2PCProvider c62.5%0",
    "3PDProvider d0%0",
  ]);
  await userEvent.click(screen.getByText("Provider c"));
  expect(router.state.location.pathname).toBe("/p/c");
});

it("isn't there when only the current provider is left", () => {
  show([provider("a", 80)], "a");
  expect(screen.queryByText("Top Providers")).toBeNull();
});
