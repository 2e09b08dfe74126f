/*
 * Files an appeal for somebody who proves who they are by password instead of a session. The body
 * is checked first, then the password, and the insert itself picks the ban. When it adds no row, a
 * second query finds out why, and the refusal says so.
 */
import { z } from "zod";
import type { Handler } from "../server/backend";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { credentials, withPassword } from "../server/sign-in/with-password";

/**
 * Trimming comes before both limits, so blanks neither pass as a reason nor use up its length.
 */
const words = z.object({ reason: z.string().trim().min(1, "Please say why").max(2000, "Your appeal is too long") });

/** Appeals against the ban that lasts longest, of those without an appeal. */
const appeal = `
  insert into ban_appeals (user_id, ban_id, reason)
  select user_id, id, $2 from user_bans b
  where user_id = ($1::text)::uuid and holds_ban(is_active, ban_type, expires_at)
    and not exists (select from ban_appeals where ban_id = b.id and status <> 'approved')
  order by ban_type = 'permanent' desc, expires_at desc nulls first, created_at desc limit 1
  on conflict do nothing returning id`;

/** Banned people get no session, so each appeal comes with the password. */
export const appealBan: Handler = async (request, backend) => {
  const { reason, ...typed } = await jsonBody(request, credentials.extend(words.shape));
  await withPassword(request, backend, typed, async (sql, { id }) => {
    // No row means that no ban holds, or that each one that does has an appeal not yet approved.
    if ((await sql(appeal, [id, reason])).length > 0) return;
    const [ban] = await sql("select is_banned(($1::text)::uuid) as holds", [id]);
    throw ban?.holds
      ? new Refusal(409, "You have appealed already. The answer comes by email.")
      : new Refusal(409, "Your account is open again. You can sign in.");
  });
  // The answer is empty on purpose: nothing in it can serve as a session.
  return json({});
};
