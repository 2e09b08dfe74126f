import type { Backend } from "../server/backend";
import { sendQuietly } from "../server/mail/send-mail";
import { isInQueue, workThrough } from "../server/work-through";

const queue = "alert mails";
const key = "a.user_id || ' ' || a.event_id";

/**
 * Alerts that reach somebody within two minutes of the first go into one mail: a busy provider would send a flood
 * otherwise.
 */
const dueLetters = `
  with oldest as (
    select user_id, created_at from alerts_to_send a where way = 'email' and ${isInQueue(queue, key)}
    order by created_at limit 1000
  ), due as (
    select user_id, min(created_at) as since from oldest
    group by 1 having min(created_at) < now() - interval '2 minutes' order by 2 limit 20
  )
  select json_agg(${key}) as key, u.id as "userId", u.email, p.full_name as name, array_agg(e.id::text order by e.id) as events, json_agg(
    json_build_object('title', e.title, 'text', e.message, 'path', coalesce('/signals/' || e.signal_id, e.link),
      'isSignal', e.signal_id is not null, 'isQuote', e.kind = 'provider_broadcast')
    order by e.id) as news
  from due join alerts_to_send a using (user_id) join alert_events e on e.id = a.event_id
    join auth.users u on u.id = a.user_id left join profiles p on p.user_id = u.id
  where a.way = 'email' and a.created_at <= due.since + interval '2 minutes' and ${isInQueue(queue, key)}
  group by u.id, p.full_name`;

/**
 * Notices that concern one person alone each get a mail of their own. It waits for half a minute, since the console may
 * send another mail about the same decision, which deletes this one.
 */
const dueNotices = `
  select ${key} as key, u.id as "userId", u.email, p.full_name as name, array[e.id::text] as events, json_build_array(
    json_build_object('title', e.title, 'text', e.message, 'path', e.link)) as news
  from alerts_to_send a join alert_events e on e.id = a.event_id
    join auth.users u on u.id = a.user_id left join profiles p on p.user_id = u.id
  where a.way = 'letter' and a.created_at < now() - interval '30 seconds' and ${isInQueue(queue, key)}
  order by a.created_at limit 20`;

interface News {
  title: string | null;
  text: string;
  path: string | null;
  isSignal?: boolean;
  isQuote?: boolean;
}

interface Due {
  key: string | string[];
  userId: string;
  email: string;
  name: string | null;
  events: string[];
  news: News[];
}

/** Mail programs cut off longer mails, and with them the links at the end. The queue takes ten times as much. */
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

/** Counts whole characters: half an emoji at the end would be refused by the database. */
const shortened = (text: string) => text.replace(/^(.{119}).{2,}$/su, "$1…");

const whole = ({ title, text }: News) => (title ? `${title}: ${text}` : text);

async function sent(backend: Backend, { userId, events }: Due, way: "email" | "letter"): Promise<void> {
  await backend.db.service((sql) =>
    sql(
      `delete from alerts_to_send
       where way = $3 and user_id = ($1::text)::uuid and event_id = any (($2::text)::bigint[])`,
      [userId, `{${events}}`, way],
    ),
  );
}

async function writeAlerts(backend: Backend, due: Due): Promise<void> {
  const { userId, email, name, events, news } = due;
  const { siteOrigin } = backend.settings;
  const [first] = news;
  const told = firstOf(news);
  const choices = `${siteOrigin}/notifications`;
  const more = news.length > 1 ? ` (and ${news.length - 1} more)` : "";
  await sendQuietly(backend, {
    to: email,
    template: "alerts",
    subject: `${shortened(first ? whole(first) : "")}${more}`,
    paragraphs: [
      name ? `Hi ${name},` : "Hi,",
      ...told.map((one) => {
        const { title, text, path, isSignal, isQuote } = one;
        const link = path
          ? { label: isSignal ? "See the signal" : "See more", href: `${siteOrigin}${path}` }
          : undefined;
        return isQuote && title ? { by: title, quote: text, link } : { text: whole(one), link };
      }),
      ...(told.length < news.length
        ? [{ text: `And ${news.length - told.length} more`, link: { label: "See the latest", href: choices } }]
        : []),
    ],
    action: { label: "Choose what we write to you about", href: choices },
    list: "alerts",
    // If the engine restarts before the alerts are deleted, it makes the same mail with the same key, which isn't sent
    // again.
    idempotencyKey: `alerts-${userId}-${events[0]}`,
  });
  await sent(backend, due, "email");
}

async function writeNotice(backend: Backend, due: Due): Promise<void> {
  const { userId, email, name, events, news } = due;
  for (const { title, text, path } of news) {
    await sendQuietly(backend, {
      to: email,
      template: "notice",
      subject: title ?? shortened(text),
      paragraphs: [name ? `Hi ${name},` : "Hi,", text],
      action: path ? { label: "See more", href: `${backend.settings.siteOrigin}${path}` } : undefined,
      idempotencyKey: `notice-${userId}-${events[0]}`,
    });
  }
  await sent(backend, due, "letter");
}

/** Sends some of what is due by mail, and says whether there was any. */
export async function writeAlertLetters(backend: Backend): Promise<boolean> {
  const areNotices = await workThrough<Due>(backend.db, queue, dueNotices, (due) => writeNotice(backend, due));
  const areAlerts = await workThrough<Due>(backend.db, queue, dueLetters, (due) => writeAlerts(backend, due));
  return areNotices || areAlerts;
}
