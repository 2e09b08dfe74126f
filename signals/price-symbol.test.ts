/*
 * Checks that priceSymbol and the backend agree on the name under which a price is kept, by
 * running both on the same spellings against a test backend.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { setPrice } from "~/backend/engine/engine";
import { type TestBackend, testBackend } from "~/backend/testing/test-backend";
import { priceSymbol } from "./price-symbol";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

// XAU/EUR must not become a dollar price, and GOLDEN must not be taken for gold just because it
// begins like it.
it.each([
  ["EURUSD", ["EUR/USD", "eur-usd", "EUR USD"]],
  ["BTCUSDT", ["btc-usdt"]],
  ["XAUUSD", ["gold", "XAU", "XAU/USD", "xauusd", "GOLD/USD"]],
  ["XAGUSD", ["Silver", "XAG", "XAG/USD"]],
  ["XPTUSD", ["PLATINUM", "XPT/USD"]],
  ["XPDUSD", ["palladium", "XPD"]],
  ["XAUEUR", ["XAU/EUR"]],
  ["GOLDEN", ["GOLDEN"]],
])("keeps the price of %s under one name, here and in the backend: %j", async (symbol, names) => {
  expect(names.map(priceSymbol)).toEqual(names.map(() => symbol));
  // The price is stored once under the common symbol, and the backend must find it for every
  // spelling.
  await setPrice(backend, symbol, 7);
  const client = await backend.signedInAs("follower@vornacle.test");
  const { data } = await client.rpc("signal_current_prices", { p_symbols: names });
  // Each row comes back with the spelling that was asked for. Both sides are sorted, so the order
  // of the rows doesn't matter.
  expect(
    data?.map(({ asset, current_price }: { asset: string; current_price: number }) => [asset, current_price]).sort(),
  ).toEqual(names.map((name) => [name, 7]).sort());
});
