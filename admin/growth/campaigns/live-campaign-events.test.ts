/*
 * Checks that merging lists of events keeps them unique, newest first and limited in number.
 */
import { expect, it } from "vitest";
import { newestOf } from "./live-campaign-events";

const event = (minute: number) => ({ id: `event ${minute}`, created_at: new Date(minute * 60_000).toISOString() });

it("keeps the newest hundred, each once", () => {
  const read = Array.from({ length: 100 }, (_, at) => event(100 - at));
  // Event 100 is in both lists, so 102 entries make 101 events and event 1 falls off the end.
  const newest = newestOf(read, [event(101), event(100)]);
  expect(newest).toHaveLength(100);
  expect([newest[0], newest.at(-1)]).toEqual([event(101), event(2)]);
});
