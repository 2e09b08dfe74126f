import { z } from "zod";
import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { jsonBody } from "../server/json-body";
import { sendMail } from "../server/mail/send-mail";

const order = z.object({
  templateName: z.string().catch(""),
  recipientEmail: z.string().catch(""),
  idempotencyKey: z.string().catch(""),
});

/**
 * Welcomes a new user, once. Anybody can call this without a session, so a mail goes out only where id and address
 * belong to the same account. The address isn't confirmed yet and may be a stranger's, so the mail holds fixed words
 * alone and no name.
 */
export const sendTransactionalEmail: Handler = async (request, backend) => {
  const { templateName, recipientEmail, idempotencyKey } = await jsonBody(request, order);
  if (templateName !== "welcome-email") return json({ success: true });
  const [account] = await backend.db.service((sql) =>
    sql("select email from auth.users where 'welcome-' || id = $1 and email = lower(trim($2))", [
      idempotencyKey,
      recipientEmail,
    ]),
  );
  if (account) {
    await sendMail(backend, {
      to: account.email,
      template: templateName,
      subject: "Welcome to Vornacle",
      paragraphs: [
        "Hi,",
        "Your account is ready. Confirm your address with the link in our other mail, then find a provider to follow.",
        "If you didn't sign up, ignore both mails.",
      ],
      action: { label: "Open Vornacle", href: `${backend.settings.siteOrigin}/dashboard` },
      list: "alerts",
      idempotencyKey,
    });
  }
  return json({ success: true });
};
