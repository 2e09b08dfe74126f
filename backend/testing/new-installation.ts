import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Settings } from "../server/settings";

export interface Installation {
  settings: Pick<Settings, "dataDir" | "databaseUrl">;
  remove: () => Promise<void>;
}

/** An empty data folder as an operator has it, with a database of its own on the server of TEST_DATABASE_URL, if there is one. */
export async function newInstallation(): Promise<Installation> {
  const dataDir = mkdtempSync(join(tmpdir(), "vornacle-data-"));
  const server = process.env.TEST_DATABASE_URL;
  const database = server ? await (await import("./server-databases")).newOwnDatabase(server) : null;
  const remove = async () => {
    rmSync(dataDir, { recursive: true, force: true });
    await database?.remove();
  };
  return { settings: { dataDir, databaseUrl: database?.url ?? null }, remove };
}
