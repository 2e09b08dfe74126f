/*
 * Checks what one follower's mailbox holds after the backend has written to it, from the raw mails
 * that a small SMTP server in this process received. `letter` waits for a mail and takes it apart,
 * and `broadcast` has a provider's words written out as alert letters. The steps of the test build
 * on each other: the reader leaves the newsletter, then the alerts, still gets a notice about the
 * account, and at last has alerts turned on again.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { writeAlertLetters } from "../../engine/alert-letters";
import { tellEverybody } from "../../engine/tell-people";
import { welcomeReaders } from "../../engine/website-letters";
import { type TestBackend, testBackend } from "../../testing/test-backend";
import { startMailServer } from "./small-mail-server";

let server: Awaited<ReturnType<typeof startMailServer>>;
let backend: TestBackend;
const email = "follower@vornacle.test";

beforeAll(async () => {
  server = await startMailServer();
  backend = await testBackend({ smtpUrl: server.url, supportEmail: "support@vornacle.test" });
});
afterAll(async () => {
  await backend.stop();
  server.close();
});

const rows = (statement: string) => backend.db.service((sql) => sql(statement));

/** The newest mail to the follower in which this stands, as a mailbox takes it apart. */
async function letter(phrase: string) {
  // The phrase is looked for in the raw mail, headers included, so that "Subject: ..." works as
  // one too.
  const text = await vi.waitFor(() => {
    const found = server.mails.findLast((mail) => mail.to === email && mail.text.includes(phrase));
    if (!found) throw new Error(`No mail with "${phrase}" yet`);
    return found.text;
  }, 30_000);
  // A long header goes on in lines that begin with a space. They are joined, so that `header`
  // finds the whole value in one line.
  const headers = text.slice(0, text.indexOf("\n\n")).replace(/\n\s+/g, " ");
  const header = (name: string) => new RegExp(`^${name}: (.*)$`, "m").exec(headers)?.[1];
  // Lines that begin with `--` part the mail: before the first stand the headers, then comes the
  // plain form, then the HTML, each with headers of its own.
  const [, plain = "", html = ""] = text.split(/^--.*$/m);
  return { header, plain, html };
}

async function broadcast(title: string): Promise<void> {
  const [followed] = await rows(
    `select provider_id as id from provider_followers f join auth.users u on u.id = user_id where email = '${email}' limit 1`,
  );
  await rows(
    `insert into provider_broadcasts (provider_id, title, content) values ('${followed?.id}', '${title}', 'Confirm <here>')`,
  );
  await tellEverybody(backend.db);
  await rows("update alerts_to_send set created_at = now() - interval '3 minutes'");
  while (await writeAlertLetters(backend));
}

it("sends letters in two forms, which say who speaks, take answers, and end what they belong to alone", async () => {
  await rows(`insert into email_subscribers (email) values ('${email}')`);
  await welcomeReaders(backend);
  const checklist = await letter("Subject: Your trading checklist");
  for (const [name, value] of [
    ["Auto-Submitted", "auto-generated"],
    ["Reply-To", "support@vornacle.test"],
    ["List-Unsubscribe-Post", "List-Unsubscribe=One-Click"],
  ] as const) {
    expect(checklist.header(name)).toBe(value);
  }
  // The address stands in angle brackets, which `slice` takes off. The form posted to it is what a
  // mail program sends for its own button.
  const atOnce = checklist.header("List-Unsubscribe")?.slice(1, -1) ?? "";
  const press = await fetch(atOnce, { method: "POST", body: new URLSearchParams({ "List-Unsubscribe": "One-Click" }) });
  expect(await press.json()).toEqual({ success: true });
  expect(await rows(`select from email_subscribers where email = '${email}'`)).toEqual([]);

  await broadcast("Your plan ends");
  const alert = await letter("Your plan ends");
  expect(alert.plain).toMatch(/^> Your plan ends \S+ Confirm <here>$/m);
  expect(alert.html).toMatch(/<blockquote[^>]*><b>[^<]+<\/b><br>Your plan ends \S+ Confirm &lt;here&gt;<\/blockquote>/);
  const token = /unsubscribe\?token=([\w-]+)/.exec(alert.html)?.[1];
  await fetch(`${backend.url}/functions/v1/handle-email-unsubscribe`, {
    method: "POST",
    body: JSON.stringify({ token }),
  });

  const me = `(select id from auth.users where email = '${email}')`;
  await rows(
    `insert into notifications (user_id, type, title, message) values (${me}, 'ban', 'Your account was suspended', 'Why')`,
  );
  // Nobody can wait for a mail that doesn't come. So this broadcast is written out before the wait
  // for the notice, and the mails are searched after it.
  await broadcast("Not mailed");
  const notice = await letter("Subject: Your account was suspended");
  expect([notice.header("List-Unsubscribe"), notice.plain.includes("Why"), notice.html.includes("Vornacle")]).toEqual([
    undefined,
    true,
    true,
  ]);
  // Other followers may get this broadcast, so only mails that name this address count.
  expect(server.mails.filter(({ text }) => text.includes("Not mailed") && text.includes(email))).toEqual([]);

  await rows(`update notification_preferences set email_enabled = true where user_id = ${me}`);
  await broadcast("Mailed again");
  expect((await letter("Mailed again")).plain).toContain("Unsubscribe: ");
});
