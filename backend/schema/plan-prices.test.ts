/*
 * Checks that starting the backend puts the present plan prices back into a database that holds
 * other ones.
 */
import { expect, it } from "vitest";
import { settingsFrom } from "../server/settings";
import { startBackend } from "../server/start";
import { openCopy } from "../testing/database-copy";
import { planPrices } from "./plan-prices";
import { fixPrices } from "./test-database";

it("gives a database in use the present prices when it starts", async () => {
  const db = await openCopy("schema");
  const present = await db.service(planPrices);
  await fixPrices(db, 5);
  // Proves that the change took hold; otherwise the last comparison would pass even if the start
  // did nothing.
  expect((await db.service(planPrices)).trader.usd).toBe(5);
  const backend = await startBackend({ ...settingsFrom({}), port: 0, dataDir: "memory", engine: false }, db);
  expect(await db.service(planPrices)).toEqual(present);
  await backend.stop();
});
