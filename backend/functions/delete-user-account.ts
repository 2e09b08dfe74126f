import { rm } from "node:fs/promises";
import { join } from "node:path";
import { isInQueue, workThrough } from "../engine/work-through";
import type { Backend, Handler } from "../server/backend";
import { type Caller, inTurn } from "../server/database";
import { json } from "../server/http";
import { log } from "../server/log";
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
  lock("provider_applications", mine),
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

/** Rows of one table that go with an account in one step. */
const mostAtOnce = 1000;

/** Its rows go with it by their foreign keys, its files here. */
async function endAccount(backend: Backend, user: Caller): Promise<void> {
  const files = await backend.db.as(user, async (sql) => {
    await inTurn(sql, "account deletion"); // two users' rows name each other
    for (const statement of held) await sql(statement);
    const stored = await sql<{ id: string }>("delete from storage.objects where owner = auth.uid() returning id");
    await sql("delete from auth.users where id = auth.uid()");
    return stored;
  });
  const removals = files.map(({ id }) => rm(join(backend.filesDir, id), { force: true }));
  // The account is gone by now, whatever the disk says.
  await Promise.all(removals).catch((error) => log("delete-user-account", error));
}

/** Nobody signs in with it any more. A last administrator is refused here, as at the end. */
const close = [
  "delete from user_roles where user_id = auth.uid()",
  "delete from auth.sessions where user_id = auth.uid()",
  "update auth.users set closed_at = now() where id = auth.uid()",
];

/** Ends an account for good. One with very many rows is closed, and the engine takes them away. */
export const deleteUserAccount: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const isClosed = await backend.db.as(user, async (sql) => {
    const [account] = await sql("select goes_in_lots(auth.uid(), ($1::text)::int) as is_large", [String(mostAtOnce)]);
    if (account?.is_large) for (const statement of close) await sql(statement);
    return account?.is_large === true;
  });
  if (!isClosed) await endAccount(backend, user);
  return json({ success: true });
};

const closedAccount = `
  select id as key from auth.users where closed_at is not null and ${isInQueue("closed accounts", "id::text")}
  order by closed_at limit 1`;

/** Takes away some rows of a closed account, and at last the account. Says whether there was one. */
export function clearClosedAccount(backend: Backend): Promise<boolean> {
  return workThrough<{ key: string }>(backend.db, "closed accounts", closedAccount, async ({ key }) => {
    const takeSome = "select take_away_some(($1::text)::uuid, ($2::text)::int) as is_more";
    const [taken] = await backend.db.service((sql) => sql(takeSome, [key, String(mostAtOnce)]));
    if (!taken?.is_more) await endAccount(backend, { role: "service_role", claims: { sub: key } });
  });
}
