/*
 * Tests the post office from outside: mails are caused by requests or by rows put into
 * `auth.outbox`, and the results are read from a small SMTP server, the database and the log. The
 * tests share one backend and one mail server, so the received mails and the count of refusals in
 * a row carry over from one to the next. Where other settings are needed, a test starts a backend
 * of its own.
 */
import { once } from "node:events";
import { type AddressInfo, createServer } from "node:net";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { type TestBackend, testBackend } from "../../testing/test-backend";
import { mailTrouble } from "./post-office";
import { startMailServer } from "./small-mail-server";

let server: Awaited<ReturnType<typeof startMailServer>>;
let backend: TestBackend;
beforeAll(async () => {
  server = await startMailServer();
  backend = await testBackend({ smtpUrl: server.url, mailFrom: "Vornacle <post@vornacle.test>" });
});
afterAll(async () => {
  await backend.stop();
  server.close();
});

const post = (path: string, body: object) =>
  fetch(`${backend.url}/${path}`, { method: "POST", body: JSON.stringify(body) });
/**
 * Finds the first mail to an address, not the newest, so each test needs addresses that no other
 * has used.
 */
const mailTo = async (address: string) =>
  vi.waitFor(() => {
    const mail = server.mails.find(({ to }) => to === address);
    if (!mail) throw new Error(`No mail to ${address} yet`);
    return mail.text;
  }, 30_000);

it("sends the link that opens a new account, and the letters of the queue", async () => {
  const email = "new@vornacle.test";
  await post("auth/v1/signup", { email, password: "Long-enough-1", data: { full_name: "Nia <b>" } });
  const text = await mailTo(email);
  expect(text).toContain("Subject: Confirm your email address");
  expect(text).toContain("From: Vornacle <post@vornacle.test>");
  const [, token_hash] = /token_hash=([\w-]+)/.exec(text) ?? [];
  expect((await post("auth/v1/verify", { type: "signup", token_hash })).status).toBe(200);

  await post("functions/v1/notify-new-signup", { new_user_email: email });
  expect(await mailTo(backend.settings.operatorEmail)).toContain("Nia &lt;b&gt;");
});

it("sends a mail as the same one again when a backend was killed before it could note it", async () => {
  const email = "twice@vornacle.test";
  await post("auth/v1/signup", { email, password: "Long-enough-1", data: {} });
  await mailTo(email);
  // Puts the row back to where it would be if the backend had died between the server's answer and
  // the update that notes it. The mail arrives before the row says 'sent', so this is repeated
  // until it has changed one row.
  const again = `update auth.outbox set status = 'pending', try_at = now() where recipient = '${email}' and status = 'sent' returning id`;
  await vi.waitFor(async () => expect(await backend.db.service((sql) => sql(again))).toHaveLength(1));
  const sent = () => server.mails.filter(({ to }) => to === email);
  await vi.waitFor(() => expect(sent()).toHaveLength(2), 30_000);
  // The id is made of the row's id and the time it was written, neither of which the update above
  // touches.
  const ids = sent().map(({ text }) => /^Message-ID: (.+)$/m.exec(text)?.[1]);
  expect(ids).toEqual([expect.any(String), ids[0]]);
});

it("leads to where the site is by the time the mail goes out", async () => {
  await backend.db.service((sql) =>
    sql(`insert into auth.outbox (recipient, kind, link)
      values ('moved@vornacle.test', 'signup', 'http://an-earlier-address:1/auth/verify?token_hash=a')`),
  );
  expect(await mailTo("moved@vornacle.test")).toContain(`${backend.settings.siteOrigin}/auth/verify?token_hash=a`);
});

it("has no household wait for the many letters of another", async () => {
  // By age alone, the patient's letter would be the 61st. Ranked within its household it is a
  // first letter, as is only one of the 60 others, so it comes second and leaves with the first
  // batch of 20. Letters of a batch are sent side by side, so its exact place in it is open.
  await backend.db.service((sql) =>
    sql(`insert into auth.outbox (recipient, kind, link, household, at)
      select 'stranger-' || n || '@vornacle.test', 'email_change', 'link', 'busy', now() - interval '1 minute' from generate_series(1, 60) n
      union all select 'patient@vornacle.test', 'recovery', 'link', 'quiet', now()`),
  );
  await mailTo("stranger-60@vornacle.test");
  const order = server.mails.map(({ to }) => to).filter((to) => /^(stranger|patient)/.test(to));
  expect(order.indexOf("patient@vornacle.test")).toBeLessThan(20);
});

it("gives up what the server refuses for good, and says so without the address", async () => {
  const said = vi.spyOn(console, "error").mockImplementation(() => {});
  await post("auth/v1/signup", { email: "nobody@vornacle.test", password: "Long-enough-1", data: {} });
  await vi.waitFor(async () => {
    const [letter] = await backend.db.service((sql) =>
      sql("select status, sent_at from auth.outbox where recipient = 'nobody@vornacle.test'"),
    );
    expect(letter).toEqual({ status: "failed", sent_at: null });
  }, 30_000);
  expect(said.mock.calls.flat().join()).toMatch(/^\[mail\](?!.*nobody)/);
  said.mockRestore();
});

