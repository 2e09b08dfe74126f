import { createTransport } from "nodemailer";
import type { Backend } from "../backend";
import { log } from "../log";
import { repeat } from "../repeat";
import { raiseAlert, resolveAlert } from "../system-alerts";
import { letterHtml, letterText } from "./letter";
import { linkLetter } from "./link-letters";

interface Waiting {
  /** The table that it lies in. */
  box: "auth.outbox" | "email_queue";
  id: string;
  recipient: string;
  kind: string;
  link: string | null;
  /** Only letters with one-time links are written when they go out. */
  payload: {
    subject: string;
    html: string;
    text?: string;
    unsubscribeAtOnce?: string;
    replyTo?: { name: string; address: string };
  } | null;
  written_at: string;
}

/** What the mail server has answered, to which command, or why there was no answer. */
type Refused = Error & { code?: string; command?: string; responseCode?: number };

const atOnce = 20;

const letters = "select box, id, recipient, kind, link, payload, written_at::text from auth.waiting_letters";

/**
 * Read by its own index: through the view, the database would sort all waiting alert letters to find the first twenty.
 */
const oldestAlerts = `
  select 'email_queue', id::text, recipient, template, null, payload, created_at::text from email_queue
  where status = 'pending' and template = 'alerts' and created_at > now() - interval '1 day' and try_at <= now()
  order by email_queue.created_at limit ${atOnce}`;

/**
 * The order in which letters go out. Alerts come last, so that nobody waits for a sign-in link while thousands hear of
 * a signal. Of the others, the first letter that each household has caused comes before anybody's second.
 */
const waitingLetters = `
  (${letters} where try_at <= now() and kind <> 'alerts'
   order by row_number() over (partition by household order by waiting_letters.written_at), waiting_letters.written_at
   limit ${atOnce})
  union all
  (${oldestAlerts})
  limit ${atOnce}`;

const idOf: Record<Waiting["box"], string> = { "auth.outbox": "bigint", email_queue: "uuid" };

/** Marks a letter as being sent, unless another backend is sending it already. */
const claimed = (box: Waiting["box"]) => `
  update ${box} set try_at = now() + interval '1 minute' where id = ($1::text)::${idOf[box]} and try_at <= now() returning id`;

/**
 * How a try has ended. A letter that the mail server refuses for good is given up. Any other is tried again after as
 * long as it has waited until now.
 */
const settled = (box: Waiting["box"]) => `
  update ${box} set status = $2, sent_at = case $2 when 'sent' then now() end,
    try_at = now() + greatest(now() - ($3::text)::timestamptz, interval '1 minute')
  where id = ($1::text)::${idOf[box]}`;

/**
 * Lets all waiting letters go out now. Those that have waited for an hour would otherwise wait for up to another one,
 * and the links in them expire.
 */
const goOn = (box: Waiting["box"]) => `update ${box} set try_at = now() where status = 'pending' and try_at > now()`;

/**
 * Milliseconds after which a mail server that doesn't answer is given up, so that a backend can stop and others can
 * send.
 */
const patience = { connectionTimeout: 10_000, greetingTimeout: 10_000, socketTimeout: 15_000 };

const mailServer = (url: string, from?: string) =>
  createTransport({ url, pool: true, ...patience }, { from, disableFileAccess: true, disableUrlAccess: true });

/** Why the mail server takes no mails, if so. */
export async function mailTrouble(url: string): Promise<string | undefined> {
  const server = mailServer(url);
  try {
    await server.verify();
  } catch (error) {
    return (error as Error).message.trim();
  } finally {
    server.close();
  }
}

/** A single refused address is just wrong. After so many in a row, staff are told that the server takes no mails. */
const mostWrongAddresses = 5;

/** Sends waiting letters through the mail server, and answers a function that ends it. */
export function openPostOffice({ db, settings }: Backend): () => Promise<void> {
  if (!settings.smtpUrl) return async () => {};
  const server = mailServer(settings.smtpUrl, settings.mailFrom);
  let trouble = ""; // all mails meet it, and the first tells
  let refusedInARow = 0;
  /** Why no mails go out. Null once one did, and undefined before the first try. */
  let refusal: string | null | undefined;
  let isToldWell = false;

  async function tellStaff(): Promise<void> {
    const code = "MAILS_REFUSED";
    const text = `The mail server takes none (${refusal}). It is the one in SMTP_URL, and they come from MAIL_FROM.`;
    if (refusal) {
      await db.service((sql) => raiseAlert(sql, { code, title: "No mails go out", text, severity: "high" }));
    } else if (refusal === null && !isToldWell) {
      await db.service(async (sql) => {
        const [alert] = await resolveAlert(sql, code, "Mails go out again.");
        if (alert?.is_old) for (const box of ["auth.outbox", "email_queue"] as const) await sql(goOn(box));
      });
    }
    isToldWell = refusal === null;
  }

  async function send({ box, id, recipient, kind, link, payload, written_at }: Waiting): Promise<void> {
    if ((await db.service((sql) => sql(claimed(box), [id]))).length === 0) return;
    // The site's address can have changed since the letter was written, for instance after a trial.
    const letter = linkLetter(kind, (link ?? "").replace(/^https?:\/\/[^/]+/, settings.siteOrigin));
    let status = "sent";
    try {
      await server.sendMail({
        // A letter that is sent twice, after an answer of the mail server got lost, keeps its id: mailboxes show it
        // once.
        messageId: `<${id}.${Date.parse(written_at)}@${new URL(settings.siteOrigin).hostname}>`,
        to: { name: "", address: recipient },
        subject: payload?.subject ?? letter.subject,
        html: payload?.html ?? letterHtml(letter),
        text: payload ? payload.text : letterText(letter),
        replyTo: payload?.replyTo ?? settings.supportEmail,
        headers: {
          "Auto-Submitted": "auto-generated", // no holiday notice comes back
          ...(payload?.unsubscribeAtOnce && {
            "List-Unsubscribe": `<${payload.unsubscribeAtOnce}>`,
            "List-Unsubscribe-Post": "List-Unsubscribe=One-Click",
          }),
        },
      });
      trouble = "";
      refusedInARow = 0;
      refusal = null;
    } catch (error) {
      const { message, code, command, responseCode = 0 } = error as Refused;
      // A wrong password or sender of ours is no fault of this letter: all letters wait until it is mended.
      const isRefusal = responseCode > 0 && code !== "EAUTH" && command !== "MAIL FROM";
      status = isRefusal && code === "EENVELOPE" && responseCode >= 500 ? "failed" : "pending";
      // What the server says of a mail may name its recipient. Anything else it says is the reason why none goes out.
      const reason = isRefusal ? `${code} ${responseCode}` : message;
      if (reason !== trouble) log("mail", `A mail was not taken (${reason}): ${status}`);
      if (!isRefusal) trouble = reason;
      refusedInARow += 1;
      if (!isRefusal || refusedInARow >= mostWrongAddresses) refusal = reason;
    }
    await db.service((sql) => sql(settled(box), [id, status, written_at]));
  }

  const stop = repeat(1000, async () => {
    try {
      const letters = await db.service((sql) => sql<Waiting>(waitingLetters));
      await Promise.all(letters.map(send));
      if (letters.length > 0) await tellStaff();
      return letters.length === atOnce;
    } catch (error) {
      log("mail", error instanceof Error ? error.message : error);
    }
  });
  return async () => {
    await stop();
    server.close();
  };
}
