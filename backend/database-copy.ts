import { constants, cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { madeOnce } from "./made-once";
import { Database } from "./server/database";
import { isRunning } from "./server/folder-lock";
import { stateName } from "./server/state-name";

const copies = join(import.meta.dirname, "../.cache/database-copies");

/** Everything in a folder that makes the content of a database. */
export function sourcesIn(folder: string): string[] {
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" }).sort();
  return files
    .filter((file) => /(?<!\.test)\.(sql|ts)$/.test(file))
    .map((file) => file + readFileSync(join(folder, file), "utf8"));
}

/** A new folder of this process. Those of processes that were killed go. */
function ownFolder(): string {
  mkdirSync(copies, { recursive: true });
  for (const name of readdirSync(copies)) {
    if (!isRunning(Number.parseInt(name, 10))) rmSync(join(copies, name), { recursive: true, force: true });
  }
  return mkdtempSync(join(copies, `${process.pid}-`));
}

interface Original {
  kind: string;
  /** Everything that decides what is in the database. */
  sources: string[];
  fill: (db: Database) => Promise<void>;
}

/**
 * Opens a copy of a database that is filled once for all test processes. It lies on the disk, where it opens faster
 * and takes half the memory of one without a folder, and is gone when it is closed.
 */
export async function openCopy({ kind, sources, fill }: Original): Promise<Database> {
  const original = await madeOnce({
    kind,
    state: stateName(sources),
    keep: 2,
    make: async (folder) => {
      const db = await Database.open(folder);
      await fill(db);
      await db.run("checkpoint");
      await db.close();
    },
  });
  const folder = ownFolder();
  cpSync(original, folder, { recursive: true, mode: constants.COPYFILE_FICLONE });
  const db = await Database.open(folder);
  const close = async () => {
    await db.engine.close();
    rmSync(folder, { recursive: true, force: true });
  };
  return Object.assign(db, { close });
}
