import { constants, cpSync, mkdirSync, mkdtempSync, readdirSync, rmSync } from "node:fs";
import { join } from "node:path";
import { Database } from "../server/database";
import { isRunning } from "../server/folder-lock";
import { stateName } from "../server/state-name";
import { cachedBuild } from "./build-cache";
import { type TemplateName, templates } from "./database-templates";

const copies = join(import.meta.dirname, "../../.cache/database-copies");

/** Makes a new folder for this process, and removes those of processes that were killed. */
function ownFolder(): string {
  mkdirSync(copies, { recursive: true });
  for (const name of readdirSync(copies)) {
    if (!isRunning(Number.parseInt(name, 10))) rmSync(join(copies, name), { recursive: true, force: true });
  }
  return mkdtempSync(join(copies, `${process.pid}-`));
}

/** Answers the folder of a database that is filled once for all test processes. */
export const prepareTemplate = (name: TemplateName): Promise<string> =>
  cachedBuild({
    kind: name,
    state: stateName(templates[name].sources()),
    keep: 2,
    script: join(import.meta.dirname, "fill-template.ts"),
    args: [name],
  });

/**
 * Opens a copy, which is deleted when it is closed: on the server of TEST_DATABASE_URL, or else an embedded one on the
 * disk, where it opens faster and takes half the memory of one without a folder.
 */
export async function openCopy(name: TemplateName): Promise<Database> {
  if (process.env.TEST_DATABASE_URL) {
    const { openServerCopy } = await import("./server-databases");
    return openServerCopy(process.env.TEST_DATABASE_URL, name);
  }
  const template = await prepareTemplate(name);
  const folder = ownFolder();
  cpSync(template, folder, { recursive: true, mode: constants.COPYFILE_FICLONE });
  const db = await Database.open(folder);
  const close = async () => {
    await db.engine.close();
    rmSync(folder, { recursive: true, force: true });
  };
  return Object.assign(db, { close });
}
