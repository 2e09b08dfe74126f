// @vitest-environment jsdom
import { act, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { late, useLate } from "./late";

function Place({ thing, isWanted }: { thing: ReturnType<typeof late<string>>; isWanted?: boolean }) {
  const { data, error } = useLate(thing, isWanted);
  return <p>{data ?? (error ? "failed" : "nothing")}</p>;
}

it("fetches once for all places that want it, and again after a lost connection", async () => {
  vi.useFakeTimers();
  // The first attempt fails and later ones give `menu`, so the test passes through both the error
  // and the data of `Place`.
  const load = vi.fn().mockRejectedValueOnce(new Error("offline")).mockResolvedValue("menu");
  const thing = late<string>(load);

  const { rerender } = render(<Place thing={thing} isWanted={false} />);
  await act(() => vi.advanceTimersByTimeAsync(10_000));
  expect(load).not.toHaveBeenCalled();

  rerender(
    <>
      <Place thing={thing} />
      <Place thing={thing} />
    </>,
  );
  // Advancing by nothing still lets the rejected promise settle and the places render again.
  await act(() => vi.advanceTimersByTimeAsync(0));
  // Both places report the one failed attempt; neither started its own.
  expect(screen.getAllByText("failed")).toHaveLength(2);
  await act(() => vi.advanceTimersByTimeAsync(3000));
  expect(screen.getAllByText("menu")).toHaveLength(2);
  // One failure and one retry within the three seconds, shared by both places; separate fetches
  // would have made more calls.
  expect(load).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
