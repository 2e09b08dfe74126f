/*
 * Runs the alert mails against a real test database that the whole suite shares. The tests put
 * rows into alert_events and alerts_to_send, call writeAlertLetters until it answers false, and
 * read the outcome from email_queue. Ages are written into created_at, so nothing has to wait for
 * minutes to pass. The first test reads the alert mails of all recipients and therefore has to run
 * before the others add theirs.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../testing/test-backend";
import { writeAlertLetters } from "./alert-letters";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

const rows = (statement: string) => backend.db.service((sql) => sql(statement));

it("makes one letter of what came within two minutes of the first, and sends it once whatever restarts", async () => {
  const follower = "(select id from auth.users where email = 'follower@vornacle.test')";
  // Each number becomes one alert of that age and also part of its text, so tell(7, 6.5) makes
  // "News 7" and "News 6.5", and a letter shows which alerts went into it.
  const tell = (...minutesAgo: number[]) =>
    rows(`
      with noted as (
        insert into alert_events (kind, message, link, is_told, created_at)
        select 'provider_broadcast', 'Pia FX – News ' || m, '/provider/1', true, now() - m * interval '1 minute'
        from unnest('{${minutesAgo}}'::numeric[]) m returning id, created_at)
      insert into alerts_to_send (event_id, user_id, way, created_at) select id, ${follower}, 'email', created_at from noted`);
  // One call sends only a batch, hence the loop. Each letter comes back as its subject followed by
  // the news found in its body, with "News 7" sorted before "News 4".
  const letters = async () => {
    while (await writeAlertLetters(backend));
    const sent = await rows(
      "select payload from email_queue where template = 'alerts' order by payload ->> 'subject' desc",
    );
    return sent.map(({ payload }) => [payload.subject, ...payload.html.match(/News [\d.]+/g)]);
  };
  // The oldest alert has to be more than two minutes old before anything is due, so this one
  // waits.
  await tell(1.5);
  expect(await letters()).toEqual([]);
  // The window starts at the oldest alert and ends two minutes later. From 7 it reaches to 5 and
  // takes 6.5 and 5.1. The next one starts at 4 and reaches to 2, so 1.5 stays behind.
  await tell(7, 6.5, 5.1, 4);
  const due = [
    ["Pia FX – News 7 (and 2 more)", "News 7", "News 6.5", "News 5.1"],
    ["Pia FX – News 4", "News 4"],
  ];
  // A copy of the rows before they are sent and deleted.
  const kept = await rows("select row_to_json(a)::text as row from alerts_to_send a");
  expect(await letters()).toEqual(due);

  // Puts the deleted rows back, as if the engine had stopped between queueing a mail and deleting
  // its alerts. The row that is still waiting is the conflict to be skipped. The letters made
  // again start with the same event, so they carry the same idempotency key and add no mail.
  await rows(`insert into alerts_to_send select (json_populate_record(null::alerts_to_send, row)).*
    from unnest(array[${kept.map(({ row }) => `'${row}'::json`)}]) row on conflict do nothing`);
  expect(await letters()).toEqual(due);
  expect(await rows("select from alerts_to_send")).toHaveLength(1); // half a minute is left
});

it("keeps the letter about two thousand signals short", async () => {
  // All are three minutes old and belong to one person, so they are due at once and in one letter.
  await rows(`
    with noted as (
      insert into alert_events (kind, message, link, is_told)
      select 'provider_broadcast', 'Pia FX: New signal EUR/USD BUY', '/provider/' || gen_random_uuid(), true
      from generate_series(1, 2000) returning id)
    insert into alerts_to_send (event_id, user_id, way, created_at)
    select noted.id, u.id, 'email', now() - interval '3 minutes' from noted, auth.users u where email = 'trader@vornacle.test'`);
  while (await writeAlertLetters(backend));
  const [letter] = await rows(
    "select payload from email_queue where recipient = 'trader@vornacle.test' and template = 'alerts'",
  );
  expect(letter?.payload.subject).toBe("Pia FX: New signal EUR/USD BUY (and 1999 more)");
  // Each text has 30 characters and counts as 230 with its link. The 87th alert still gets in, at
  // 86 × 230 = 19,780, which is below 20,000. The rest are only counted in the closing line.
  const told = letter?.payload.html.match(/New signal/g).length;
  expect(told).toBeGreaterThan(50);
  expect(letter?.payload.html).toContain(`And ${2000 - told} more`);
  expect(letter?.payload.html.length).toBeLessThan(50_000);
});

it("writes to everybody else when a letter can't be written, and halves no emoji in a subject", async () => {
  // The text is an SQL expression, not a plain string, so that repeat() can build long messages in
  // the database.
  const tell = (who: string, text: string, minutesAgo: number) =>
    rows(`
      with noted as (
        insert into alert_events (kind, message, is_told) values ('provider_broadcast', ${text}, true) returning id)
      insert into alerts_to_send (event_id, user_id, way, created_at)
      select noted.id, u.id, 'email', now() - interval '${minutesAgo} minutes' from noted, auth.users u
      where email = '${who}@vornacle.test'`);
  // Both fit into one letter by the count of firstOf: after the first it stands at 19,200, still
  // below 20,000.
  for (const _ of [1, 2]) await tell("pro", `repeat('"', 19000)`, 4); // more than the queue takes
  await tell("elite", "repeat('📈', 200)", 3);
  // The loop ends only when a call finds nothing due, so it would hang here if the failing letter
  // were offered again at once.
  while (await writeAlertLetters(backend));
  const sent = await rows("select payload from email_queue where template = 'alerts' and recipient ~ '^(pro|elite)@'");
  // The one subject shows that nothing was queued for the other person. Of 200 emoji 119 are kept,
  // and the ellipsis makes 120 characters. Counted in UTF-16 units, the cut at 119 would fall
  // inside a pair.
  expect(sent.map(({ payload }) => payload.subject)).toEqual([`${"📈".repeat(119)}…`]);
});
