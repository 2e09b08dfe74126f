// @vitest-environment jsdom
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { QueryProvider } from "~/core/query/query-provider";
import { ExecutionAssistRow } from "./execution-assist-row";

/**
 * Hoisted because vitest moves `vi.mock` above the imports, and its factory uses this table. No
 * pair with GBP is in it, which gives the UK100 case its unknown price.
 */
const known = vi.hoisted((): Record<string, number> => ({ "EUR/USD": 1.25, "USD/JPY": 150 }));
vi.mock("~/core/backend/client", () => ({
  getBackendClient: () => ({
    rpc: async (_: string, { p_symbols }: { p_symbols: string[] }) => ({
      data: p_symbols
        .filter((asset) => known[asset])
        .map((asset) => ({ asset, current_price: known[asset], captured_at: new Date().toISOString() })),
      error: null,
    }),
  }),
}));
afterEach(cleanup);

// The risk is 1% of 10,000, so 100 dollars, and the stop is 100 points away: one unit at a dollar
// a point. With EUR at 1.25 dollars that becomes 1 / 1.25 = 0.8, and with JPY at 1/150 dollar it
// becomes 150.
it.each([
  ["DE40", "size 0.8"],
  ["JP225", "size 150"],
  ["US30", "size 1"],
  ["UK100", "No size: the price of GBP isn't known"],
])("sizes %s with the price of its currency", async (asset, text) => {
  const levels = { entry_price: 18_000, fill_price: null, stop_loss: 17_900, take_profit_1: 18_200 };
  const signal = { ...levels, asset, direction: "buy", _displayStatus: "triggered" } as const;
  render(
    <QueryProvider>
      <ExecutionAssistRow signal={signal} accountSize={10_000} riskPercent={1} onClick={() => {}} />
    </QueryProvider>,
  );
  // The prices arrive asynchronously, and until then the size is a dash.
  await vi.waitFor(() => expect(screen.getByRole("button").textContent).toContain(text));
});
