import { z } from "zod";
import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { jsonBody } from "../server/json-body";
import { mailLink } from "../server/sign-in/mailed-links";

/**
 * Mails a link to choose a new password. It leads to the site's own page whatever address the request names: a link
 * to somewhere else would hand the account over. The answer doesn't tell whether there is an account.
 */
export const sendPasswordReset: Handler = async (request, { db, settings }) => {
  const { email } = await jsonBody(request, z.object({ email: z.string() }));
  await db.service(async (sql) => {
    const [account] = await sql("select id, email from auth.users where email = lower(trim($1))", [email]);
    if (account) {
      const { siteOrigin } = settings;
      await mailLink(sql, { userId: account.id, kind: "recovery", to: account.email, siteOrigin });
    }
  });
  return json({ success: true });
};
