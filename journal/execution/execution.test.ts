/*
 * Checks the execution statistics and the sentences drawn from them. The trades are made in bulk
 * with a chosen R multiple, and the insight cases run through the real statistics first, so they
 * cover the grouping, the thresholds and the wording together.
 */
import { expect, it } from "vitest";
import { endedAt, testTrade } from "../test-trade";
import type { TradeJournalEntry } from "../trade-journal";
import { buildExecutionInsights, statsByDeviation, statsByExecution } from "./execution";

/**
 * Makes `count` trades that ended at the same multiple, so a group's average is that multiple.
 * What is in `said` comes last and wins over the other fields.
 */
const trades = (count: number, multiple: number, said: Partial<TradeJournalEntry> = {}) =>
  Array.from({ length: count }, () => testTrade({ ...endedAt(multiple), ...said }));
const modified = { execution_status: "modified" };

// The three trades here have no status of their own in `said`, yet count as followed: 3 of 4 is 75
// percent, and the ignored one makes 25.
it("has all four ways of execution, with what nobody noted among the followed", () => {
  const rows = statsByExecution([...trades(3, 1), ...trades(1, 1, { execution_status: "ignored" })]);
  expect(rows.map(({ status, trades, share }) => [status, trades, share])).toEqual([
    ["followed_exactly", 3, 75],
    ["modified", 0, 0],
    ["ignored", 1, 25],
    ["manual", 0, 0],
  ]);
});

// "Emotion" with a capital stands for free text. At -3R it would lead the list if the comparison
// ignored case, so its absence shows that only the exact key counts.
it("lists the deviations that happened by their harm, and no free text", () => {
  const rows = statsByDeviation([
    ...trades(1, -0.5, { mistake_category: "late_entry" }),
    ...trades(1, 0.3, { mistake_category: "early_exit" }),
    ...trades(1, -1.2, { mistake_category: "news" }),
    ...trades(1, -3, { mistake_category: "Emotion" }),
  ]);
  expect(rows.map(({ label, avgR }) => [label, avgR])).toEqual([
    ["News Event", -1.2],
    ["Late Entry", -0.5],
    ["Early Exit", 0.3],
  ]);
});

// The cases lie on both sides of each limit: five trades in either group are enough to compare and
// four are not, three deviations are enough to mention and two are not. Equal averages and
// deviations that paid must say nothing.
it.each([
  [
    "better when followed",
    [...trades(5, 1.2), ...trades(5, 0.7, modified)],
    ["Following signals exactly yields +0.50R more on average"],
  ],
  [
    "better when modified",
    [...trades(5, 0.7), ...trades(5, 1.2, modified)],
    ["Your modifications are working -- consider documenting your edge"],
  ],
  ["as good either way", [...trades(5, 0.7), ...trades(5, 0.7, modified)], []],
  ["too few modified", [...trades(5, 1.2), ...trades(4, 0.7, modified)], []],
  [
    "emotion that cost",
    trades(3, -0.4, { mistake_category: "emotion" }),
    ["Emotional deviations cost you 0.40R on average"],
  ],
  ["emotion that paid", trades(3, 0.4, { mistake_category: "emotion" }), []],
  [
    "late entries that cost",
    trades(3, -1, { mistake_category: "late_entry" }),
    ["Late entries reduce returns by 1.00R avg"],
  ],
  ["late entries that paid", trades(3, 1, { mistake_category: "late_entry" }), []],
  ["too few late entries", trades(2, -1, { mistake_category: "late_entry" }), []],
])("tells what follows from trades %s", (_, journal, messages) => {
  const insights = buildExecutionInsights(statsByExecution(journal), statsByDeviation(journal));
  // Compares the whole list, so an insight too many fails a case just as a missing one does.
  expect(insights.map(({ message }) => message)).toEqual(messages);
});
