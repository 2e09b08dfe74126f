/*
 * Fills group chats between members and broadcast channels from providers to their followers. Both
 * kinds share the same tables: groups go in first, then members, messages and reactions. Members
 * of the group chats are listed by hand, those of the channels are read from the database, so
 * providers and their followers have to be there before. Ids are derived from keys and positions,
 * which lets later rows point at earlier ones.
 */
import { type Filling, minutes } from "./filling";
import { user } from "./people";
import { providerId, providers } from "./providers";
import { idOf } from "./sample-ids";

type Line = [person: string, text: string];

interface Group {
  key: string;
  name: string;
  description: string;
  /** The first one is the group's admin. */
  members: string[];
  /**
   * Only "london-open" has one; for the other groups the column gets undefined.
   */
  inviteCode?: string;
  /**
   * Age of the newest message in days, fractions allowed: 0.03 is about 43 minutes. The older
   * lines are placed backwards from here.
   */
  lastDaysAgo: number;
  /**
   * Oldest first. The position becomes part of the message's id, so a line put in the middle
   * renumbers those after it.
   */
  lines: Line[];
}

const groups: Group[] = [
  {
    key: "london-open",
    name: "London Open",
    description: "What we do between eight and nine. Charts welcome, predictions not.",
    members: ["trader", "follower", "pro", "provider", "abreu", "ivanova", "nakamura"],
    inviteCode: "LondonOpenSample24",
    lastDaysAgo: 0.03,
    lines: [
      ["trader", "Morning. Range is 34 pips in EUR/USD, 51 in cable."],
      ["ivanova", "Cable again wider than it should be on a day without data."],
      ["provider", "There is data: the auction at 10:30. Small, but cable cares."],
      ["ivanova", "I take that back."],
      ["follower", "First time I see the range before the break and not after it. Progress!"],
      ["pro", "Write the time next to it. In a month you will see which ones you caught."],
      ["nakamura", "Tokyo says good evening. Sold the yen side already."],
      ["trader", "EUR/USD broke up, no retest yet. I wait."],
    ],
  },
  {
    key: "journal-club",
    name: "Journal Club",
    description: "One trade a week each, with the mistake in it.",
    members: ["pro", "trader", "elite", "ferrante", "kowalski", "oconnell"],
    lastDaysAgo: 0.9,
    lines: [
      ["pro", "My entry for this week: SOL, right idea, twice the size I had planned."],
      ["kowalski", "What did the plan say?"],
      ["pro", "Half a percent. I did one, because the last three had worked."],
      ["elite", "That is the most expensive sentence in trading."],
      ["ferrante", "Mine: closed MSFT at break-even out of boredom. It went to the second target."],
      ["oconnell", "Boredom should be on the list of mistakes."],
    ],
  },
  {
    key: "indices-desk",
    name: "Index Traders",
    description: "DE40 in the morning, US500 in the afternoon.",
    members: ["elite", "kessler", "jansen", "dlamini"],
    lastDaysAgo: 2.1,
    lines: [
      ["jansen", "Who moves a market 60 points at 11:40?"],
      ["kessler", "Options expiry. Look at the calendar on the third Friday and go for a walk."],
      ["dlamini", "I went for the walk and missed nothing."],
    ],
  },
];

/** What providers wrote to their followers. */
const channels: Record<string, string[]> = {
  northline: [
    "My losers of late all came in the first ten minutes. I will look at that, and until then I enter at five past.",
    "No trade on Friday. The jobs report comes at 13:30 and I have nothing clever to say about it.",
    "EUR/USD is in. Levels are in the signal. If you are more than 15 pips late, leave it.",
  ],
  havlik: [
    "Gold held the level for the fourth time. I stay in, stop moved to the entry.",
    "Silver order waits under the market. It may wait long.",
  ],
  kessler: [
    "DE40: opening range 48 points. First pullback is ours.",
    "Rates decision tonight. I close everything at 17:00 and so should you.",
  ],
  okafor: ["Third trade of the month is open. One left in the budget."],
};

