/*
 * Mails a provider's weekly report to each active subscriber and marks the draft as sent once no
 * mail has failed. The handler works with the rights of the signed-in user to check ownership and
 * pick the newest draft, then hands its id to sendReport. That function reads and writes with the
 * service's rights, because it needs the addresses of other users. The draft's status links the
 * two: the handler refuses a draft marked as sent, and sendReport sets that mark last.
 */
import { z } from "zod";
import type { Backend, Handler } from "../server/backend";
import type { Row } from "../server/database";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { type Mail, sendMail } from "../server/mail/send-mail";
import { signedInUser } from "../server/signed-in-user";

/**
 * The literal lets no other action through, so the handler reads only provider_id.
 */
const order = z.object({ action: z.literal("send_draft"), provider_id: z.string() });

/**
 * The minus sign comes from the number itself, so only zero and gains need a sign added: 3.5 gives
 * "+3.50%", 0 gives "+0.00%" and -1.2 gives "-1.20%".
 */
const gain = (percent: number) => `${percent >= 0 ? "+" : ""}${percent.toFixed(2)}%`;

/** The report's text, with the same figures that the provider has seen before. */
const textOf = (draft: Row): Mail["paragraphs"] => [
  `The week of ${draft.provider} on Vornacle, ${draft.first_day} to ${draft.last_day}`,
  {
    figures: [
      ["Signals", String(draft.total_signals)],
      ["Win Rate", draft.win_rate === null ? "—" : `${draft.win_rate}%`],
      ["W/L", `${draft.wins} / ${draft.losses}`],
      ["P&L", gain(draft.total_pnl)],
    ],
  },
  ...(draft.provider_commentary
    ? [{ by: `Provider Commentary by ${draft.provider}`, quote: draft.provider_commentary }]
    : []),
];

/**
 * The float8 casts matter to textOf: gain calls toFixed, which needs a number and not a numeric
 * that arrives as text. Comparing the id as text makes a malformed id match nothing instead of
 * failing in a cast.
 */
const draftWith = `
  select d.id, d.provider_id, d.total_signals, d.win_rate::float8, d.wins, d.losses, d.total_pnl::float8,
    d.provider_commentary, to_char(d.week_start, 'Mon FMDD') as first_day, to_char(d.week_end, 'Mon FMDD') as last_day,
    p.name as provider
  from weekly_email_drafts d join providers p on p.id = d.provider_id where d.id::text = $1`;

/**
 * A subscription without an end date counts as running. Accounts without an address are left out
 * here, so every mail has a recipient.
 */
const subscribersOf = `
  select u.id, u.email from provider_subscriptions s join auth.users u on u.id = s.user_id
  where s.provider_id::text = $1 and s.status = 'active' and (s.expires_at is null or s.expires_at > now())
    and u.email is not null`;

/**
 * Mails a weekly report to everybody who pays for its provider, one after the other, so that others get their turn in
 * between.
 */
export async function sendReport(backend: Backend, id: string, send = sendMail): Promise<void> {
  const { draft, subscribers } = await backend.db.service(async (sql) => {
    const [draft = {}] = await sql(draftWith, [id]);
    return { draft, subscribers: await sql<{ id: string; email: string }>(subscribersOf, [draft.provider_id]) };
  });
  const failures: unknown[] = [];
  for (const subscriber of subscribers) {
    const mail: Mail = {
      to: subscriber.email,
      template: "weekly-performance",
      subject: `Weekly Signal Report: ${draft.provider}`,
      paragraphs: textOf(draft),
      action: { label: "See the track record", href: `${backend.settings.siteOrigin}/provider/${draft.provider_id}` },
      list: "alerts",
      // The key keeps people from getting it twice, from another backend or after another mail has failed.
      idempotencyKey: `weekly-${id}-${subscriber.id}`,
    };
    // A failed mail is noted and the loop goes on: if the second of three fails, the third is
    // still sent.
    await send(backend, mail).catch((error) => failures.push(error));
  }
  // Throwing before the update leaves the draft's status as it was, so the report can be sent
  // again.
  if (failures.length > 0) throw failures[0];
  // The condition on the status keeps the first sent_at if another run has finished before this
  // one.
  await backend.db.service((sql) =>
    sql(
      "update weekly_email_drafts set status = 'sent', sent_at = now(), updated_at = now() where id::text = $1 and status <> 'sent'",
      [id],
    ),
  );
}

/** Sends a provider's newest weekly report at once, when they don't want to wait for its time. */
export const sendWeeklyPerformanceEmail: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const { provider_id } = await jsonBody(request, order);
  const draft = await backend.db.as(user, async (sql) => {
    const [provider] = await sql("select id from providers where id::text = $1 and user_id = auth.uid()", [
      provider_id,
    ]);
    if (!provider) throw new Refusal(403, "Only the provider can send this report");
    // The newest draft is taken whatever its status. If it has been sent, the handler answers 409,
    // even when an older one is still waiting.
    const [newest] = await sql(
      "select id, status from weekly_email_drafts where provider_id::text = $1 order by created_at desc limit 1",
      [provider.id],
    );
    return newest;
  });
  if (!draft) throw new Refusal(404, "There is no report to send");
  if (draft.status === "sent") throw new Refusal(409, "This report has been sent already");
  await sendReport(backend, draft.id);
  return json({ success: true });
};
