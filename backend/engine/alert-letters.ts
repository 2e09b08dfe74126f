import { sendQuietly } from "../functions/send-mail";
import type { Backend } from "../server/backend";
import { attempt } from "./attempt";

/** All that came to somebody within two minutes of the first is one letter: a busy provider would be a flood otherwise. */
const dueLetters = `
  with due as (
    select user_id, min(created_at) as since from alerts_to_send where way = 'email'
    group by 1 having min(created_at) < now() - interval '2 minutes' order by 2 limit 20
  )
  select u.id as "userId", u.email, p.full_name as name, array_agg(e.id::text order by e.id) as events, json_agg(
    json_build_object('text', e.message, 'path', coalesce('/signals/' || e.signal_id, e.link), 'isSignal', e.signal_id is not null)
    order by e.id) as news
  from due join alerts_to_send a using (user_id) join alert_events e on e.id = a.event_id
    join auth.users u on u.id = a.user_id left join profiles p on p.user_id = u.id
  where a.way = 'email' and a.created_at <= due.since + interval '2 minutes'
  group by u.id, p.full_name`;

interface Due {
  userId: string;
  email: string;
  name: string | null;
  events: string[];
  news: { text: string; path: string | null; isSignal: boolean }[];
}

/** Mail programs cut off what is longer, and with it the links at the end. The queue takes ten times as much. */
const mostCharacters = 20_000;

/** The first of the news, as many as a letter holds: an alert with its link takes some 200 characters. */
function firstOf(news: Due["news"]): Due["news"] {
  let length = 0;
  return news.filter(({ text }) => {
    const hasRoom = length < mostCharacters;
    length += text.length + 200;
    return hasRoom;
  });
}

/** Counts whole characters: the database takes no half emoji. */
const shortened = (text: string) => text.replace(/^(.{119}).{2,}$/su, "$1…");

async function write(backend: Backend, { userId, email, name, events, news }: Due): Promise<void> {
  const { siteOrigin } = backend.settings;
  const [first] = news;
  const told = firstOf(news);
  const choices = `${siteOrigin}/notifications`;
  await sendQuietly(backend, {
    to: email,
    template: "alerts",
    subject: first && news.length === 1 ? shortened(first.text) : `${news.length} alerts`,
    paragraphs: [
      name ? `Hi ${name},` : "Hi,",
      ...told.map(({ text, path, isSignal }) => ({
        text,
        link: path ? { label: isSignal ? "See the signal" : "See more", href: `${siteOrigin}${path}` } : undefined,
      })),
      ...(told.length < news.length
        ? [{ text: `And ${news.length - told.length} more`, link: { label: "See the latest", href: choices } }]
        : []),
    ],
    action: { label: "Choose what we write to you about", href: choices },
    // A restart before they are taken away sends the same letter, and so none.
    idempotencyKey: `alerts-${userId}-${events[0]}`,
  });
  await backend.db.service((sql) =>
    sql(
      `delete from alerts_to_send
       where way = 'email' and user_id = ($1::text)::uuid and event_id = any (($2::text)::bigint[])`,
      [userId, `{${events}}`],
    ),
  );
}

/** Sends some of what is due by mail, and says whether it sent any. A letter that can't be written doesn't hold up the others. */
export async function writeAlertLetters(backend: Backend): Promise<boolean> {
  const due = await backend.db.service((sql) => sql<Due>(dueLetters));
  let isAnySent = false;
  for (const letter of due) {
    const isSent = await attempt(backend.db, "alert mails", () => write(backend, letter).then(() => true));
    isAnySent ||= isSent === true;
  }
  return isAnySent;
}
