/*
 * Checks how signals and topics are merged into one list of activity.
 */
import { expect, it } from "vitest";
import { latestActivity } from "./home-reads";

it("the latest eight of signals and topics stand in order, a signal first where both are as old", () => {
  // Both kinds get these same times, so every minute is a tie. Ten entries go in, and the two of
  // minute 1 fall off the end.
  const minutes = [9, 7, 5, 3, 1];
  const at = (minute: number) => `2027-01-03T10:0${minute}:00Z`;
  const signals = minutes.map((minute) => ({
    id: `s${minute}`,
    asset: "EUR/USD",
    direction: "buy" as const,
    created_at: at(minute),
  }));
  // Longer than the 50 characters that are kept.
  const topics = minutes.map((minute) => ({ id: `t${minute}`, title: "x".repeat(80), created_at: at(minute) }));
  const activity = latestActivity(signals, topics);
  expect(activity.map(({ id }) => id)).toEqual(["s9", "t9", "s7", "t7", "s5", "t5", "s3", "t3"]);
  expect(activity[0]?.description).toBe("New buy signal for EUR/USD");
  expect(activity[1]?.description).toBe(`New topic: ${"x".repeat(50)}`);
});
