import { Database } from "../server/database";
import { type TemplateName, templates } from "./database-templates";

/** Fills the database that is named first, in the folder that is named next. */
const [name, folder = ""] = process.argv.slice(2);
const db = await Database.open(folder);
await templates[name as TemplateName].fill(db).catch(({ message }) => {
  console.error(message); // the fault lies in the schema or the sample data, so the lines of this code wouldn't help
  process.exit(1);
});
await db.run("checkpoint");
await db.close();
