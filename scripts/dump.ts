import { existsSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { pgDump } from "@electric-sql/pglite-tools/pg_dump";
import { Database } from "../backend/server/database";
import { lockFolder } from "../backend/server/folder-lock";
import { settingsFrom } from "../backend/server/settings";

/**
 * `node scripts/run.mjs dump market.sql` writes the embedded database of DATA_DIR into a file that `psql` can load into
 * a server.
 */
const [target = "market.sql"] = process.argv.slice(2);
const { dataDir } = settingsFrom(process.env);
const folder = join(dataDir, "db");
if (!existsSync(folder)) {
  console.error(`There is no embedded database in ${dataDir}.`);
  process.exit(1);
}
const unlock = await lockFolder(dataDir); // no backend may use the folder meanwhile
const { engine } = await Database.open(folder);
const dump = await (await pgDump({ pg: engine as never, args: ["--no-owner"] })).text();
const fitting = dump
  .replace(/^SET transaction_timeout .*/m, "") // servers before version 17 don't know it
  .replace(/^(ALTER DEFAULT PRIVILEGES) FOR ROLE postgres/gm, "$1"); // which is somebody else there
// The file is one transaction that stops at the first error: the server's database then stays empty, and psql prints
// nothing but the error.
writeFileSync(target, `\\set ON_ERROR_STOP on\n\\o /dev/null\nbegin;\n${fitting}\ncommit;\n`, { mode: 0o600 });
await engine.close();
unlock();
console.log(`${target} holds the database of ${dataDir}.`);
