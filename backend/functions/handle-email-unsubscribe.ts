import { z } from "zod";
import type { Handler } from "../server/backend";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";

const alreadyOff = "already_unsubscribed";

/** Who left once can have signed up for the newsletter since. */
const addressOf = `
  select email, unsubscribed_at is null or exists (select from email_subscribers s where lower(s.email) = lower(u.email)) as is_on
  from email_unsubscribes u where token = $1`;

/**
 * Takes the address behind a mailed token off the list. Opening the link only asks: the scanners of mail servers open
 * every link, too.
 */
export const handleEmailUnsubscribe: Handler = async (request, { db }, url) => {
  if (request.method === "GET") {
    const [address] = await db.service((sql) => sql(addressOf, [url.searchParams.get("token") ?? ""]));
    if (!address) return json({ valid: false });
    return json(address.is_on ? { valid: true } : { valid: false, reason: alreadyOff });
  }
  if (request.method !== "POST") throw new Refusal(405, "Send GET or POST");
  const { token } = await jsonBody(request, z.object({ token: z.string() }));
  const [address] = await db.service((sql) =>
    sql(
      `with address as (${addressOf}),
         off_newsletter as (delete from email_subscribers s using address a where lower(s.email) = lower(a.email)),
         off_all as (update email_unsubscribes set unsubscribed_at = now() where token = $1 and unsubscribed_at is null)
       select is_on from address`,
      [token],
    ),
  );
  if (!address) return json({ success: false });
  return json(address.is_on ? { success: true } : { success: false, reason: alreadyOff });
};
