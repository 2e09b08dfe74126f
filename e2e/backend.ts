import "./patience"; // before what reads it
import { loadPrices } from "../backend/schema/load";
import { testBackend } from "../backend/testing/test-backend";
import { holdAnswersBack } from "./slow-answers";

/** The backend of one journey file, in a process of its own: a slow query must not keep its pages waiting. */
if (process.env.SLOW_ANSWERS) holdAnswersBack(process.env.SLOW_ANSWERS);
const backend = await testBackend({ siteOrigin: process.argv[2], engine: true });
await loadPrices((script) => backend.db.run(script)); // as the built pages name them
// A feed that stands still: the sample prices stay live.
const renewPrices = () => backend.db.run("update live_prices set received_at = now()");
await renewPrices();
const feed = setInterval(renewPrices, 10_000);
process.send?.({ backend: backend.url, serviceKey: backend.keys.service });
process.once("disconnect", () => {
  clearInterval(feed);
  return backend.stop().then(() => process.exit());
});
