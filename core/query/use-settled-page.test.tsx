// @vitest-environment jsdom
import { useQuery } from "@tanstack/react-query";
import { act, cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { QueryProvider } from "./query-provider";
import { useSettledPage } from "./use-settled-page";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * Returns a function, so the timer starts only when the query runs and not when the page is drawn.
 */
const answerAfter = (time: number) => () => new Promise<string>((answer) => setTimeout(answer, time, "read"));

function Page({ times }: { times: number[] }) {
  const [first = 0, second = 0] = times;
  const one = useQuery({ queryKey: ["one"], queryFn: answerAfter(first), enabled: times.length > 0 });
  // Starts only after the first answer has been drawn, so for a moment no read is under way. The
  // pause of the hook has to bridge that gap.
  useQuery({ queryKey: ["two"], queryFn: answerAfter(second), enabled: times.length > 1 && Boolean(one.data) });
  return null;
}

const Menus = () => <p>{useSettledPage() ? "menus" : "waiting"}</p>;

// Each case looks 100 ms before and after the expected moment. Two reads of 1000 ms and the pause
// of 200 give 2200, between 2100 and 2300. The read of 60 seconds is cut off by the patience of
// 5000.
it.each([
  { page: "without a read", times: [], waits: 100, comes: 300 },
  { page: "with one read", times: [1000], waits: 1100, comes: 1300 },
  { page: "whose second read depends on the first", times: [1000, 1000], waits: 2100, comes: 2300 },
  { page: "that gets no answer", times: [60_000], waits: 4900, comes: 5100 },
])("lets the menus come after a page $page", async ({ times, waits, comes }) => {
  render(
    <QueryProvider>
      <Menus />
      <Page times={times} />
    </QueryProvider>,
  );
  await act(() => vi.advanceTimersByTimeAsync(waits));
  expect(screen.queryByText("menus")).toBeNull();
  await act(() => vi.advanceTimersByTimeAsync(comes - waits));
  expect(screen.queryByText("menus")).not.toBeNull();
});
