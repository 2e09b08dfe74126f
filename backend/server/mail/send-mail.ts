import type { Backend } from "../backend";
import type { Sql } from "../database";
import { Refusal } from "../http";
import { newSecret } from "../secrets";
import { isForOthers } from "../settings";
import { type Letter, letterHtml, letterText } from "./letter";

export interface Mail extends Omit<Letter, "unsubscribe"> {
  /** Read from the database, never from a request. */
  to: string;
  template: string;
  subject: string;
  /**
   * The list that the reader can leave by a link in the mail. A mail without a list is about the reader's own affairs,
   * such as a payment, and is always sent.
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
 * Puts a mail into the queue, from which the post office sends it; on a developer's machine without a mail server it
 * counts as sent at once. People who have left its list don't get it. A mail that failed may be tried again.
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
    // For the button of mail programs, which sends a form to this address.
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

/** Queues a mail for somebody who waits for the outcome: a failure is an error. */
export async function sendMail(backend: Backend, mail: Mail): Promise<void> {
  if (!mail.to) return; // no address was set for the operator
  const status = await backend.db.service((sql) => queueMail(sql, backend, mail));
  if (status === "failed") throw new Refusal(500, "The email could not be delivered");
}

/** Queues a mail that nobody waits for: an address that takes no mail is no error. */
export const sendQuietly = (backend: Backend, mail: Mail): Promise<void> =>
  sendMail(backend, mail).catch((error) => {
    if (!(error instanceof Refusal)) throw error;
  });
