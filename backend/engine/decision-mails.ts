/*
 * Finds recent decisions on identity checks and refunds in the database and queues one mail for
 * each. The query names every decision by a kind, which picks the wording from a table of letters,
 * and by a key, which goes into the mail as its idempotency key. The same key is looked up in
 * email_queue on the next run, so a decision already written about is left out. No other record is
 * kept of who has been told.
 */
import type { Backend } from "../server/backend";
import { asSentence } from "../server/mail/letter";
import { sendQuietly } from "../server/mail/send-mail";
import { isInQueue, workThrough } from "../server/work-through";

/** Decisions that have had no mail yet. Those that are older than a day are no news any more. */
const untold = `
  select d.kind, d.detail, u.email, p.full_name as name, d.key from (
    select *, format('%s-%s-%s', kind, id, extract(epoch from at)) as key from (
      select id, user_id, 'identity_' || status as kind, reviewed_at as at, rejection_reason as detail
        from kyc_submissions where status in ('approved', 'rejected')
      union all
      select id, user_id, 'refund_' || status, case status when 'paid' then paid_at else reviewed_at end,
          to_char(amount_paid, 'FM999999990.00')
        from refund_requests r where status in ('approved', 'paid') or status = 'rejected' and not is_granted_otherwise(r)
    ) decided where at > now() - interval '1 day'
  ) d join auth.users u on u.id = d.user_id left join profiles p on p.user_id = u.id
  where not exists (select from email_queue where idempotency_key = d.key) and ${isInQueue("decision mails", "d.key")}`;

interface Letter {
  /**
   * Becomes the subject of the mail as it stands, without the detail.
   */
  subject: string;
  /** `detail` is the reason for a rejection, or the amount of a refund. */
  text: (detail: string | null) => string;
  /**
   * The path is put straight behind the site's origin, so it has to begin with a slash.
   */
  action: { label: string; path: string };
}

/**
 * Shared by the refund letters. An entry that needs another button has to name it after the
 * spread, as refund_rejected does, or this one would win.
 */
const refund = { subject: "Your refund request", action: { label: "See your subscription", path: "/subscription" } };

/**
 * The names must match the kinds that the query builds from a prefix and a status, such as
 * 'refund_' and 'paid'. A status added there needs a letter here, since a kind without one would
 * throw when its letter is taken apart. "satisfies" checks each entry and still keeps the exact
 * names for Decision.
 */
const letters = {
  identity_approved: {
    subject: "Your identity is verified",
    text: () => "Your papers were approved. Your public profile shows it from now on, and you can ask for payouts.",
    action: { label: "See your earnings", path: "/provider/earnings" },
  },
  identity_rejected: {
    subject: "Your identity check",
    // A missing reason becomes an empty string, so that the word "null" never gets into the mail.
    text: (reason) =>
      `Your papers were not approved. ${asSentence(reason ?? "")} Please correct this and hand them in again.`,
    action: { label: "Hand in your papers", path: "/provider/settings?tab=kyc" },
  },
  refund_approved: { ...refund, text: (amount) => `Your refund of $${amount} was approved. We are sending it to you.` },
  refund_paid: { ...refund, text: (amount) => `Your refund of $${amount} was sent and should be in your wallet.` },
  refund_rejected: {
    ...refund,
    text: () => "Your refund request was not approved. Please write to us if you have questions.",
    action: { label: "Write to us", path: "/contact" },
  },
} satisfies Record<string, Letter>;

interface Decision {
  /**
   * Also serves as the template name of the mail.
   */
  kind: keyof typeof letters;
  /**
   * An amount arrives as text with two decimals: 89 becomes "89.00". It is filled in for rejected
   * refunds too, whose letter ignores it.
   */
  detail: string | null;
  email: string;
  name: string | null;
  /**
   * Made of kind, id and the time of the decision. Papers that are rejected and later approved
   * thus get two keys and two mails, while the same decision found again keeps its key.
   */
  key: string;
}

/** Writes to people what staff decided, where a page has promised them a mail and no page of the console sends it. */
export async function tellOfDecisions(backend: Backend): Promise<void> {
  await workThrough<Decision>(backend.db, "decision mails", untold, ({ kind, detail, email, name, key }) => {
    // Seen as a Letter, every text can be called with the detail, including those that take none.
    const { subject, text, action }: Letter = letters[kind];
    return sendQuietly(backend, {
      to: email,
      template: kind,
      subject,
      paragraphs: [name ? `Hi ${name},` : "Hi,", text(detail)],
      action: { label: action.label, href: `${backend.settings.siteOrigin}${action.path}` },
      idempotencyKey: key,
    });
  });
}
