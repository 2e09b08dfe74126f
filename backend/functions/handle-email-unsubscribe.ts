import { z } from "zod";
import type { Handler } from "../server/backend";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";

const alreadyOff = "already_unsubscribed";

const addressOf = "select email, list, gets_letters(list, email) as is_on from email_unsubscribes where token = $1";

/** Our page sends the token in its body. The button of a mail program sends a form, with the token in the address. */
async function sentToken(request: Request, url: URL): Promise<string> {
  const token = url.searchParams.get("token");
  if (token) return token;
  if (request.headers.get("content-type")?.startsWith("application/x-www-form-urlencoded")) {
    return new URLSearchParams(await request.text()).get("token") ?? "";
  }
  return (await jsonBody(request, z.object({ token: z.string() }))).token;
}

/**
 * Ends the mails of the list that a token stands for. A GET request changes nothing, since the scanners of mail servers
 * open every link.
 */
export const handleEmailUnsubscribe: Handler = async (request, { db }, url) => {
  if (request.method === "GET") {
    const [address] = await db.service((sql) => sql(addressOf, [url.searchParams.get("token") ?? ""]));
    if (!address) return json({ valid: false });
    return json(address.is_on ? { valid: true, list: address.list } : { valid: false, reason: alreadyOff });
  }
  if (request.method !== "POST") throw new Refusal(405, "Send GET or POST");
  const token = await sentToken(request, url);
  const address = await db.service(async (sql) => {
    const [found] = await sql(addressOf, [token]);
    if (found?.is_on) await sql("select end_letters($1, $2)", [found.list, found.email]);
    return found;
  });
  if (!address) return json({ success: false });
  return json(address.is_on ? { success: true } : { success: false, reason: alreadyOff });
};
