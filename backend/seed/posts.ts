/*
 * Fills the feed with posts, the comments below them and the longer broadcasts, and in a separate
 * step drafts the weekly reports. The texts are fixed data, and their ages in days become times
 * through `ago`. Authors and commenters are keys of people, while broadcasts name the key of a
 * provider. The reports are drafted by a database function, so what they summarise has to be in
 * the tables before that step runs.
 */
import type { Filling } from "./filling";
import { user } from "./people";
import { providerId } from "./providers";
import { idOf, sampleIds } from "./sample-ids";

interface Post {
  author: string;
  /**
   * Also part of the post's id, so one author can't have two posts of the same age, and changing
   * the age changes the id.
   */
  daysAgo: number;
  likes: number;
  text: string;
  /**
   * In the order in which they were written, four at most: their ages are 0.7, 0.5, 0.3 and 0.1 of
   * the post's age, and a fifth would land in the future. Under a post from 10 days ago, the first
   * two are 7 and 5 days old.
   */
  comments?: [person: string, text: string][];
}

const posts: Post[] = [
  {
    author: "provider",
    daysAgo: 0.3,
    likes: 14,
    text: "Three messages this morning asked whether to enter EUR/USD 20 pips late. No. A missed trade costs nothing.",
    comments: [
      ["follower", "One of them was mine. Thank you."],
      ["trader", "Printed and pinned next to the screen."],
    ],
  },
  {
    author: "provider",
    daysAgo: 4,
    likes: 22,
    text: "My losers take a few minutes, my winners take all morning. I like losers that don't waste my time.",
    comments: [["pro", "Would love to see that as a chart."]],
  },
  { author: "provider", daysAgo: 19, likes: 9, text: "Back from a week without charts. The market managed." },
  {
    author: "havlik",
    daysAgo: 1.2,
    likes: 8,
    text: "Gold didn't care about the speech. The best news is the news that does nothing.",
  },
  {
    author: "okafor",
    daysAgo: 2.5,
    likes: 31,
    text: "Eleven days without a signal. Some of you left, which I understand. The level still hasn't come.",
    comments: [["kowalski", "I stay for exactly this."]],
  },
  {
    author: "baek",
    daysAgo: 0.9,
    likes: 17,
    text: "Another week with about as many losses as wins. Anyone who shows you only wins in small coins deleted something.",
  },
  {
    author: "kessler",
    daysAgo: 0.2,
    likes: 12,
    text: "Opening range in DE40: 48 points. Yesterday 112. Adjust the size, not the plan.",
  },
  {
    author: "tallis",
    daysAgo: 6,
    likes: 10,
    text: "Read 9 quarterly reports this weekend. Two were worth the paper, one is worth a trade.",
  },
  {
    author: "benali",
    daysAgo: 3,
    likes: 6,
    text: "The inventory number was right and the price went the other way. That happens, and that is why there is a stop.",
  },
  { author: "morishita", daysAgo: 0.7, likes: 5, text: "Nothing at the fix today. Tea instead." },
  {
    author: "lindqvist",
    daysAgo: 8,
    likes: 13,
    text: "AUD/NZD needed nine days for 60 pips. I checked it twice a day and read two novels.",
  },
  {
    author: "vosloo",
    daysAgo: 11,
    likes: 7,
    text: "My father asks why I trade wheat that I could grow. Shorter days, same weather.",
  },
];

/** Longer messages to followers and subscribers. */
const broadcasts: [provider: string, daysAgo: number, type: string, title: string, text: string][] = [
  [
    "northline",
    0.1,
    "trade_update",
    "EUR/USD: stop to the entry at the first target",
    "When the first target is reached I move the stop to the entry. If you copy by hand, do the same.",
  ],
  ["northline", 9, "announcement", "No signals on Monday", "London has a bank holiday. I am back on Tuesday at 07:00."],
  [
    "kessler",
    1,
    "alert",
    "Rates decision at 19:00",
    "Everything is closed by 17:00. Please don't hold my trades over the decision.",
  ],
];

export async function addPosts({ ago, insert }: Filling) {
  const idFor = (post: Post) => idOf(`feed-post/${post.author}/${post.daysAgo}`);
  await insert(
    "feed_posts",
    posts.map((post) => ({
      id: idFor(post),
      user_id: user(post.author),
      content: post.text,
      like_count: post.likes,
      created_at: ago(post.daysAgo),
    })),
  );
  // Comes after the posts because the comments refer to them; `idFor` computes the same id again,
  // so nothing has to be read back.
  await insert(
    "feed_comments",
    posts.flatMap((post) =>
      (post.comments ?? []).map(([person, content], at) => ({
        post_id: idFor(post),
        user_id: user(person),
        content,
        created_at: ago(post.daysAgo * (0.7 - at * 0.2)),
      })),
    ),
  );
  // These are provider keys, and `providerId` doesn't check them. The same author is "northline"
  // here but "provider" in the posts above.
  await insert(
    "provider_broadcasts",
    broadcasts.map(([provider, days, broadcast_type, title, content]) => ({
      provider_id: providerId(provider),
      title,
      content,
      broadcast_type,
      created_at: ago(days),
    })),
  );
}

/** Drafts a report of the past days for each provider, so that there is one to send on every day of the week. */
export async function addWeeklyReports({ ago, sql }: Filling) {
  // Values travel as text and are cast in the query. The first ten characters of a time are its
  // date, and the negative age gives a moment two days ahead.
  await sql("select draft_weekly_reports(($1::text)::date, ($2::text)::date, ($3::text)::timestamptz)", [
    ago(6).slice(0, 10),
    ago(1).slice(0, 10),
    ago(-2),
  ]);
  // Needs the drafts from the statement before: run first, it would match no new row and the
  // commentary would be missing without an error.
  await sql("update weekly_email_drafts set provider_commentary = $1 where provider_id = ($2::text)::uuid", [
    "Calm week. The losers are in the list like everything else.",
    sampleIds.provider,
  ]);
}
