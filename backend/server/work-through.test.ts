/*
 * Checks that an entry that can't be done doesn't hold up the rest of its queue. The jobs are
 * called by hand on one shared backend, and the tests then read the tables they leave behind.
 * Nothing is emptied in between, so each test looks for its own queue name or text. The last test
 * calls `workThrough` itself and moves the times in set_aside back instead of waiting.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { writeAlertLetters } from "../engine/alert-letters";
import { tellEverybody } from "../engine/tell-people";
import { handOnTickets } from "../engine/website-letters";
import { type TestBackend, testBackend } from "../testing/test-backend";
import { workThrough } from "./work-through";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend({ supportEmail: "support@vornacle.test" });
  // Entries fail on purpose here, so console.error stays quiet until the end.
  vi.spyOn(console, "error").mockImplementation(() => {});
});
afterAll(async () => {
  vi.restoreAllMocks();
  await backend.stop();
});

const rows = (statement: string) => backend.db.service((sql) => sql(statement));

it("hands on what people write without the characters that nobody sees", async () => {
  // The subject holds a backslash followed by the plain text u0001, and then a real control
  // character. Only the latter may vanish, so text that merely looks like an escape has to
  // survive.
  const ticket = {
    name: "Vera",
    email: "vera@example.test",
    subject: "C:\\u0001\u0007",
    message: "\u0001".repeat(20_000),
  };
  // The line break and the tab between the words are kept, while U+0085 and the 20,000 characters
  // in front are dropped.
  await backend.anon.from("support_tickets").insert({ ...ticket, message: `${ticket.message}One\n\tTwo\u0085` });
  await handOnTickets(backend);
  const [letter] = await rows("select payload from email_queue where payload ->> 'subject' like 'Contact form: C:%'");
  expect(letter?.payload.subject).toBe("Contact form: C:\\u0001");
  expect(letter?.payload.text).toContain("> One\n> \tTwo\n\nYour Vornacle team");
});

/** In each job, more entries than it takes in one round fail before the one that can be done. */
it.each<[queue: string, stuck: number, fill: string, run: () => Promise<unknown>, done: string]>([
  [
    "support tickets",
    20,
    `insert into support_tickets (name, email, message, created_at)
     select 'Vera', 'vera@example.test', case when n <= 20 then repeat(chr(1), 20000) else 'Fine' end, now() + n * interval '1 s'
     from generate_series(1, 21) n`,
    async () => {
      // The good ticket is the youngest of 21, so it's reached only if the failing ones make room
      // for it within three rounds.
      for (const _ of [1, 2, 3]) await handOnTickets(backend);
    },
    "select from email_queue where payload ->> 'text' like '%> Fine%'",
  ],
  [
    "alert mails",
    17 * 20,
    `with people as (select id, row_number() over (order by email) as n from auth.users limit 21),
     noted as (insert into alert_events (kind, message, is_told)
       select 'provider_broadcast', case when m <= 17 then repeat(chr(1), 1100) else 'Fine' end, true
       from generate_series(1, 18) m returning id, message)
     insert into alerts_to_send (event_id, user_id, way, created_at)
     select noted.id, people.id, 'email', now() - (100 - n) * interval '1 minute'
     from noted, people where (message = 'Fine') = (n = 21)`,
    async () => {
      // Ends because failed entries aren't due again for at least a minute. 20 people have 17
      // failing alerts each, which gives 340 rows in set_aside, one for each alert and not for
      // each mail. The good one belongs to the 21st person and is 79 minutes old, against 99 for
      // the oldest.
      while (await writeAlertLetters(backend));
    },
    "select from email_queue where template = 'alerts' and payload ->> 'subject' = 'Fine'",
  ],
  [
    "alerts",
    1,
    `insert into alert_events (kind, title, message, provider_id) select 'provider_broadcast', name, message, id
     from (select * from providers order by followers_count desc limit 1) p, unnest(array[repeat('x', 20000), 'Fine']) message`,
    () => tellEverybody(backend.db),
    "select from signal_alerts where message like '%: Fine' limit 1",
  ],
])("goes on with %s, and keeps the reason of each that can't be done", async (queue, stuck, fill, run, done) => {
  await rows(fill);
  await run();
  // These queries select no columns, as only the number of rows counts.
  expect(await rows(done)).toHaveLength(1);
  const aside = await rows(`select reason from set_aside where queue = '${queue}' and try_at > now()`);
  expect(aside).toHaveLength(stuck);
  expect(aside[0]?.reason).toContain("violates check constraint");
  const [alert] = await rows(`select description from system_alerts where title = 'The engine failed: ${queue}'`);
  expect(alert?.description).toContain("violates check constraint");
});

it("waits longer each time that an entry fails, and begins anew when it had been done in between", async () => {
  // Moves the entry's last due time and first failure into the past, lets it fail once more, and
  // answers the new wait in minutes. This query of what is due ignores set_aside, so the entry
  // comes up each time.
  const failAgain = async (lastTry: string, since: string) => {
    await rows(
      `update set_aside set try_at = now() - interval '${lastTry}', since = now() - interval '${since}' where queue = 'plans'`,
    );
    await workThrough(backend.db, "plans", "select 'Vera' as key", () => Promise.reject(new Error("No plan")));
    const [aside] = await rows(
      "select round(extract(epoch from try_at - now()) / 60)::int as minutes from set_aside where queue = 'plans'",
    );
    return aside?.minutes;
  };
  // No row exists yet, so the update changes nothing and the first wait is one minute.
  expect(await failAgain("0 s", "0 s")).toBe(1);
  // The last try was due within the hour, so the wait equals the 16 minutes since the first
  // failure.
  expect(await failAgain("5 s", "16 minutes")).toBe(16);
  // A try due 25 days ago is beyond the hour, so the count starts again at one minute.
  expect(await failAgain("25 days", "25 days")).toBe(1);
});
