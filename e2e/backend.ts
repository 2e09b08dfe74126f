import "./patience"; // before what reads it
import { loadPrices } from "../backend/schema/load";
import { testBackend } from "../backend/testing/test-backend";
import { holdAnswersBack } from "./slow-answers";

/**
 * Runs the backend of one journey file in a process of its own, so that a slow query doesn't keep its pages waiting.
 */
if (process.env.SLOW_ANSWERS) holdAnswersBack(process.env.SLOW_ANSWERS);
const backend = await testBackend({ siteOrigin: process.argv[2], engine: true });
await loadPrices((script) => backend.db.run(script)); // the built pages show these prices
// Stands for a price feed whose prices don't change: they are only marked as new.
const renewPrices = () => backend.db.run("update live_prices set received_at = now()");
await renewPrices();
const feed = setInterval(renewPrices, 10_000);
process.send?.({ backend: backend.url, serviceKey: backend.keys.service });
process.once("disconnect", () => {
  clearInterval(feed);
  return backend.stop().then(() => process.exit());
});
