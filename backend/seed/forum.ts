/*
 * Builds the forum from one list: every group becomes a category with a single topic, and its
 * texts become the posts of that topic. Ids are derived from paths such as "topic/beginners", so
 * the rows can refer to each other without reading anything back. Categories go in first, then
 * topics, posts and bookmarks, so that whatever a row points to is there before it. The position
 * of a group or post in the list also sets its order, age or number, so moving an entry changes
 * more than its place.
 */
import { type Filling, minutes } from "./filling";
import { user } from "./people";
import { providerId } from "./providers";
import { idOf } from "./sample-ids";

/**
 * One forum group with its whole conversation. The key serves as slug and as part of the ids, so
 * it must be unique.
 */
interface ForumGroup {
  key: string;
  name: string;
  description: string;
  /**
   * Key of the provider who owns the group; without it the category gets no provider_id.
   */
  provider?: string;
  isBroadcastOnly?: boolean;
  isSubscriberOnly?: boolean;
  inviteCode?: string;
  /**
   * The person who is stored as creator of the category and as author of its topic.
   */
  opener: string;
  /**
   * Age of the newest post in days; the older ones are dated back from it.
   */
  lastDaysAgo: number;
  /**
   * Oldest first. The last entry also supplies the preview of the topic.
   */
  posts: [person: string, text: string][];
}

/**
 * Posts are numbered from 1 within their group, and the bookmarks at the end name them by that
 * number. A post added in the middle would shift "post/beginners/2" to another text.
 */
const forumGroups: ForumGroup[] = [
  {
    key: "northline-floor",
    name: "Northline Floor",
    description: "Questions about the London session, answered before lunch.",
    provider: "northline",
    inviteCode: "NorthlineFloorSample",
    opener: "provider",
    lastDaysAgo: 0.06,
    posts: [
      ["provider", "Ask here instead of by message: others have the same question."],
      ["laurent", "Why is the stop never at a round number?"],
      [
        "provider",
        "Because everybody else's is. I put it where the idea is wrong, which is usually 4 to 7 pips further.",
      ],
      ["mbeki", "Do you trade on UK bank holidays?"],
      ["provider", "No. London is closed, and this is a London strategy."],
      ["follower", "Is half a percent also right for a very small account?"],
      ["provider", "Yes. The percentage is the habit you keep when the account is no longer small."],
    ],
  },
  {
    key: "northline-notes",
    name: "Northline Notes",
    description: "The week in numbers, every Sunday. Only Nadia writes here.",
    provider: "northline",
    isBroadcastOnly: true,
    opener: "provider",
    lastDaysAgo: 1.4,
    posts: [
      [
        "provider",
        "Best trade: the one I nearly skipped on Wednesday. Worst: the second EUR/GBP, which I should not have taken after the first.",
      ],
      [
        "provider",
        "Smaller size since Monday. The average loss shrank, the average win as well. Net the same, nerves better.",
      ],
    ],
  },
  {
    key: "kessler-room",
    name: "Kessler Subscribers",
    description: "Opening ranges and the plan for the day.",
    provider: "kessler",
    isSubscriberOnly: true,
    opener: "kessler",
    lastDaysAgo: 0.2,
    posts: [
      ["kessler", "DE40 range is 18 210 to 18 258. I want the pullback, not the break."],
      ["elite", "Filled at 18 221."],
      ["kessler", "Fine. If it is not at the target by noon, out."],
    ],
  },
  {
    key: "beginners",
    name: "First Hundred Trades",
    description: "For everybody who has fewer than a hundred behind them. No question is too small.",
    opener: "moderator",
    lastDaysAgo: 0.5,
    posts: [
      ["turner", "What is the difference between a limit and a stop order? Both wait, don't they?"],
      [
        "trader",
        "A limit waits for a better price than now, a stop for a worse one. The stop only makes sense if the move shall prove itself first.",
      ],
      ["turner", "That is the first explanation I understood."],
      ["oconnell", "Keep that sentence. I have read books that needed a chapter for it."],
      [
        "moderator",
        "Pinned in my head. Reminder: nobody here manages money for others. Whoever offers it, report them.",
      ],
    ],
  },
  {
    key: "crypto-weekend",
    name: "Crypto on Weekends",
    description: "The only market that is open, for better or worse.",
    opener: "eriksen",
    lastDaysAgo: 1.8,
    posts: [
      ["eriksen", "Volume is a third of Friday's. Any move today is somebody's single order."],
      ["pro", "Which is why I don't trade on Saturdays any more."],
      ["baek", "I do, with a tenth of the size. The log says it pays for the coffee."],
    ],
  },
  {
    key: "gold-silver",
    name: "Gold & Silver",
    description: "Metals, miners and the dollar.",
    provider: "havlik",
    opener: "havlik",
    lastDaysAgo: 3.1,
    posts: [
      ["haddad", "Is 2 300 still the line for you?"],
      ["havlik", "It moved up with the trend. I look at last month's high now."],
    ],
  },
];

