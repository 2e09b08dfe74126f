import { rm } from "node:fs/promises";
import { join } from "node:path";
import type { Backend } from "../backend";

/** Takes files off the disk that reach nobody any more, and only then their rows: what fails is tried again. */
export async function removeDroppedFiles({ db, filesDir }: Backend): Promise<void> {
  const dropped = await db.service((sql) => sql("select id from storage.objects where is_dropped limit 100"));
  for (const { id } of dropped) {
    await rm(join(filesDir, id), { force: true });
    await db.service((sql) => sql("delete from storage.objects where id = ($1::text)::uuid", [id]));
  }
}
