/*
 * Checks how answers from the backend move `currentTime` away from the device's clock. Time is
 * faked, and `learn` plays a row of answers through a freshly loaded clock, then tells the
 * difference that is left. The cases allow a range, since a `date` without milliseconds can't
 * settle the time exactly.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";

const device = Date.UTC(2027, 0, 4, 12);
const second = 1000;

/**
 * By how much `currentTime` differs from the device's clock after these answers. Each has taken `took`, and was dated
 * by a clock that is `ahead`.
 */
async function learn(...answers: { ahead: number; took?: number }[]) {
  // Loaded here and not at the top: after `resetModules` this gives a clock whose `ahead` is 0
  // again.
  const { currentTime, learnTime } = await import("./clock");
  for (const { ahead, took = 0 } of answers) {
    const sentAt = Date.now();
    vi.advanceTimersByTime(took);
    // `toUTCString` cuts off the milliseconds, as a real header does.
    learnTime(new Response(null, { headers: { date: new Date(Date.now() + ahead).toUTCString() } }), sentAt);
  }
  return currentTime() - Date.now();
}

beforeEach(() => {
  vi.resetModules();
  // The 400 milliseconds put the device between two whole seconds, so that the cut matters.
  vi.useFakeTimers({ now: device + 400 });
});
afterEach(() => void vi.useRealTimers());

// The slow answer leaves a wide span, and the clock moves only to its near end, -89401. The quick
// one after it narrows this to -119401.
it.each([
  ["a device that is right", [{ ahead: 0 }, { ahead: 0, took: 700 }], 0, 0],
  ["a device that is two minutes ahead", [{ ahead: -120 * second }], -121 * second, -119 * second],
  ["a device that is an hour behind", [{ ahead: 3600 * second }], 3599 * second, 3601 * second],
  [
    "a slow answer",
    [{ ahead: -120 * second, took: 30 * second }, { ahead: -120 * second }],
    -121 * second,
    -119 * second,
  ],
  ["a clock that is put right meanwhile", [{ ahead: 3600 * second }, { ahead: 0 }], -second, second],
])("goes by the backend's clock on %s", async (_, answers, least, most) => {
  const moved = await learn(...answers);
  expect(moved).toBeGreaterThanOrEqual(least);
  expect(moved).toBeLessThanOrEqual(most);
});

it("goes by the device's where answers carry no date", async () => {
  const { currentTime, learnTime } = await import("./clock");
  learnTime(new Response(), 0);
  expect(currentTime()).toBe(Date.now());
});