export async function addChatGroups({ ago, insert, sql }: Filling) {
  await insert(
    "chat_groups",
    groups.map((group) => ({
      id: idOf(`group/${group.key}`),
      name: group.name,
      description: group.description,
      invite_code: group.inviteCode,
      created_at: ago(60),
    })),
  );
  // Members join three days apart in the order of the list: the admin 60 days ago, the seventh 60
  // - 6 * 3 = 42. Everybody has read up to the last message except "follower", who stopped 12
  // minutes earlier. With lines four minutes apart, the last three in "london-open" are newer than
  // that.
  await insert(
    "chat_group_members",
    groups.flatMap((group) =>
      group.members.map((member, at) => ({
        group_id: idOf(`group/${group.key}`),
        user_id: user(member),
        role: at === 0 ? "admin" : "member",
        joined_at: ago(60 - at * 3),
        last_read_at: ago(group.lastDaysAgo + minutes(member === "follower" ? 12 : 0)),
      })),
    ),
  );
  const channelIds = Object.keys(channels).map((key) => ({ key, id: idOf(`channel/${key}`) }));
  // The name comes from the provider with the same key, so a key in channels has to exist in
  // providers too. The provider_id set here is what the next statement joins on.
  await insert(
    "chat_groups",
    channelIds.map(({ key, id }) => ({
      id,
      name: providers.find((one) => one.key === key)?.name,
      type: "broadcast",
      provider_id: providerId(key),
      created_at: ago(80),
    })),
  );
  // Makes the provider the admin of the channel and each follower a member. Group chats have no
  // provider_id and drop out of both joins, so their members stay as listed. Reading stops at the
  // moment of joining, which leaves whatever was written later unread.
  await sql(`
    insert into chat_group_members (group_id, user_id, role, joined_at, last_read_at)
    select g.id, p.user_id, 'admin', g.created_at, g.created_at from chat_groups g join providers p on p.id = g.provider_id
    union all
    select g.id, f.user_id, 'member', f.created_at, f.created_at from chat_groups g join provider_followers f using (provider_id)`);

  // Lines are four minutes apart and end at lastDaysAgo. With eight lines, the first is (8 - 1 -
  // 0) * 4 = 28 minutes older than the last.
  const said = groups.flatMap((group) =>
    group.lines.map(([person, content], at) => ({
      id: idOf(`group-message/${group.key}/${at + 1}`),
      group_id: idOf(`group/${group.key}`),
      sender_id: user(person),
      content,
      at: group.lastDaysAgo + minutes((group.lines.length - 1 - at) * 4),
    })),
  );
  // Goes through the providers, because the sender is the provider's person; one without a channel
  // adds nothing. Messages are 2.3 days apart and the last is 0.08 days old, so the three of
  // "northline" are 4.68, 2.38 and 0.08 days old.
  const announced = providers.flatMap((provider) =>
    (channels[provider.key] ?? []).map((content, at, all) => ({
      id: idOf(`channel-message/${provider.key}/${at + 1}`),
      group_id: idOf(`channel/${provider.key}`),
      sender_id: user(provider.person),
      content,
      at: 0.08 + (all.length - 1 - at) * 2.3,
    })),
  );
  // The field at is a number of days and no column. It is taken out of the row here and turned
  // into the two timestamps.
  await insert(
    "chat_group_messages",
    [...said, ...announced].map(({ at, ...row }) => ({ ...row, created_at: ago(at), updated_at: ago(at) })),
  );
  // The ids name messages by position, counted from 1: the fifth line of "london-open", in which
  // "follower" is glad about the progress, and the oldest message of "northline". If lines are
  // moved, the reactions land on other messages. They go in last, after the messages they refer
  // to.
  await insert("chat_group_message_reactions", [
    ...["trader", "pro", "ivanova"].map((person) => ({
      message_id: idOf("group-message/london-open/5"),
      user_id: user(person),
      emoji: "🎉",
    })),
    ...["follower", "trader", "elite"].map((person) => ({
      message_id: idOf("channel-message/northline/1"),
      user_id: user(person),
      emoji: "👍",
    })),
  ]);
}
