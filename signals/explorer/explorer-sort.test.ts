/*
 * Sorts four small rows by each column and compares the resulting order of assets, then follows
 * the sort through two presses on the same header.
 */
import { expect, it } from "vitest";
import { nextSort, type Sort, sortSignals } from "./explorer-sort";

/**
 * `day` has to be a single digit, because the date text already holds the zero before it.
 */
const row = (
  asset: string,
  status: "active" | "cancelled" | "closed" | "pending",
  ratio: number | null,
  day: number,
) => ({
  asset,
  status,
  rr_ratio: ratio,
  direction: "buy" as const,
  created_at: `2025-01-0${day}T00:00:00Z`,
});
/**
 * Two rows have no ratio and all share one direction, so the table below can also show what
 * happens to ties.
 */
const rows = [
  row("EUR/USD", "pending", null, 4),
  row("aapl", "active", 2, 3),
  row("BTC", "closed", null, 2),
  row("XAU", "cancelled", 10, 1),
];

// Missing ratios count as 0, and EUR/USD stays before BTC in both orders because ties keep their
// place. "aapl" comes before "BTC" although plain string comparison would put capitals first.
it.each<[Sort["key"], Sort["order"], string]>([
  ["created_at", "asc", "XAU BTC aapl EUR/USD"],
  ["asset", "asc", "aapl BTC EUR/USD XAU"],
  ["status", "asc", "aapl XAU BTC EUR/USD"],
  ["risk_reward", "desc", "XAU aapl EUR/USD BTC"],
  ["risk_reward", "asc", "EUR/USD BTC aapl XAU"],
  ["direction", "desc", "EUR/USD aapl BTC XAU"],
])("by %s, %s", (key, order, expected) =>
  expect(
    sortSignals(rows, { key, order })
      .map(({ asset }) => asset)
      .join(" "),
  ).toBe(expected),
);

it("turns a column round when it is pressed again, and begins another with the highest", () => {
  const once = nextSort({ key: "created_at", order: "asc" }, "status");
  expect([once, nextSort(once, "status")]).toEqual([
    { key: "status", order: "desc" },
    { key: "status", order: "asc" },
  ]);
});
