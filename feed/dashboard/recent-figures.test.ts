import { expect, it } from "vitest";
import { marketMood } from "./market-mood";
import { recentFigures } from "./recent-figures";

const today = new Date().toISOString();
const rows = (...kinds: string[]) =>
  kinds.map((kind) => {
    const [status, result = null] = kind.split(" ");
    return { status, result, created_at: today } as Parameters<typeof recentFigures>[0][number];
  });

it.each([
  [rows("closed win", "closed win", "closed win", "closed loss"), { winRate: 75, ended: 4, wins: 3, losses: 1 }],
  [rows("closed win", "closed loss"), { winRate: 50 }],
  [rows("closed break_even", "active", "pending", "cancelled"), { winRate: null, active: 1, pending: 1, ended: 0 }],
  [rows("active", "pending", "closed win"), { notRunningToday: 2 }],
  [[{ status: "closed", result: "win", created_at: "2020-01-01T12:00:00Z" } as const], { notRunningToday: 0, wins: 1 }],
])("counts %j", (signals, figures) => {
  expect(recentFigures(signals)).toMatchObject(figures);
});

it.each([
  [["buy", "buy", "sell"], { active: 3, bull: 67, bear: 33 }],
  [["hold"], { active: 1, bull: 0, bear: 100 }],
  [[], null],
])("feels the market of %j", (directions, mood) => {
  const running = directions.map((direction) => ({ status: "active" as const, direction: direction as "buy" }));
  expect(marketMood([...running, { status: "closed", direction: "sell" }])).toEqual(mood);
});
