import type { Backend } from "../server/backend";
import { Refusal } from "../server/http";
import { newSecret } from "../server/secrets";

export interface Mail {
  /** Read from the database, never from a request. */
  to: string;
  template: string;
  subject: string;
  /** Plain text: what people typed is escaped here. */
  paragraphs: string[];
  action?: { label: string; href: string };
  /** A mail with a key is sent once, however often it is asked for. */
  idempotencyKey?: string;
}

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => entities[sign] ?? sign);

function mailHtml({ paragraphs, action }: Mail, unsubscribe: string): string {
  const link = (href: string, label: string) => `<a href="${escapeHtml(href)}">${escapeHtml(label)}</a>`;
  return [
    ...paragraphs.map((text) => `<p>${escapeHtml(text)}</p>`),
    ...(action ? [`<p>${link(action.href, action.label)}</p>`] : []),
    `<p><small>${link(unsubscribe, "Unsubscribe")}</small></p>`,
  ].join("\n");
}

/**
 * Puts a mail into the queue, from which the stand-in "sends" it at once; addresses that left the list get none.
 * An address that begins with "bounce" refuses its mail, so that a failure can be seen. It may be tried again.
 */
export async function sendMail({ db, settings }: Backend, mail: Mail): Promise<void> {
  const status = mail.to.startsWith("bounce") ? "failed" : "sent";
  await db.service(async (sql) => {
    const [listed] = await sql(
      `insert into email_unsubscribes (token, email) values ($1, $2)
       on conflict (email) do update set email = excluded.email
       returning token, unsubscribed_at`,
      [newSecret().secret, mail.to],
    );
    if (listed?.unsubscribed_at) return;
    const unsubscribe = `${settings.siteOrigin}/unsubscribe?token=${listed?.token}`;
    const payload = {
      subject: mail.subject,
      html: mailHtml(mail, unsubscribe),
      link: mail.action?.href ?? null,
      unsubscribe,
    };
    await sql(
      `insert into email_queue (recipient, template, payload, idempotency_key, status, sent_at)
       values ($1, $2, ($3::text)::jsonb, $4, $5, case when $5 = 'sent' then now() end)
       on conflict (idempotency_key) do update
         set status = excluded.status, sent_at = excluded.sent_at, payload = excluded.payload
         where email_queue.status = 'failed'`,
      [mail.to, mail.template, JSON.stringify(payload), mail.idempotencyKey ?? null, status],
    );
  });
  if (status === "failed") throw new Refusal(500, "The email could not be delivered");
}
