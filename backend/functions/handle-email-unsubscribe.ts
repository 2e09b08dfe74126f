import { z } from "zod";
import type { Handler } from "../server/backend";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";

const alreadyOff = "already_unsubscribed";

/**
 * Takes the address behind a mailed token off the list. Opening the link only asks: the scanners of mail servers open
 * every link, too.
 */
export const handleEmailUnsubscribe: Handler = async (request, { db }, url) => {
  if (request.method === "GET") {
    const [listed] = await db.service((sql) =>
      sql("select unsubscribed_at from email_unsubscribes where token = $1", [url.searchParams.get("token") ?? ""]),
    );
    if (!listed) return json({ valid: false });
    return json(listed.unsubscribed_at ? { valid: false, reason: alreadyOff } : { valid: true });
  }
  if (request.method !== "POST") throw new Refusal(405, "Send GET or POST");
  const { token } = await jsonBody(request, z.object({ token: z.string() }));
  const [listed] = await db.service((sql) =>
    sql(
      `with taken_off as (
         update email_unsubscribes set unsubscribed_at = now() where token = $1 and unsubscribed_at is null returning token)
       select exists (select from taken_off) as done from email_unsubscribes where token = $1`,
      [token],
    ),
  );
  if (!listed) return json({ success: false });
  return json(listed.done ? { success: true } : { success: false, reason: alreadyOff });
};
