/*
 * Checks the journal's rules that need neither a backend nor a browser: how a signal becomes a
 * row, which signals are offered and what the filters let through. The tables of cases vary one
 * base signal, entry or list, so each case names just what differs.
 */
import { expect, it } from "vitest";
import { testTrade } from "~/journal/test-trade";
import { journalCandidates } from "./journal-candidates";
import { filterEntries, type JournalFilters } from "./journal-filters";
import { journalRow } from "./journal-row";

/**
 * A closed, winning buy without a fill price, so its entry price is the planned 1.1 until a case
 * sets `fill_price`.
 */
const signal: Parameters<typeof journalRow>[0] = {
  asset: "EUR/USD",
  direction: "buy",
  entry_price: 1.1,
  fill_price: null,
  exit_price: 1.12,
  stop_loss: 1.09,
  take_profit_1: 1.12,
  pnl_percentage: 1.85,
  result: "win",
  status: "closed",
};
const entry = { signal_id: "signal", notes: "", lessons_learned: "", is_public: false };

it.each<[Partial<typeof signal>, Partial<typeof entry>, object]>([
  [{}, {}, { direction: "long", status: "closed", take_profit: 1.12, pnl: 1.85, pnl_percentage: 1.85 }],
  [{ direction: "sell", status: "active" }, {}, { direction: "short", status: "open" }],
  [{ fill_price: 1.104 }, {}, { entry_price: 1.104 }],
  [
    { exit_price: null, pnl_percentage: null },
    {},
    { exit_price: null, pnl: null, pnl_percentage: null, result: "win" },
  ],
  [{}, { notes: " Retest ", is_public: true }, { notes: " Retest ", is_public: true }],
])("journals %j with %j", (facts, written, row) => {
  // `toMatchObject` compares only the fields a case names, so the others may change without
  // failing it.
  expect(journalRow({ ...signal, ...facts }, { ...entry, ...written })).toMatchObject(row);
});

it("leaves empty texts out of a new entry", () => {
  // The trip through JSON drops undefined fields as sending does. Looking at the row directly
  // would still find the key `notes`.
  expect(Object.keys(JSON.parse(JSON.stringify(journalRow(signal, entry))))).not.toContain("notes");
});

// The ids 0 to 59 are journaled and 60 to 119 remain. The limit of fifty must come after the
// filter, giving 60 to 109; cutting first would leave nothing to offer.
it("offers fifty signals that aren't journaled yet, however many newer ones are", () => {
  const closed = Array.from({ length: 120 }, (_, at) => ({ id: `${at}` }));
  const entries = closed.slice(0, 60).map(({ id }) => ({ signal_id: id }));
  const offered = journalCandidates(closed, entries);
  expect([offered.length, offered[0]?.id, offered.at(-1)?.id]).toEqual([50, "60", "109"]);
});

/**
 * An even trade and one of unknown profit are neither win nor loss, so they show only under the
 * outcome "all".
 */
const entries = [
  testTrade({ id: "won, public", pnl: 2, is_public: true }),
  testTrade({ id: "won", pnl: 1 }),
  testTrade({ id: "lost, public", pnl: -1, is_public: true }),
  testTrade({ id: "even", pnl: 0 }),
  testTrade({ id: "unknown", pnl: null }),
];

it.each<[JournalFilters, string[]]>([
  [{ outcome: "all", visibility: "all" }, ["won, public", "won", "lost, public", "even", "unknown"]],
  [{ outcome: "win", visibility: "private" }, ["won"]],
  [{ outcome: "loss", visibility: "all" }, ["lost, public"]],
  [{ outcome: "loss", visibility: "private" }, []],
  [{ outcome: "all", visibility: "private" }, ["won", "even", "unknown"]],
])("%j shows %j", (filters, ids) => {
  expect(filterEntries(entries, filters).map(({ id }) => id)).toEqual(ids);
});
