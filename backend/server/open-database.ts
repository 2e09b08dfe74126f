import { constants, cpSync, existsSync, readFileSync, renameSync, rmSync } from "node:fs";
import { join } from "node:path";
import { loadSchema, schemaFiles } from "../schema/load";
import { seed } from "../seed/seed";
import { bounds } from "./bounds";
import { Database, DatabaseUnusable } from "./database";
import { catchUp, keepSeed, seedCopyScript } from "./dev/seed-copy";
import { PostgresServer } from "./postgres-server";
import { usualDemoPassword } from "./sample-accounts";
import type { Settings } from "./settings";
import { bringUpToDate, type Fill } from "./up-to-date";

const schema = schemaFiles.map((file) => new URL(`../schema/${file}`, import.meta.url));
const textsOf = (scripts: URL[]) => scripts.map((script) => readFileSync(script, "utf8"));

/** Tables, rules and, unless there are rows to bring, the sample people. */
export const filling =
  ({ sampleData, demoPassword, databaseUrl, dataDir }: Settings): Fill =>
  async (db, bringRows) => {
    await loadSchema((script) => db.run(script));
    if (bringRows) await bringRows();
    else if (sampleData) await seed(db, { password: demoPassword ?? usualDemoPassword, now: new Date() });
    if (!databaseUrl) await keepSeed(db);
    else if (!bringRows && existsSync(join(dataDir, "db"))) {
      console.log(
        `The database was empty. The people of the embedded one stay in ${join(dataDir, "db")}: docs/running-it.md says how they move.`,
      );
    }
  };

async function openServer(url: string, settings: Settings): Promise<Database> {
  const server = new PostgresServer(url);
  try {
    server.madeBy = await bringUpToDate(server, textsOf(schema), filling(settings));
    return new Database(server, bounds.seconds.server);
  } catch (error) {
    await server.close();
    throw error instanceof DatabaseUnusable ? error : new DatabaseUnusable((error as Error).message, error);
  }
}

async function openFolder(folder: string): Promise<Database> {
  try {
    return await Database.open(folder);
  } catch (error) {
    throw new DatabaseUnusable(
      `${folder} can't be opened, and stays as it is. Another version of the embedded database may have made it. ` +
        "Go on with the version of Vornacle that did, or name another folder with DATA_DIR to begin anew.",
      error,
    );
  }
}

/** The folder of an earlier version stays beside the new one until its owner deletes it. */
async function openEmbedded(dataDir: string, settings: Settings): Promise<Database> {
  const folder = join(dataDir, "db");
  const unfinished = `${folder}-unfinished`;
  rmSync(unfinished, { recursive: true, force: true });
  if (!existsSync(folder)) {
    await (await Database.open(unfinished)).close();
    renameSync(unfinished, folder);
  }
  const db = await openFolder(folder);
  const earlier = `${folder}-until-${new Date().toISOString().replace(/\D/g, "").slice(0, 14)}`;
  try {
    await bringUpToDate(db.engine, textsOf([...schema, seedCopyScript]), filling(settings), () => {
      cpSync(folder, unfinished, { recursive: true, mode: constants.COPYFILE_FICLONE });
      renameSync(unfinished, earlier);
    });
  } catch (error) {
    await db.close();
    rmSync(earlier, { recursive: true, force: true });
    throw error;
  }
  if (existsSync(earlier))
    console.log(`The earlier database lies in ${earlier}. Delete it when you no longer need it.`);
  await catchUp(db);
  return db;
}

/** Opens the database of the server or the data folder. An empty one is filled, and one of an earlier version kept up. */
export async function openDatabase(settings: Settings): Promise<Database> {
  const { databaseUrl, dataDir } = settings;
  if (databaseUrl) return openServer(databaseUrl, settings);
  if (dataDir !== "memory") return openEmbedded(dataDir, settings);
  const db = await Database.open(null);
  await filling(settings)(db);
  return db;
}
