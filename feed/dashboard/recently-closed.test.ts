import { expect, it } from "vitest";
import { type DashboardFilters, noFilters, recentlyClosed } from "./recently-closed";

const signal = (
  id: string,
  status: string,
  direction: "buy" | "sell",
  asset_type: "crypto" | "forex",
  hour: number,
) => ({
  id,
  status: status as "closed",
  direction,
  asset_type,
  created_at: new Date(Date.UTC(2027, 0, 1, hour)).toISOString(),
});
const rows = [
  signal("old", "closed", "buy", "crypto", 1),
  signal("running", "active", "buy", "crypto", 2),
  signal("waiting", "pending", "sell", "forex", 3),
  signal("new", "closed", "buy", "forex", 4),
  signal("withdrawn", "cancelled", "buy", "forex", 5),
];

it.each([
  [noFilters, [], "new old"],
  [noFilters, ["old", "running"], "old new"],
  [{ ...noFilters, direction: "buy" }, [], "new old"],
  [{ ...noFilters, assetTypes: ["crypto", "stocks"] }, [], "old"],
  [{ ...noFilters, direction: "sell" }, [], ""],
] satisfies [DashboardFilters, string[], string][])("filtered by %j with the pins %j", (filters, pins, ids) => {
  expect(
    recentlyClosed(rows, filters, new Set(pins))
      .map(({ id }) => id)
      .join(" "),
  ).toBe(ids);
});
