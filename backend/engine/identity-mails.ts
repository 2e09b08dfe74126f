import { sendMail } from "../functions/send-mail";
import type { Backend } from "../server/backend";

/** Decisions that nobody was written about yet. What was decided before this backend ran is old news. */
const untold = `
  select d.* from (
    select u.email, k.full_name as name, k.status, k.rejection_reason as reason,
      format('identity-%s-%s', k.id, extract(epoch from k.reviewed_at)) as key
    from kyc_submissions k join auth.users u on u.id = k.user_id
    where k.status in ('approved', 'rejected') and k.reviewed_at > now() - interval '1 day'
  ) d
  where not exists (select from email_queue where idempotency_key = d.key)`;

interface Decision {
  email: string;
  name: string;
  status: string;
  reason: string | null;
  key: string;
}

/** Writes to providers what staff made of their identity papers, as the page promises where they hand them in. */
export async function tellOfIdentityChecks(backend: Backend): Promise<void> {
  for (const { email, name, status, reason, key } of await backend.db.service((sql) => sql<Decision>(untold))) {
    const isApproved = status === "approved";
    await sendMail(backend, {
      to: email,
      template: `identity_${status}`,
      subject: isApproved ? "Your identity is verified" : "Your identity check",
      paragraphs: [
        `Hi ${name},`,
        isApproved
          ? "Your papers were approved. Your public profile shows it from now on, and you can ask for payouts."
          : `Your papers were not approved. ${reason ?? ""} Please correct this and hand them in again.`,
      ],
      action: {
        label: isApproved ? "See your earnings" : "Hand in your papers",
        href: `${backend.settings.siteOrigin}${isApproved ? "/provider/earnings" : "/provider/settings"}`,
      },
      isOwnAffair: true,
      idempotencyKey: key,
    });
  }
}
