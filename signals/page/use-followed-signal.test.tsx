// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { act, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { anyLivePrice } from "./live-price";
import { useFollowedSignal } from "./use-followed-signal";

/**
 * Hoisted because Vitest moves the mocks below above the imports, where ordinary constants don't
 * exist yet. The reads pile up across both tests, in the order in which they began.
 */
const feed = vi.hoisted(() => ({ subscribed: () => {}, changed: () => {}, reads: [] as ((status: string) => void)[] }));

vi.mock("~/core/backend/use-live-rows", () => ({
  useLiveRows: (_channel: string, _tables: object[], options: Record<"onSubscribed" | "onChange", () => void>) => {
    feed.subscribed = options.onSubscribed;
    feed.changed = options.onChange;
  },
}));
vi.mock("./signal-details", () => ({
  signalDetails: (id: string) => ({
    queryKey: ["signal-details", id],
    // A read stays open until the test answers it, which lets the test decide what happens in
    // between.
    queryFn: () => new Promise((answer) => feed.reads.push((status) => answer({ status }))),
  }),
}));

const Status = () => <p>{useFollowedSignal("one").data?.status}</p>;

/**
 * Answers a read by its position, counted from 0. If that read never began, nothing happens, and
 * the wait for the text fails.
 */
const answer = (read: number, status: string) => act(async () => feed.reads[read]?.(status));

it("misses no change that came before the channel was subscribed", async () => {
  render(
    <QueryClientProvider client={new QueryClient()}>
      <Status />
    </QueryClientProvider>,
  );
  // With no data yet, the refresh joins read 0 instead of starting another. Once that is answered,
  // the hook asks again, which is read 1.
  await act(async () => void feed.subscribed()); // while the first read is still under way
  await answer(0, "pending");
  await answer(1, "active");
  await screen.findByText("active");

  // Now there is data, so a single refresh is enough: read 2.
  await act(async () => void feed.subscribed()); // again, after the connection was lost
  await answer(2, "closed");
  await screen.findByText("closed");
});

it("takes no price from before a change for the present one", async () => {
  const queries = new QueryClient();
  const price = [...anyLivePrice, "EUR/USD"];
  // No component watches this price, so it is only marked as stale and not fetched again, and the
  // mark can still be seen at the end.
  queries.setQueryData(price, { close: 1.1 });
  render(
    <QueryClientProvider client={queries}>
      <Status />
    </QueryClientProvider>,
  );
  await act(async () => void feed.changed());
  expect(queries.getQueryState(price)?.isInvalidated).toBe(true);
});
