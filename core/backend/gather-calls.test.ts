/*
 * Checks on a fake clock when gathered calls are made: the first at once, the last of the others
 * when the pause is over or when `end` is called.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { gatherCalls } from "./gather-calls";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("calls at once, then once a second with the last call, and loses none at the end", () => {
  const made: number[] = [];
  const { call, end } = gatherCalls();
  const changeFor = (seconds: number) => {
    for (let at = 0; at < seconds * 10; at++) {
      call(() => made.push(Date.now()));
      vi.advanceTimersByTime(100);
    }
  };
  const began = Date.now();
  changeFor(3);
  // Calls come every 100 ms. The one made at 1000 was asked for at 900, and the one at 3000 at
  // 2900.
  expect(made.map((time) => time - began)).toEqual([0, 1000, 2000, 3000]);

  vi.advanceTimersByTime(5000);
  changeFor(0.2);
  end();
  // The pause had run out by 8000, so that call goes through at once. The one from 8100 still
  // waits until `end` makes it at 8200.
  expect(made.slice(4).map((time) => time - began)).toEqual([8000, 8200]);
  vi.advanceTimersByTime(5000);
  expect(made).toHaveLength(6);
});

it("works at once, and once more for all that was asked meanwhile", () => {
  const work = vi.fn();
  const { call } = gatherCalls(500);
  const ask = () => call(work);
  for (let time = 0; time < 30; time++) ask();
  expect(work).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(500);
  expect(work).toHaveBeenCalledTimes(2);
  // With nothing asked meanwhile, the timer runs out without a call, and the next one is made at
  // once again.
  vi.advanceTimersByTime(5000);
  expect(work).toHaveBeenCalledTimes(2);
  ask();
  expect(work).toHaveBeenCalledTimes(3);
});
