/*
 * Checks the arithmetic behind the dashboard's figures and the market mood, on rows that carry
 * just the fields being counted.
 */
import { expect, it } from "vitest";
import { marketMood } from "./market-mood";
import { recentFigures } from "./recent-figures";

const today = new Date().toISOString();
type Counted = Parameters<typeof recentFigures>[0];
const newest = (...statuses: string[]) =>
  statuses.map((status) => ({ status, created_at: today })) as Counted["newest"];
const closed = (...results: string[]) => results.map((result) => ({ result })) as Counted["closed"];

// `toMatchObject` lets each case name just the figures it is about. Break-even leaves `ended` at 0
// and the win rate null.
it.each([
  [[], closed("win", "win", "win", "loss"), { winRate: 75, ended: 4, wins: 3, losses: 1 }],
  [[], closed("win", "loss"), { winRate: 50 }],
  [newest("active", "pending", "closed"), closed("break_even"), { winRate: null, active: 1, pending: 1, ended: 0 }],
  [newest("active", "pending", "closed"), [], { notRunningToday: 2 }],
  [[{ status: "closed", created_at: "2020-01-01T12:00:00Z" } as const], [], { notRunningToday: 0 }],
])("counts %j and what has ended with %j", (newest, closed, figures) => {
  expect(recentFigures({ newest, closed })).toMatchObject(figures);
});

// Each case gets an extra closed sell, which must not count. A lone "hold" is neither buy nor
// sell, so the divisor falls back to 1: 0 / 1 gives 0 bull and 100 bear.
it.each([
  [["buy", "buy", "sell"], { active: 3, bull: 67, bear: 33 }],
  [["hold"], { active: 1, bull: 0, bear: 100 }],
  [[], null],
])("feels the market of %j", (directions, mood) => {
  const running = directions.map((direction) => ({ status: "active" as const, direction: direction as "buy" }));
  expect(marketMood([...running, { status: "closed", direction: "sell" }])).toEqual(mood);
});
