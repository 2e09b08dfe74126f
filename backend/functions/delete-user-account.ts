import { rm } from "node:fs/promises";
import { join } from "node:path";
import type { Handler } from "../server/backend";
import { inTurn } from "../server/database";
import { json } from "../server/http";
import { signedInUser } from "../server/signed-in-user";

const lock = (table: string, whose: string) => `select from ${table} where ${whose} order by id for update`;
const mine = "user_id = auth.uid()";
const toMeOrFromMe = `${mine} or provider_id = my_provider()`;

/**
 * What falls or changes with an account, in the order in which others take the same rows. A decision holds its row and then
 * tells the user; a signal's end holds the signal and then the provider. Then the account itself, so that no upload slips
 * in between.
 */
const held = [
  lock("crypto_payments", toMeOrFromMe),
  lock("provider_subscription_payments", toMeOrFromMe),
  lock("payout_requests", mine),
  lock("price_alerts", mine),
  lock("refund_requests", mine),
  lock("referrals", "referrer_id = auth.uid()"),
  lock("kyc_submissions", mine),
  lock("ban_appeals", mine),
  lock("user_bans", mine),
  "select from user_roles where user_id = auth.uid() order by role for update",
  lock("content_appeals", mine),
  lock("provider_violations", "provider_id = my_provider()"),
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
    await inTurn(sql, "account deletion"); // two users' rows name each other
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
