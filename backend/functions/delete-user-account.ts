import { rm } from "node:fs/promises";
import { join } from "node:path";
import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { signedInUser } from "../server/signed-in-user";

/** Ends an account for good. Its rows go with it by their foreign keys, its files here. */
export const deleteUserAccount: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const files = await backend.db.as(user, async (sql) => {
    await sql("select from auth.users where id = auth.uid() for update"); // no upload slips in between
    const stored = await sql<{ id: string }>("delete from storage.objects where owner = auth.uid() returning id");
    await sql("delete from auth.users where id = auth.uid()");
    return stored;
  });
  await Promise.all(files.map(({ id }) => rm(join(backend.filesDir, id), { force: true })));
  return json({ success: true });
};
