// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { useOnlineStatus } from "./use-online-status";

/**
 * Hoisted, because `vi.mock` is moved above the imports and its factory needs this object. Every
 * read gets the same answer, so only the passing of time can change the result.
 */
const answer = vi.hoisted(() => ({ data: { last_seen_at: "2027-01-01T12:00:00Z" }, error: null }));
// Imitates just the chain of calls that reading the last-seen time makes.
vi.mock("~/core/backend/client", () => ({
  getBackendClient: () => ({
    from: () => ({ select: () => ({ eq: () => ({ maybeSingle: async () => answer }) }) }),
  }),
}));

afterEach(() => void vi.useRealTimers());

it("notices that somebody has left, though they were last seen at the same time as before", async () => {
  // Ten seconds after the person was last seen, so the first read finds them online.
  vi.useFakeTimers({ now: new Date("2027-01-01T12:00:10Z") });
  const queries = new QueryClient();
  const { result } = renderHook(() => useOnlineStatus("somebody"), {
    wrapper: ({ children }) => <QueryClientProvider client={queries}>{children}</QueryClientProvider>,
  });
  await act(() => vi.advanceTimersByTimeAsync(100));
  expect(result.current.isOnline).toBe(true);
  // Reads repeat every 30 seconds. The second repeat comes about 70 seconds after the last-seen
  // time, beyond the one-minute window, and has to cause a render although its data is unchanged.
  await act(() => vi.advanceTimersByTimeAsync(61_000));
  expect(result.current.isOnline).toBe(false);
});
