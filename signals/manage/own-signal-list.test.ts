import { expect, it } from "vitest";
import type { Signal } from "../signal";
import { countOwnSignals, filterOwnSignals, noFilters, withNews } from "./own-signal-list";
import { providerStatusLook } from "./provider-signal-status-badge";

const signal = (facts: Partial<Signal>) =>
  ({ asset: "EUR/USD", asset_type: "forex", status: "pending", result: null, ...facts }) as Signal;

const signals = [
  signal({ asset: "EUR/USD", status: "active" }),
  signal({ asset: "USD/JPY", status: "closed", result: "win" }),
  signal({ asset: "BTC/EUR", asset_type: "crypto", status: "closed", result: "loss" }),
  signal({ asset: "GBP/CHF", status: "cancelled", manual_status: "expired" }),
];

it.each([
  [{}, ["EUR/USD", "USD/JPY", "BTC/EUR", "GBP/CHF"]],
  [{ search: "usd" }, ["EUR/USD", "USD/JPY"]],
  [{ search: "eur", assetClass: "crypto" }, ["BTC/EUR"]],
  [{ status: "cancelled" }, ["GBP/CHF"]],
  [{ status: "expired" }, []],
] as const)("%j lists %j", (filters, assets) =>
  expect(filterOwnSignals(signals, { ...noFilters, ...filters }).map(({ asset }) => asset)).toEqual(assets),
);

it("counts active rows, wins and losses", () =>
  expect(countOwnSignals(signals)).toEqual({ total: 4, active: 1, wins: 1, losses: 1 }));

it.each<[string, Partial<Signal>]>([
  ["Pending", { status: "pending" }],
  ["Pending", { status: "active", activated_at: null }],
  ["Active", { status: "active", activated_at: "2026-03-02T09:30:00Z" }],
  ["Cancelled", { status: "cancelled", manual_status: "expired" }],
  ["Expired", { status: "closed", manual_status: "expired", result: "win" }],
  ["Won", { status: "closed", result: "win" }],
  ["Loss", { status: "closed", result: "loss" }],
  ["Breakeven", { status: "closed", result: "break_even" }],
  ["Breakeven", { status: "closed" }],
])("says %s for %j", (text, facts) => expect(providerStatusLook(signal(facts))[0]).toBe(text));

const [open, won, waiting] = [
  signal({ id: "open", status: "active" }),
  signal({ id: "won", status: "closed" }),
  signal({ id: "waiting" }),
];
const started = { ...waiting, status: "active" as const };

it.each([
  { news: "an open signal that has changed", read: [open, started], list: [open, won, started] },
  { news: "an open signal that is gone", read: [open], list: null },
  { news: "a new signal", read: [signal({ id: "new" }), open, waiting], list: null },
  { news: "one that came and one that is gone", read: [signal({ id: "new" }), open], list: null },
  {
    news: "one that has closed since it came",
    read: [signal({ id: "new", status: "closed" }), open, waiting],
    list: null,
  },
])("takes $news into the list, or reads it whole", ({ read, list }) =>
  expect(withNews([open, won, waiting], read)).toEqual(list),
);
