import { rm } from "node:fs/promises";
import { join } from "node:path";
import type { Backend, Handler } from "../server/backend";
import { type Caller, inTurn } from "../server/database";
import { json } from "../server/http";
import { log } from "../server/log";
import { signedInUser } from "../server/signed-in-user";
import { isInQueue, workThrough } from "../server/work-through";

const lock = (table: string, whose: string) => `select from ${table} where ${whose} order by id for update`;
const mine = "user_id = auth.uid()";
const toMeOrFromMe = `${mine} or provider_id = my_provider()`;

/**
 * Locks the rows that are deleted or changed with an account, in the order in which other requests lock them: otherwise
 * they could wait for each other. A decision locks its row before it tells the user, and a signal's end locks the
 * signal before the provider. The account comes last, so that no upload slips in.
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

/** The most rows of one table that are deleted together with an account. */
const mostAtOnce = 1000;

/** Deletes an account. Its rows go with it by their foreign keys, but its files have to be deleted here. */
async function endAccount(backend: Backend, user: Caller): Promise<void> {
  const files = await backend.db.as(user, async (sql) => {
    await inTurn(sql, "account deletion"); // two users' rows name each other
    for (const statement of held) await sql(statement);
    const stored = await sql<{ id: string }>("delete from storage.objects where owner = auth.uid() returning id");
    await sql("delete from auth.users where id = auth.uid()");
    return stored;
  });
  const removals = files.map(({ id }) => rm(join(backend.filesDir, id), { force: true }));
  // The account is deleted by now, so a file that can't be removed is no error for its user.
  await Promise.all(removals).catch((error) => log("delete-user-account", error));
}

/** Closes an account, so that nobody can sign in with it any more. The last administrator is refused here already. */
const close = [
  "delete from user_roles where user_id = auth.uid()",
  "delete from auth.sessions where user_id = auth.uid()",
  "update auth.users set closed_at = now() where id = auth.uid()",
];

/** Deletes an account. One with very many rows is only closed here, and the engine deletes it step by step. */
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

/** Deletes some rows of a closed account or, once few are left, the account itself. Answers whether there was one. */
export function clearClosedAccount(backend: Backend): Promise<boolean> {
  return workThrough<{ key: string }>(backend.db, "closed accounts", closedAccount, async ({ key }) => {
    const takeSome = "select take_away_some(($1::text)::uuid, ($2::text)::int) as is_more";
    const [taken] = await backend.db.service((sql) => sql(takeSome, [key, String(mostAtOnce)]));
    if (!taken?.is_more) await endAccount(backend, { role: "service_role", claims: { sub: key } });
  });
}
