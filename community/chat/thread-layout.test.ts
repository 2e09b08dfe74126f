/*
 * Checks the day labels and the edges of groups against a fixed present.
 */
import { expect, it } from "vitest";
import { threadRows } from "./thread-layout";

/**
 * A time without a zone is read as local, so the days fall the same way wherever the test runs.
 */
const sent = (sender_id: string, time: string) => ({ sender_id, created_at: new Date(time).toISOString() });

it("groups what one person sent within five minutes of one day", () => {
  const rows = threadRows(
    [
      sent("ana", "2026-02-26T10:00:00"),
      sent("ana", "2026-02-28T23:58:00"),
      sent("ana", "2026-03-01T00:01:00"),
      sent("ana", "2026-03-01T00:05:59"),
      sent("ana", "2026-03-01T00:10:59"),
      sent("ben", "2026-03-01T00:11:00"),
    ],
    new Date("2026-03-01T12:00:00"),
  );
  // From 00:01:00 to 00:05:59 is 299 seconds, which keeps a group together. From there to 00:10:59
  // is exactly 300, which starts a new one. Ben follows a second later, but is another sender.
  expect(rows.map((row) => [row.day, row.isStartOfGroup, row.isEndOfGroup])).toEqual([
    ["Feb 26, 2026", true, true],
    ["Yesterday", true, false],
    ["Today", true, false],
    [null, false, true],
    [null, true, true],
    [null, true, true],
  ]);
});
