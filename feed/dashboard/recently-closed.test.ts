/*
 * Checks that recentlyClosed keeps the given order within the filtered rows and moves only pinned
 * ones to the front.
 */
import { expect, it } from "vitest";
import { type DashboardFilters, noFilters, recentlyClosed } from "./recently-closed";

const signal = (id: string, direction: "buy" | "sell", asset_type: "crypto" | "forex") => ({
  id,
  direction,
  asset_type,
});
const rows = [signal("last", "buy", "forex"), signal("before", "buy", "crypto"), signal("first", "buy", "forex")];

// With "first" and "running" pinned, "first" moves ahead while the other two keep their order;
// "running" is not among the rows and adds nothing.
it.each([
  [noFilters, [], "last before first"],
  [noFilters, ["first", "running"], "first last before"],
  [{ ...noFilters, direction: "buy" }, [], "last before first"],
  [{ ...noFilters, assetTypes: ["crypto", "stocks"] }, [], "before"],
  [{ ...noFilters, direction: "sell" }, [], ""],
] satisfies [DashboardFilters, string[], string][])("filtered by %j with the pins %j", (filters, pins, ids) => {
  expect(
    recentlyClosed(rows, filters, new Set(pins))
      .map(({ id }) => id)
      .join(" "),
  ).toBe(ids);
});
