import { rm } from "node:fs/promises";
import { join } from "node:path";
import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { signedInUser } from "../server/signed-in-user";

/**
 * What falls or changes with an account, in the order in which a signal's end takes the same rows: its own signals, then
 * its own provider and those it follows. Then the account itself, so that no upload slips in between.
 */
const held = [
  "select from signals where provider_id = my_provider() order by id for update",
  `select from providers
   where id = my_provider() or id in (select provider_id from provider_followers where user_id = auth.uid())
   order by id for update`,
  "select from auth.users where id = auth.uid() for update",
];

/** Ends an account for good. Its rows go with it by their foreign keys, its files here. */
export const deleteUserAccount: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const files = await backend.db.as(user, async (sql) => {
    for (const statement of held) await sql(statement);
    const stored = await sql<{ id: string }>("delete from storage.objects where owner = auth.uid() returning id");
    await sql("delete from auth.users where id = auth.uid()");
    return stored;
  });
  const removals = files.map(({ id }) => rm(join(backend.filesDir, id), { force: true }));
  // The account is gone by now, whatever the disk says.
  await Promise.all(removals).catch((error) => console.error("[delete-user-account]", error));
  return json({ success: true });
};
