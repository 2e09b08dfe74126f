// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from "vitest";
import type { PublicJournalTrade } from "./journal-trade";
import { journalKey, openJournal } from "./stored-journal";
import { noTrade, tradeFrom } from "./trade-form-values";

/**
 * An asset and an entry are all that tradeFrom needs, so it can't give null here and the cast
 * holds.
 */
const trade = (change: Partial<PublicJournalTrade>) => ({
  ...(tradeFrom({ ...noTrade, asset: "US30", entry: "1" }) as PublicJournalTrade),
  ...change,
});

beforeEach(() => localStorage.clear());

it("keeps what two open pages write, and skips what is no trade", () => {
  const [one, other] = [openJournal(vi.fn()), openJournal(vi.fn())];
  const [first, second] = [trade({ id: "1" }), trade({ id: "2" })];
  // The first three elements lack the fields of a trade and are dropped one by one; the valid one
  // after them survives.
  localStorage.setItem(journalKey, JSON.stringify([null, 5, { id: "x" }, first]));
  expect(one.read()).toEqual([first]);
  other.change((trades) => [second, ...trades]);
  // The first page never read the second trade, yet keeps it, because a change starts from what is
  // stored at that moment.
  expect(one.change((trades) => trades.filter(({ id }) => id !== "1"))).toEqual([second]);
  expect(JSON.parse(localStorage.getItem(journalKey) ?? "")).toEqual([second]);
  localStorage.setItem(journalKey, "{");
  expect(one.read()).toEqual([]);
});

it("keeps the trades of a page whose storage is full, and stores them later", () => {
  const warn = vi.fn();
  const journal = openJournal(warn);
  const add = (id: string) => journal.change((trades) => [trade({ id }), ...trades]).map((one) => one.id);
  const full = vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new Error("full");
  });
  // Nothing gets stored, so the second call replays the first change before its own.
  expect([add("1"), add("2")]).toEqual([["1"], ["2", "1"]]);
  expect(warn).toHaveBeenCalled();
  full.mockRestore();
  // The storage works again, and this one change also writes the two that waited.
  expect(add("3")).toEqual(["3", "2", "1"]);
  expect(openJournal(warn).read()).toHaveLength(3);
});
