import { type OriginalName, originals } from "./originals";
import { Database } from "./server/database";

/** Fills the database that is named first, in the folder that is named next. */
const [name, folder = ""] = process.argv.slice(2);
const db = await Database.open(folder);
await originals[name as OriginalName].fill(db);
await db.run("checkpoint");
await db.close();
