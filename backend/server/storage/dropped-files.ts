import { rm } from "node:fs/promises";
import { join } from "node:path";
import type { Backend } from "../backend";
import { isInQueue, workThrough } from "../work-through";

const dropped = `
  select id as key from storage.objects where is_dropped and ${isInQueue("dropped files", "id::text")} limit 100`;

/** Takes files off the disk that reach nobody any more, and only then their rows: what fails is tried again. */
export const removeDroppedFiles = ({ db, filesDir }: Backend): Promise<boolean> =>
  workThrough<{ key: string }>(db, "dropped files", dropped, async ({ key }) => {
    await rm(join(filesDir, key), { force: true });
    await db.service((sql) => sql("delete from storage.objects where id = ($1::text)::uuid", [key]));
  });
