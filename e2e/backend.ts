import { testBackend } from "../backend/testing";

/** The backend of one journey file, in a process of its own: a slow query must not keep its pages waiting. */
const backend = await testBackend({ siteOrigin: process.argv[2], engine: true });
process.send?.(backend.url);
process.once("disconnect", () => backend.stop().then(() => process.exit()));
