// @vitest-environment jsdom
import { type QueryClient, type QueryKey, useQueryClient } from "@tanstack/react-query";
import { act, cleanup, render } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { chatGroupInfo } from "~/community/groups/group-info";
import { QueryProvider } from "~/core/query/query-provider";
import { AuthContext, type AuthContextValue, useAuth } from "~/core/session/use-auth";
import { providerProfile } from "~/discovery/profile/provider-reads";
import { portfolioData } from "~/journal/portfolio/portfolio-data";
import { useFollowProvider } from "./use-follow-provider";

/** The pairs that stand in the table: whoever follows, and whom. */
const pairs = new Set<string>();
/**
 * `vi.mock` calls are moved above the imports, so the spy has to exist before the factory that
 * hands it out runs.
 */
const say = vi.hoisted(() => vi.fn());
const logged = vi.hoisted(() => vi.fn());
const providersOfUsers: Record<string, string> = { pia: "northline" };

vi.mock("~/core/say", () => ({ say }));
vi.mock("~/core/analytics", () => ({ logAnalyticsEvent: (_type: string, event: string) => logged(event) }));
// Answers just the chains of calls that the hook makes. Column names are ignored, so a delete must
// name the user first and the provider second. A select ends in one row for `providers` and in a
// count for other tables.
vi.mock("~/core/backend/client", () => ({
  getBackendClient: () => ({
    from: (table: string) => ({
      insert: async ({ user_id, provider_id }: Record<string, string>) => {
        const pair = `${user_id} ${provider_id}`;
        // A pair can be stored once. The second insert returns an error as a value instead of
        // rejecting, so the code under test has to turn it into a failure.
        if (pairs.has(pair)) return { data: null, error: { message: "duplicate key", code: "23505" } };
        pairs.add(pair);
        return { data: null, error: null };
      },
      delete: () => ({
        eq: (_: string, user: string) => ({
          eq: async (_: string, provider: string) => {
            // Removing a pair that isn't there succeeds as well, which the first test relies on.
            pairs.delete(`${user} ${provider}`);
            return { data: null, error: null };
          },
        }),
      }),
      select: () => ({
        eq: (_: string, user: string) =>
          table === "providers"
            ? { maybeSingle: async () => ({ data: { id: providersOfUsers[user] }, error: null }) }
            : Promise.resolve({ count: [...pairs].filter((pair) => pair.startsWith(user)).length, error: null }),
      }),
    }),
  }),
}));

/**
 * Replaced at each render of `Reader`, so tests read `hook` afresh after each step; a kept copy
 * would hold an old count.
 */
let hook: ReturnType<typeof useFollowProvider>;
let cache: QueryClient;
function Reader() {
  hook = useFollowProvider();
  cache = useQueryClient();
  return null;
}

/**
 * Keeps what `useAuth` gives and replaces only the user; null makes a visitor.
 */
function SignedIn({ as }: { as: string | null }) {
  const value = { ...useAuth(), user: as ? { id: as } : null } as AuthContextValue;
  return (
    <AuthContext value={value}>
      <QueryProvider>
        <Reader />
      </QueryProvider>
    </AuthContext>
  );
}

// The pairs, the storage and the spies outlive a single test, so each test starts by emptying
// them.
beforeEach(() => {
  pairs.clear();
  localStorage.clear();
  vi.clearAllMocks();
});
afterEach(cleanup);

/**
 * Null as long as no engagement has been stored, which shows whether `markPushEngagement` has run.
 */
const engaged = () => localStorage.getItem("vn_push_engaged_at");

it("follows once, unfollows, and refreshes whatever shows it", async () => {
  render(<SignedIn as="ana" />);
  // Puts three reads from other areas into the cache without running them, to see later whether a
  // follow marks them as outdated.
  const elsewhere = [portfolioData("ana"), providerProfile("northline"), chatGroupInfo("channel")].map((read) =>
    cache.getQueryCache().build(cache, read as { queryKey: QueryKey }),
  );

  // Nobody is followed yet, so this also shows that unfollowing succeeds with nothing to delete.
  await act(async () => hook.unfollow("northline"));
  await vi.waitFor(() => expect(say).toHaveBeenLastCalledWith("success", "Successfully unfollowed provider"));
  expect(engaged()).toBeNull();

  await act(async () => hook.follow("northline"));
  await vi.waitFor(() => expect(hook.followedCount).toBe(1));
  expect(say).toHaveBeenLastCalledWith("success", "Successfully followed provider");
  expect(engaged()).not.toBeNull();
  expect(elsewhere.map(({ state }) => state.isInvalidated)).toEqual([true, true, true]);

  // The second follow fails on the duplicate. The user sees the backend's message, and neither a
  // pair nor an event is added.
  await act(async () => hook.follow("northline"));
  await vi.waitFor(() => expect(say).toHaveBeenLastCalledWith("error", "duplicate key"));
  expect(pairs.size).toBe(1);
  expect(logged.mock.calls.flat()).toEqual(["provider_unfollowed", "provider_followed"]);
});

it("follows the provider behind a user, without counting it as engagement", async () => {
  render(<SignedIn as="ana" />);
  await act(async () => hook.followUser("pia"));
  await vi.waitFor(() => expect(say).toHaveBeenLastCalledWith("success", "Successfully followed user"));
  // The stored pair names the provider "northline", not the user "pia" whose identifier was given.
  expect([...pairs]).toEqual(["ana northline"]);
  expect([engaged(), logged.mock.calls.length]).toEqual([null, 0]);
});

it("writes nothing for a visitor", async () => {
  render(<SignedIn as={null} />);
  // The check for a user throws before anything is inserted, so the table stays empty.
  await act(async () => hook.follow("northline"));
  await vi.waitFor(() => expect(say).toHaveBeenLastCalledWith("error", "Must be logged in to follow"));
  expect(pairs.size).toBe(0);
  expect(hook.followedCount).toBe(0);
});
