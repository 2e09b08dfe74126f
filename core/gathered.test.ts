/*
 * Checks on a faked clock that `gathered` works at the start of a burst and once after it.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { gathered } from "./gathered";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("works at once, and once more for all that was asked meanwhile", () => {
  const work = vi.fn();
  const ask = gathered(work, 500);
  for (let call = 0; call < 30; call++) ask();
  expect(work).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(500);
  expect(work).toHaveBeenCalledTimes(2);
  // The second run opened a window of its own, which ends with nothing due, so the next `ask`
  // works at once.
  vi.advanceTimersByTime(5000);
  expect(work).toHaveBeenCalledTimes(2);
  ask();
  expect(work).toHaveBeenCalledTimes(3);
});
