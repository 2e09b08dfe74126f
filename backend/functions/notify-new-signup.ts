import { z } from "zod";
import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { jsonBody } from "../server/json-body";
import { sendMail } from "../server/mail/send-mail";

/**
 * Tells the operator about a new account, once. New users have no session yet, so nothing in the request is trusted: it
 * only says which account to look up.
 */
export const notifyNewSignup: Handler = async (request, backend) => {
  const { new_user_email } = await jsonBody(request, z.object({ new_user_email: z.string().catch("") }));
  const [account] = await backend.db.service((sql) =>
    sql(
      `select id, email, plain_name(raw_user_meta_data ->> 'full_name') as name
       from auth.users where email = lower(trim($1))`,
      [new_user_email],
    ),
  );
  if (account) {
    await sendMail(backend, {
      to: backend.settings.operatorEmail,
      template: "new-signup",
      subject: "New sign-up",
      paragraphs: [
        `${account.email} has created an account.`,
        account.name ? `The name given for it: “${account.name}”` : "No name was given for it.",
      ],
      idempotencyKey: `new-signup-${account.id}`,
    });
  }
  return json({ success: true });
};
