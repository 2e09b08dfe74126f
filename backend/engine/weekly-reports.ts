import { sendReport } from "../functions/send-weekly-performance-email";
import type { Backend } from "../server/backend";
import { sendQuietly } from "../server/mail/send-mail";
import { isInQueue, workThrough } from "../server/work-through";

/** Drafts the reports of the week that ended on Monday at 0:00 UTC. Providers have until 18:00 to look at theirs. */
const draftLastWeek = `
  select draft_weekly_reports(monday - 7, monday - 1, (monday + time '18:00') at time zone 'utc')
  from (select date_trunc('week', now() at time zone 'utc')::date as monday) this_week`;

/**
 * Reports whose time to be sent has come. Two kinds are left out: those that were held up for a week, because the
 * provider was suspended, are old news. And those that were drafted too late, because no backend ran on Monday, were
 * never shown to the provider, who can still send them.
 */
const due = `
  select d.id::text as key from weekly_email_drafts d join providers p on p.id = d.provider_id
  where d.status <> 'sent' and p.is_active and auto_send_at between now() - interval '7 days' and now()
    and d.created_at < auto_send_at
    and ${isInQueue("weekly reports", "d.id::text")}`;

/** Drafts the weekly reports of all providers, and sends those whose time has come. */
export async function reportWeeks(backend: Backend): Promise<void> {
  await backend.db.service((sql) => sql(draftLastWeek));
  await workThrough<{ key: string }>(backend.db, "weekly reports", due, ({ key }) =>
    sendReport(backend, key, sendQuietly),
  );
}
