import { loadPrices } from "../backend/schema/load";
import { testBackend } from "../backend/testing";
import { holdAnswersBack } from "./slow-answers";

/** The backend of one journey file, in a process of its own: a slow query must not keep its pages waiting. */
if (process.env.SLOW_ANSWERS) holdAnswersBack(process.env.SLOW_ANSWERS);
const backend = await testBackend({ siteOrigin: process.argv[2], engine: true });
await loadPrices((script) => backend.db.run(script)); // as the built pages name them
process.send?.({ backend: backend.url, serviceKey: backend.keys.service });
process.once("disconnect", () => backend.stop().then(() => process.exit()));
