import { z } from "zod";
import type { Backend } from "../server/backend";
import { sendQuietly } from "../server/mail/send-mail";
import { isInQueue, workThrough } from "../server/work-through";

/** Messages to us that weren't handed on yet, however old they are: nobody would find them in the table. */
const unreadTickets = `
  select key, form, plain_name(name) as name, email, subject, message, account
  from (
    select 'ticket-' || t.id as key, 'Contact form' as form, name, t.email, subject, message, u.email as account, t.created_at
    from support_tickets t left join auth.users u on u.id = t.user_id
    union all
    select 'feedback-' || f.id, 'Feedback form', coalesce(nullif(full_name, ''), username, 'a member'), u.email,
      rating || ' of 5', comment, u.email, f.created_at
    from feedback_submissions f join auth.users u on u.id = f.user_id left join profiles p on p.user_id = f.user_id
  ) written
  where not exists (select from email_queue where idempotency_key = written.key)
    and ${isInQueue("support tickets", "written.key")}
  order by created_at limit 20`;

interface Ticket {
  key: string;
  form: string;
  name: string;
  email: string;
  subject: string | null;
  message: string | null;
  account: string | null;
}

/**
 * Mails us what people write with the contact and feedback forms. It begins with who wrote it, since the mail comes
 * from our own address.
 */
export async function handOnTickets(backend: Backend): Promise<void> {
  const { supportEmail } = backend.settings;
  if (!supportEmail) return;
  await workThrough<Ticket>(backend.db, "support tickets", unreadTickets, (ticket) => {
    const { key, form, name, email, subject, message, account } = ticket;
    const isAddress = z.email().safeParse(email).success; // the form checks it, but requests can come without the form
    return sendQuietly(backend, {
      to: supportEmail,
      template: "support-ticket",
      subject: `${form}: ${subject || `a message from ${name}`}`,
      paragraphs: [
        `Written with the ${form.toLowerCase()} by ${name}, ${email}, ${account ? `signed in as ${account}` : "not signed in"}:`,
        { by: name, quote: message || "No comment" },
      ],
      replyTo: isAddress ? { name, address: email } : undefined,
      idempotencyKey: key,
    });
  });
}

/** On the newsletter's list since yesterday at the earliest, and not welcomed yet. */
const newReaders = `
  select key, email
  from (
    select 'checklist-' || encode(sha256(convert_to(email, 'UTF8')), 'hex') as key, email, subscribed_at
    from email_subscribers where subscribed_at > now() - interval '1 day'
  ) reader
  where not exists (select from email_queue where idempotency_key = reader.key) and ${isInQueue("newsletter", "reader.key")}
  order by subscribed_at limit 20`;

/** The short form of the pages on managing risk and on keeping a journal. */
const checklist = [
  `Before the trade
☐ I know what I lose if I am wrong: 1% of my account, 2% at the most.
☐ That amount and the distance to the stop tell the size of my position.
☐ The stop stands where the idea is refuted, and I enter it together with the order.
☐ The target is further away than the stop.`,
  `While it runs
☐ I never move the stop further away.
☐ I don't push the target away because the trade is going well.`,
  `Afterwards
☐ I write down the prices that I really got, and why I took the trade.
☐ Once a week I read all my trades, the lost ones first, and change one thing.`,
];

/** Sends new readers of the newsletter the checklist that its forms promise, with a link that ends the newsletter. */
export async function welcomeReaders(backend: Backend): Promise<void> {
  await workThrough<{ key: string; email: string }>(backend.db, "newsletter", newReaders, ({ key, email }) =>
    sendQuietly(backend, {
      to: email,
      template: "trading-checklist",
      subject: "Your trading checklist",
      paragraphs: [
        "Welcome to Vornacle. Here is the checklist for your next trade.",
        ...checklist,
        "This address was left on our site for news about trading. If it wasn't you, the last link takes it off the list.",
      ],
      action: { label: "How to size a trade", href: `${backend.settings.siteOrigin}/knowledge/risk-management` },
      list: "newsletter",
      idempotencyKey: key,
    }),
  );
}