/**
 * Up to 100 characters stay as they are; longer texts are cut there and get an ellipsis, which
 * makes 101. The last post of the beginners has 98 and stays whole, that of the Northline notes
 * has 105 and is cut.
 */
const preview = (text: string) => (text.length > 100 ? `${text.slice(0, 100)}…` : text);

export async function addForum({ ago, insert }: Filling) {
  // The position is stored as sort_order because `insert` groups rows by their columns: Gold &
  // Silver goes in before the beginners, who have no provider. The flags fall back to false, while
  // a missing provider or invite code is left to the table's default. Ages run from 70 days for
  // the first group to 65 for the sixth.
  await insert(
    "forum_categories",
    forumGroups.map((group, at) => ({
      id: idOf(`forum/${group.key}`),
      name: group.name,
      slug: group.key,
      description: group.description,
      is_broadcast_only: group.isBroadcastOnly ?? false,
      is_subscriber_only: group.isSubscriberOnly ?? false,
      provider_id: group.provider ? providerId(group.provider) : undefined,
      invite_code: group.inviteCode,
      sort_order: at,
      created_by: user(group.opener),
      created_at: ago(70 - at),
    })),
  );
  // Counts back from the last post, for which the added time is zero. The first of seven posts on
  // the Northline floor comes 6 * 23 = 138 minutes before the last; the two weekly notes lie 8.4
  // and 1.4 days back.
  const posts = forumGroups.flatMap((group) =>
    group.posts.map(([person, content], at) => ({
      id: idOf(`post/${group.key}/${at + 1}`),
      topic_id: idOf(`topic/${group.key}`),
      user_id: user(person),
      content,
      // the notes come once a week, everything else within an afternoon
      created_at: ago(group.lastDaysAgo + (group.posts.length - 1 - at) * (group.isBroadcastOnly ? 7 : minutes(23))),
    })),
  );
  // The time of the last reply equals that of the newest post, as both use `lastDaysAgo`. A group
  // without posts would get an empty preview.
  await insert(
    "forum_topics",
    forumGroups.map((group, at) => ({
      id: idOf(`topic/${group.key}`),
      category_id: idOf(`forum/${group.key}`),
      user_id: user(group.opener),
      title: "Main Chat",
      is_pinned: true,
      last_reply_at: ago(group.lastDaysAgo),
      last_message_preview: preview(group.posts.at(-1)?.[1] ?? ""),
      view_count: 40 + at * 17,
      created_at: ago(70 - at),
    })),
  );
  await insert("forum_posts", posts);
  await insert("forum_bookmarks", [
    { user_id: user("follower"), topic_id: idOf("topic/beginners"), created_at: ago(4) },
    { user_id: user("trader"), topic_id: idOf("topic/northline-floor"), created_at: ago(9) },
  ]);
  // A bookmark has to be younger than its post: the first weekly note is 8.4 days old and was
  // saved 8 days ago, the last floor post 0.06 and 0.05. Keep this in mind when `lastDaysAgo`
  // changes.
  await insert("forum_post_bookmarks", [
    { user_id: user("follower"), post_id: idOf("post/beginners/2"), created_at: ago(0.4) },
    { user_id: user("follower"), post_id: idOf("post/northline-floor/7"), created_at: ago(0.05) },
    { user_id: user("pro"), post_id: idOf("post/northline-notes/1"), created_at: ago(8) },
  ]);
}
