import { chmodSync, existsSync, mkdirSync, statSync } from "node:fs";
import type { Backend } from "./backend";
import { DatabaseUnusable } from "./database";
import { locks } from "./postgres-server";
import { digestOf } from "./secrets";

/** Makes the data folder, or closes an open one, so that only its owner can read what people write to each other. */
export function closeDataFolder(folder: string): void {
  mkdirSync(folder, { recursive: true });
  if ((statSync(folder).mode & 0o077) === 0) return;
  try {
    chmodSync(folder, 0o700);
  } catch (error) {
    console.warn(`Others on this machine may open ${folder}, and it can't be closed: ${(error as Error).message}`);
  }
}

/**
 * Refuses to start where the uploaded files or the keys of the database are missing. All would seem well otherwise,
 * while everybody is signed out and finds no file.
 */
export async function checkDataFolder({ db, settings, filesDir, filesKey }: Backend, secret: string): Promise<void> {
  const { dataDir, databaseUrl } = settings;
  await db.engine.transaction(async ({ query, exec }) => {
    const [stored] = (await query("select count(*)::int as files from storage.objects")).rows;
    if (stored?.files && !existsSync(filesDir)) {
      throw new DatabaseUnusable(
        `its ${stored.files} uploaded files aren't in ${filesDir}. Is the folder lost, or not mounted? Put it back from the ` +
          "backup. If they are lost for good, make an empty folder of that name.",
      );
    }
    if (!databaseUrl) return; // database and keys lie in one folder

    await exec(`
      select pg_advisory_xact_lock(${locks.filling});
      create table if not exists backend.keys (name text primary key, digest text not null)`);
    /**
     * Compares a key with the one that the database knows by its digest. The first one that it sees is its own from
     * then on.
     */
    const check = async (name: string, key: string, trouble: string) => {
      const [known] = (await query("select digest from backend.keys where name = $1", [name])).rows;
      if (known && known.digest !== digestOf(key)) {
        const end = `If it is lost for good, run "delete from backend.keys where name = '${name}'" in the database.`;
        throw new DatabaseUnusable(`${trouble} ${end}`);
      }
      if (!known && key) await query("insert into backend.keys values ($1, $2)", [name, digestOf(key)]);
    };
    const lostFolder = `its keys aren't in ${dataDir}. Is the folder lost, or not mounted? Put secret.json back from the backup.`;
    await check("sessions", secret, lostFolder);
    await check("files", filesKey?.toString("hex") ?? "", "FILES_KEY isn't the one that sealed its private files.");
  });
}
