import type { Backend } from "../server/backend";
import type { Sql } from "../server/database";
import { Refusal } from "../server/http";
import { type Letter, letterHtml, letterText } from "../server/mail/letter";
import { newSecret } from "../server/secrets";
import { isForOthers } from "../server/settings";

export interface Mail extends Omit<Letter, "unsubscribe"> {
  /** Read from the database, never from a request. */
  to: string;
  template: string;
  subject: string;
  /**
   * What its reader can end with the link in it. Without one it is about their own affairs, such as a payment, and goes out
   * whatever they have ended.
   */
  list?: "alerts" | "newsletter";
  /** Who gets the answer, if it isn't us. */
  replyTo?: { name: string; address: string };
  /** A mail with a key is sent once, however often it is asked for. */
  idempotencyKey?: string;
}

/** On a developer's machine an address that begins with "bounce" refuses its mail, so that a failure can be seen. */
const playedStatus = (to: string) => (to.startsWith("bounce") ? "failed" : "sent");

const tokenOf = `
  insert into email_unsubscribes (token, email, list) values ($1, $2, $3)
  on conflict (email, list) do update set email = excluded.email
  returning token, gets_letters(list, email) as is_wanted`;

/**
 * Puts a mail into the queue, which the post office empties; without a mail server it waits, and on a developer's
 * machine it counts as sent at once. Nobody gets what they have ended. One that failed may be tried again.
 */
export async function queueMail(
  sql: Sql,
  { settings, origin }: Backend,
  mail: Mail,
): Promise<"pending" | "sent" | "failed"> {
  const status = settings.smtpUrl || isForOthers(settings) ? "pending" : playedStatus(mail.to);
  const [listed] = mail.list ? await sql(tokenOf, [newSecret().secret, mail.to, mail.list]) : [];
  if (listed && !listed.is_wanted) return status;
  const query = listed && `?token=${listed.token}`;
  const letter = { ...mail, unsubscribe: listed && `${settings.siteOrigin}/unsubscribe${query}` };
  const payload = {
    subject: mail.subject,
    html: letterHtml(letter),
    text: letterText(letter),
    link: mail.action?.href ?? null,
    unsubscribe: letter.unsubscribe ?? null,
    // For mail programs with a button of their own, which send a form there.
    unsubscribeAtOnce: listed && `${settings.publicUrl ?? origin}/functions/v1/handle-email-unsubscribe${query}`,
    replyTo: mail.replyTo,
  };
  await sql(
    `insert into email_queue (recipient, template, payload, idempotency_key, status, sent_at)
     values ($1, $2, ($3::text)::jsonb, $4, $5, case when $5 = 'sent' then now() end)
     on conflict (idempotency_key) do update
       set recipient = excluded.recipient, status = excluded.status, sent_at = excluded.sent_at, payload = excluded.payload, created_at = now(), try_at = now()
       where email_queue.status = 'failed'`,
    [mail.to, mail.template, JSON.stringify(payload), mail.idempotencyKey ?? null, status],
  );
  return status;
}

/** The same for somebody who waits for it. */
export async function sendMail(backend: Backend, mail: Mail): Promise<void> {
  if (!mail.to) return; // the operator, who has named no address
  const status = await backend.db.service((sql) => queueMail(sql, backend, mail));
  if (status === "failed") throw new Refusal(500, "The email could not be delivered");
}

/** The same where nobody waits for it: an address that takes no mail is no fault of ours. */
export const sendQuietly = (backend: Backend, mail: Mail): Promise<void> =>
  sendMail(backend, mail).catch((error) => {
    if (!(error instanceof Refusal)) throw error;
  });
