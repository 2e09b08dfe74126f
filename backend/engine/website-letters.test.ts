/*
 * Runs the two mail jobs, for support messages and for new readers, on a test backend whose mail
 * goes to a small local server, and judges them by the raw mails that arrive there. Rows go in
 * through the anonymous or signed-in client, as from the website. The jobs are called by hand, and
 * since mails arrive some time after a job ends, the tests wait for them. Server and backend are
 * shared, so each test picks out its own mails.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { sampleIds } from "../seed/sample-ids";
import { startMailServer } from "../server/mail/small-mail-server";
import { type TestBackend, testBackend } from "../testing/test-backend";
import { handOnTickets, welcomeReaders } from "./website-letters";

let server: Awaited<ReturnType<typeof startMailServer>>;
let backend: TestBackend;
// The mail server has to run first, because the backend's settings need its address.
beforeAll(async () => {
  server = await startMailServer();
  backend = await testBackend({ smtpUrl: server.url, supportEmail: "support@vornacle.test" });
});
afterAll(async () => {
  await backend.stop();
  server.close();
});

/**
 * Reads the server's list anew on each call, so a repeated call also sees mails that came in
 * since.
 */
const mailsTo = (address: string) => server.mails.filter(({ to }) => to === address).map(({ text }) => text);

it("brings what people write to support, once, with the sender to answer to", async () => {
  const ticket = { name: "Vera <b>", email: "vera@example.test", subject: "Invoices", message: "One for the year?" };
  await backend.anon.from("support_tickets").insert(ticket).throwOnError();
  // The line break in this address would add a Bcc header if it were copied as it is. It also
  // fails the address check, so no reply address is taken from it, and the null subject brings in
  // the sender's name instead.
  await backend.anon.from("support_tickets").insert({ ...ticket, email: "none\nBcc: x@y.test", subject: null });
  // Feedback that is already there would match the pattern below and raise the count above 3.
  await backend.service.from("feedback_submissions").delete().gt("rating", 0);
  const reader = await backend.signedInAs("follower@vornacle.test");
  await reader.from("feedback_submissions").insert({ user_id: sampleIds.users.follower, rating: 4 }).throwOnError();
  await handOnTickets(backend);
  // A second run finds the keys of the first in the mail queue and must add nothing.
  await handOnTickets(backend);
  const mine = () => mailsTo("support@vornacle.test").filter((text) => /One for the year\?|feedback form/.test(text));
  await vi.waitFor(() => expect(mine()).toHaveLength(3), 30_000);
  // Only the part before the first blank line is searched, which holds the headers. Bcc is in the
  // pattern so that one slipped in through a ticket would show up in the list.
  const headers = mine().flatMap((text) =>
    text
      .split("\n\n")[0]
      ?.match(/^(Reply-To|Bcc|Subject):.*/gm)
      ?.sort(),
  );
  expect(headers.sort()).toEqual([
    'Reply-To: "Vera <b>" <vera@example.test>',
    "Reply-To: Lena Brandt <follower@vornacle.test>",
    "Reply-To: support@vornacle.test",
    "Subject: Contact form: Invoices",
    "Subject: Contact form: a message from Vera <b>",
    "Subject: Feedback form: 4 of 5",
  ]);
});

it("sends new readers the checklist once, and its link takes them off the list, also a second time", async () => {
  const email = "reader@example.test";
  const subscribe = async () => {
    for (const typed of [email, " Reader@Example.test"]) {
      const row = { email: typed, source: "blog" };
      await backend.anon.from("email_subscribers").upsert(row, { onConflict: "email" }).throwOnError();
    }
  };
  const listed = async () => (await backend.service.from("email_subscribers").select("id").eq("email", email)).data;
  // Gives two answers: whether the link counted as valid before it was used, and whether using it
  // worked.
  const unsubscribe = async (token?: string) => {
    const address = `${backend.url}/functions/v1/handle-email-unsubscribe`;
    const { valid } = await (await fetch(`${address}?token=${token}`)).json();
    const answer = await fetch(address, { method: "POST", body: JSON.stringify({ token }) });
    return [valid, (await answer.json()).success];
  };
  await subscribe();
  await welcomeReaders(backend);
  await vi.waitFor(() => expect(mailsTo(email)).toHaveLength(1), 30_000);
  const [, token] = /unsubscribe\?token=([\w-]+)/.exec(mailsTo(email)[0] ?? "") ?? [];
  expect(await unsubscribe(token)).toEqual([true, true]);
  expect(await listed()).toEqual([]);

  // The queue still holds the key made from this address, so no second mail goes out, yet the link
  // in the old one has to work for the new entry.
  await subscribe();
  await welcomeReaders(backend);
  expect(await unsubscribe(token)).toEqual([true, true]);
  expect(await unsubscribe(token)).toEqual([false, false]);
  expect(await listed()).toEqual([]);
  expect(mailsTo(email)).toHaveLength(1);
});
