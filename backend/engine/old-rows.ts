import type { Database } from "../server/database";

/**
 * Rows that no page, figure or file shows any more. Those that keep something from happening twice stay: the events
 * behind alerts, and the keys of mails that went out.
 */
const forgotten: [change: string, found: string][] = [
  [
    "delete from evaluation_cycles", // there are some 8000 a day, and staff look at the last hundred
    `select ctid from evaluation_cycles
     where started_at < (select started_at from evaluation_cycles order by 1 desc offset 9999 limit 1)`,
  ],
  [
    "delete from live_prices", // all but the last one of each instrument, from which a site that comes back goes on
    `select ctid from live_prices p where not counts(received_at) and exists (
       select from live_prices n where n.symbol = p.symbol and n.candle_time > p.candle_time and n.candle_time <= now())`,
  ],
  [
    "delete from system_analytics",
    "select ctid from system_analytics where created_at < now() - interval '31 days'", // pages look back for thirty
  ],
  [
    "delete from auth.refresh_tokens", // kept so long because a second use shows that somebody has a copy
    "select ctid from auth.refresh_tokens where used_at < now() - interval '90 days'",
  ],
  [
    "delete from auth.outbox", // letters with links, which hold for a day at most
    "select ctid from auth.outbox where at < now() - interval '30 days'",
  ],
  [
    "delete from notifications", // people see the alerts made of them, but an appeal quotes its notice
    `select ctid from notifications
     where created_at < now() - interval '30 days' and coalesce(link, '') not like '/appeals?%'`,
  ],
  [
    "delete from set_aside", // these entries were done since, or are gone
    "select ctid from set_aside where try_at < now() - interval '30 days'",
  ],
  [
    "update email_queue set payload = '{}', recipient = ''",
    `select ctid from email_queue
     where recipient <> '' and created_at < now() - interval '30 days'
       and (status <> 'pending' or template <> 'support-ticket')`, // nobody else has what waiting tickets say
  ],
];

/** Alerts beyond the newest fifty of each person, which are all that the bell and its list show. */
const alertsOfPeople = `
  select a.ctid from unnest(($1::text)::uuid[]) person
    cross join lateral (
      select created_at from signal_alerts where user_id = person order by 1 desc offset 49 limit 1) fiftieth
    join signal_alerts a on a.user_id = person and a.created_at < fiftieth.created_at`;

const peopleAfter = "select id from auth.users where id > ($1::text)::uuid order by id limit 200";
const first = "00000000-0000-0000-0000-000000000000";

const mostRows = 5000;

/** Deletes some rows at a time, so that nobody has to wait long. */
async function forget(db: Database, change: string, found: string, values: string[] = []): Promise<void> {
  const some = `${change} where ctid = any (array(${found} limit ${mostRows})) returning 1`;
  while ((await db.service((sql) => sql(some, values))).length === mostRows);
}

export async function forgetOldRows(db: Database): Promise<void> {
  for (const [change, found] of forgotten) await forget(db, change, found);
  for (let last = first; last; ) {
    const people = await db.service((sql) => sql<{ id: string }>(peopleAfter, [last]));
    const ids = people.map(({ id }) => id);
    await forget(db, "delete from signal_alerts", alertsOfPeople, [`{${ids}}`]);
    last = ids.at(-1) ?? "";
  }
}

const thinnedOut = `feed.log, signals, signal_alerts, notifications, live_prices, evaluation_cycles, system_analytics,
  email_queue, auth.outbox, auth.refresh_tokens`;

/** Frees the room of deleted and changed rows, which a server does by itself and the embedded database doesn't. */
export async function regainRoom(db: Database): Promise<void> {
  await db.run(`vacuum ${thinnedOut}`);
  await db.run("checkpoint"); // shortens the log of writes
}
