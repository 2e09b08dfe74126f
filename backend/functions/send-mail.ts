import type { Backend } from "../server/backend";
import { Refusal } from "../server/http";
import { type Letter, letterHtml } from "../server/mail/letter-html";
import { newSecret } from "../server/secrets";

export interface Mail extends Letter {
  /** Read from the database, never from a request. */
  to: string;
  template: string;
  subject: string;
  /** About the recipient's own application, payment or payout: it goes out to those, too, who left the list. */
  isOwnAffair?: boolean;
  /** The recipient has just asked for it: it goes out to those, too, who left the list before. */
  isAskedFor?: boolean;
  /** Who gets the answer, if it isn't us. */
  replyTo?: { name: string; address: string };
  /** A mail with a key is sent once, however often it is asked for. */
  idempotencyKey?: string;
}

/** On a developer's machine an address that begins with "bounce" refuses its mail, so that a failure can be seen. */
const playedStatus = (to: string) => (to.startsWith("bounce") ? "failed" : "sent");

/**
 * Puts a mail into the queue, which the post office empties; without a mail server it counts as sent at once, and on a
 * database server it waits. Addresses that left the list get nothing but their own affairs. One that failed may be tried
 * again.
 */
export async function sendMail({ db, settings }: Backend, mail: Mail): Promise<void> {
  if (!mail.to) return; // the operator, who has named no address
  const status = settings.smtpUrl || settings.databaseUrl ? "pending" : playedStatus(mail.to);
  await db.service(async (sql) => {
    const [listed] = await sql(
      `insert into email_unsubscribes (token, email) values ($1, $2)
       on conflict (email) do update set email = excluded.email
       returning token, unsubscribed_at`,
      [newSecret().secret, mail.to],
    );
    if (listed?.unsubscribed_at && !mail.isOwnAffair && !mail.isAskedFor) return;
    const unsubscribe = mail.isOwnAffair ? undefined : `${settings.siteOrigin}/unsubscribe?token=${listed?.token}`;
    const payload = {
      subject: mail.subject,
      html: letterHtml(mail, unsubscribe),
      link: mail.action?.href ?? null,
      unsubscribe: unsubscribe ?? null,
      replyTo: mail.replyTo,
    };
    await sql(
      `insert into email_queue (recipient, template, payload, idempotency_key, status, sent_at)
       values ($1, $2, ($3::text)::jsonb, $4, $5, case when $5 = 'sent' then now() end)
       on conflict (idempotency_key) do update
         set status = excluded.status, sent_at = excluded.sent_at, payload = excluded.payload, created_at = now(), try_at = now()
         where email_queue.status = 'failed'`,
      [mail.to, mail.template, JSON.stringify(payload), mail.idempotencyKey ?? null, status],
    );
  });
  if (status === "failed") throw new Refusal(500, "The email could not be delivered");
}

/** The same where nobody waits for it: an address that takes no mail is no fault of ours. */
export const sendQuietly = (backend: Backend, mail: Mail): Promise<void> =>
  sendMail(backend, mail).catch((error) => {
    if (!(error instanceof Refusal)) throw error;
  });
