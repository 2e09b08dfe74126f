// @vitest-environment jsdom
import { cleanup, render, screen } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { afterEach, expect, it } from "vitest";
import type { ProfileSignal } from "./provider-reads";
import { ProviderSignalCard } from "./provider-signal-card";

/**
 * A running trade with a reward of 0.01 and a risk of 0.005. It has a stored loss on purpose, to
 * prove that the card keeps it back while the status is active.
 */
const signal: ProfileSignal = {
  id: "one",
  asset: "EUR/USD",
  asset_type: "forex",
  direction: "buy",
  entry_price: 1.1,
  fill_price: null,
  stop_loss: 1.095,
  take_profit_1: 1.11,
  status: "active",
  result: null,
  pnl_percentage: -1.234,
  is_premium: false,
  risk_level: "low",
  analysis: null,
  created_at: new Date().toISOString(),
  closed_at: null,
};

// Takes each card off the page, since `screen` would otherwise find the figures of earlier cases
// too.
afterEach(cleanup);

// Figures stand in the order entry, stop, target, ratio. A fill at 1.105 replaces the entry and
// leaves 0.005 to win against 0.01 to lose, so 0.50. A stop at the entry leaves no risk to divide
// by, hence the dash. The cheap coin checks that small prices keep their digits and aren't written
// with an exponent.
it.each<[string, Partial<ProfileSignal>, figures: string[]]>([
  ["every level", {}, ["1.1", "1.095", "1.11", "2.00"]],
  ["what was paid", { fill_price: 1.105 }, ["1.105", "1.095", "1.11", "0.50"]],
  ["no stop", { stop_loss: null }, ["1.1", "-", "1.11", "-"]],
  ["the stop moved to the entry", { stop_loss: 1.1 }, ["1.1", "1.1", "1.11", "-"]],
  [
    "a cheap coin",
    { entry_price: 0.0000105, stop_loss: 0.00001, take_profit_1: 0.0000115 },
    ["0.0000105", "0.00001", "0.0000115", "2.00"],
  ],
  [
    "levels for subscribers",
    { entry_price: null, stop_loss: null, take_profit_1: null },
    ["•••••", "•••••", "•••••", "••"],
  ],
])("shows %s", (_, more, figures) => {
  render(<ProviderSignalCard signal={{ ...signal, ...more }} />, { wrapper: MemoryRouter });
  expect(screen.getAllByRole("definition").map((figure) => figure.textContent)).toEqual(figures);
  // A running signal has neither won nor lost, whatever is stored.
  expect(screen.queryByText(/%/)).toBeNull();
});

it("says how a closed one ended", () => {
  render(<ProviderSignalCard signal={{ ...signal, status: "closed" }} />, { wrapper: MemoryRouter });
  // The stored -1.234 is rounded to two places and takes the colour of a loss.
  expect(screen.getByText("-1.23%").className).toContain("text-sell");
});