const alertsOf = async ({ db }: TestBackend) => {
  const alerts = await db.service((sql) =>
    sql("select status, description from system_alerts where error_code = 'MAILS_REFUSED' order by created_at"),
  );
  return alerts.map(({ status, description }) => [status, description]);
};

// The settings are functions because this table is read when the file loads, before `beforeAll`
// has set `server`.
it.each([
  ["can be reached", () => ({ smtpUrl: "smtp://127.0.0.1:1" }), "ECONNREFUSED"],
  ["takes us", () => ({ smtpUrl: server.url, mailFrom: "stranger@vornacle.test" }), "sign in first"],
])("keeps all mails while no mail server %s, and names the reason once", async (_, settings, reason) => {
  const said = vi.spyOn(console, "error").mockImplementation(() => {});
  const waiting = await testBackend(settings());
  for (const name of ["first", "second"]) {
    const body = JSON.stringify({ email: `${name}@vornacle.test`, password: "Long-enough-1", data: {} });
    await fetch(`${waiting.url}/auth/v1/signup`, { method: "POST", body });
  }
  // True from the first try on: claiming a letter sets `try_at` to a minute after that moment,
  // which is more than a minute after it was written.
  const tried = "select from auth.outbox where status = 'pending' and try_at > at + interval '1 minute'";
  await vi.waitFor(async () => expect(await waiting.db.service((sql) => sql(tried))).toHaveLength(2), 30_000);
  await vi.waitFor(async () => expect(await alertsOf(waiting)).toEqual([["new", expect.stringContaining(reason)]]));
  await waiting.stop();
  // Two letters failed, but the same reason is logged only once. The backend is stopped before, so
  // no further line can come.
  expect(said.mock.calls.flat()).toEqual([expect.stringMatching(`^\\[mail\\].*${reason}`)]);
  said.mockRestore();
});

it("says beforehand whether the mail server can be reached", async () => {
  expect(await mailTrouble(server.url)).toBeUndefined();
  expect(await mailTrouble("smtp://127.0.0.1:1")).toContain("ECONNREFUSED");
});

it("ends within half a minute, though the mail server has stopped answering", async () => {
  // Greets and then says nothing more, so the connection stands while the client waits for an
  // answer to its first command. Only the socket timeout of 15 seconds ends that.
  const silent = createServer((socket) => socket.on("error", () => {}).write("220 ready\r\n")).listen(0, "127.0.0.1");
  await once(silent, "listening");
  const said = vi.spyOn(console, "error").mockImplementation(() => {});
  const waiting = await testBackend({ smtpUrl: `smtp://127.0.0.1:${(silent.address() as AddressInfo).port}` });
  const body = JSON.stringify({ email: "late@vornacle.test", password: "Long-enough-1", data: {} });
  // Listens for the connection before the signup that causes it, so that `stop` is timed while a
  // mail is under way.
  await Promise.all([once(silent, "connection"), fetch(`${waiting.url}/auth/v1/signup`, { method: "POST", body })]);
  const start = Date.now();
  await waiting.stop();
  expect(Date.now() - start).toBeLessThan(30_000);
  silent.close();
  said.mockRestore();
});

it("tells staff when the server refuses every address, and that it takes mails again, which then go out at once", async () => {
  const said = vi.spyOn(console, "error").mockImplementation(() => {});
  const letters = (name: string, count: number) =>
    backend.db.service((sql) =>
      sql(`insert into auth.outbox (recipient, kind, link)
        select '${name}-' || n || '@vornacle.test', 'recovery', 'link' from generate_series(1, ${count}) n`),
    );
  await letters("somebody", 1);
  await mailTo("somebody-1@vornacle.test");
  // Three refusals stay below the five in a row at which staff are told, and the accepted mail
  // after them sets the count back to zero.
  await letters("nobody", 3);
  await letters("sombody", 1);
  await mailTo("sombody-1@vornacle.test");
  expect(await alertsOf(backend)).toEqual([]);
  await letters("nobody", 9);
  await vi.waitFor(
    async () => expect(await alertsOf(backend)).toEqual([["new", expect.stringContaining("EENVELOPE 550")]]),
    30_000,
  );
  // Waiting letters are let go early only if the resolved alert counts as old, so it is made an
  // hour older. The letter added here isn't due for an hour: it can arrive within the 30 seconds
  // of `mailTo` only if it was let go.
  await backend.db.service(async (sql) => {
    await sql("update system_alerts set created_at = now() - interval '1 hour'");
    await sql(`insert into auth.outbox (recipient, kind, link, try_at)
      values ('waiting@vornacle.test', 'recovery', 'link', now() + interval '1 hour')`);
  });
  // One accepted mail is enough to end the refusal, and with it the alert.
  await letters("anybody", 1);
  await vi.waitFor(async () => expect(await alertsOf(backend)).toEqual([["resolved", expect.anything()]]), 30_000);
  await mailTo("waiting@vornacle.test");
  said.mockRestore();
});
