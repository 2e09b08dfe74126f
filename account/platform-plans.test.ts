/*
 * Compares the amount that each plan asks in each coin with what plan_price returns in a copy of
 * the database.
 */
import { expect, it } from "vitest";
import { openCopy } from "~/backend/testing/database-copy";
import { platformPlans } from "./platform-plans";

it("names the prices that the backend takes", async () => {
  const db = await openCopy("schema");
  const asked = platformPlans.flatMap(({ name, cryptoPrice }) =>
    Object.entries(cryptoPrice).map(([coin, price]) => ({ name, coin, price })),
  );
  const taken = await db.service(async (sql) => {
    const prices: unknown[] = [];
    for (const { name, coin } of asked) {
      const [row] = await sql("select plan_price($1, $2)::text as price", [name, coin]);
      // No price counts as "0", the amount of the free plan. Prices are compared as text, digit by
      // digit.
      prices.push({ name, coin, price: row?.price ?? "0" });
    }
    return prices;
  });
  await db.close();
  expect(taken).toEqual(asked);
});
