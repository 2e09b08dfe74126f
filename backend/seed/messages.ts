/*
 * Turns short written conversations into rows of direct messages, then adds a few reactions to
 * them. Sender, recipient, time and read state aren't written out for each message but follow from
 * the ">" mark, the position of the line and the two numbers of its thread. The id of a message is
 * built from the two people and the number of the line, and the reactions find their message by
 * building the same id again.
 */
import { type Filling, minutes } from "./filling";
import { user } from "./people";
import { idOf } from "./sample-ids";

/** A thread between two people; a line that begins with ">" comes from the second one. */
interface Thread {
  /**
   * The order matters, as both keys go into the message ids in this order. A second thread with
   * the same pair in the same order would produce the same ids again.
   */
  between: [string, string];
  /** When the last line was sent. */
  endedDaysAgo: number;
  /** How many of the last lines still wait to be read. */
  unread: number;
  /**
   * Oldest first. A line's place decides its time and its id, so a line put in at the front moves
   * the numbers of all that follow.
   */
  lines: string[];
}

/**
 * The unread lines at the end of a thread all come from one person here, so just one of the two
 * has something waiting. The count itself doesn't look at the sender: a larger number would reach
 * back into the other person's lines as well.
 */
const threads: Thread[] = [
  {
    between: ["follower", "provider"],
    endedDaysAgo: 0.02,
    unread: 1,
    lines: [
      "Hello Nadia, a question about this morning's EUR/USD: I got in 6 pips later than you. Same stop?",
      "> Same stop, smaller size. The level is what matters, not my fill.",
      "Makes sense. So 0.4 instead of 0.5 percent?",
      "> Exactly. And if you are more than 15 pips late, leave it. There is another one tomorrow.",
      "I left the one on Tuesday for that reason and was annoyed all day.",
      "> Annoyed and unhurt is a good day. It went to the stop, by the way.",
    ],
  },
  {
    between: ["trader", "provider"],
    endedDaysAgo: 0.15,
    unread: 0,
    lines: [
      "> Do you still hold gold? I saw your note in the group.",
      "Half of it. The other half went at the first target.",
      "> Good. Write down why you kept the rest, it helps next time.",
      "Done already: because I was greedy, with a chart next to it.",
    ],
  },
  {
    between: ["pro", "provider"],
    endedDaysAgo: 1.1,
    unread: 0,
    lines: [
      "Is the Friday stream on this week?",
      "> Yes, 08:30 London. I go through the week's losers first.",
      "Best part of it.",
    ],
  },
  {
    between: ["elite", "provider"],
    endedDaysAgo: 0.3,
    unread: 2,
    lines: [
      "> Your fills on GBP/USD were faster than mine yesterday.",
      "The terminal is in the same building as the broker. I sit in Turku with a coffee.",
      "> May I quote that in the stream?",
      "You may. Leave the coffee in.",
      "And tell them 412 milliseconds, otherwise nobody believes it.",
    ],
  },
  {
    between: ["follower", "trader"],
    endedDaysAgo: 0.4,
    unread: 1,
    lines: [
      "How do you keep the journal up every day?",
      "> Two sentences, right after closing. If I wait until evening I make things up.",
      "Even for the winners?",
      '> Especially for those. I wrote "lucky" eleven times last month.',
    ],
  },
  {
    between: ["trader", "pro"],
    endedDaysAgo: 2.2,
    unread: 0,
    lines: [
      "What do you use for position size?",
      "> The calculator on the site, then I halve it.",
      "Halve it?",
      "> Ask me again after a bad week.",
    ],
  },
  {
    between: ["abreu", "provider"],
    endedDaysAgo: 0.6,
    unread: 1,
    lines: ["> Welcome to the group, Tiago.", "Thank you! Will there be signals on bank holidays too?"],
  },
  {
    between: ["elite", "dlamini"],
    endedDaysAgo: 3,
    unread: 0,
    lines: ["Did your DE40 order fill on the gap?", "> It did, 9 points worse. Still fine at lunch."],
  },
  {
    between: ["moderator", "follower"],
    endedDaysAgo: 5,
    unread: 0,
    lines: [
      "Thanks for reporting that account. It is gone.",
      "> That was quick. He promised me 30% a month.",
      "They always do. Nobody here will ever ask you for a deposit.",
    ],
  },
];

/**
 * Needs the people to be known under the keys used in the threads, since user looks up both sides
 * of each message.
 */
export async function addMessages({ ago, insert }: Filling) {
  await insert(
    "direct_messages",
    threads.flatMap(({ between: [first, second], endedDaysAgo, unread, lines }) =>
      lines.map((line, at) => {
        // The mark includes the space after the bracket. A line with ">" alone would count as one
        // from the first person.
        const isAnswer = line.startsWith("> ");
        // How many lines come after this one; 0 for the last.
        const behind = lines.length - 1 - at;
        // Lines are seven minutes apart, counted back from the end. In a thread of six lines the
        // first was sent 35 minutes before the last.
        const sent = ago(endedDaysAgo + minutes(behind * 7));
        // With unread = 2 the lines with 0 and 1 behind them are still unread and all earlier ones
        // are read. With unread = 0 every line is read.
        const isRead = behind >= unread;
        // Ids count from 1, not from 0. The mark is cut from the content by removing the first ">
        // " wherever it stands, so a line of the first person mustn't contain one. A read message
        // was opened two minutes after it was sent, and an unread one has no read_at.
        return {
          id: idOf(`message/${first}/${second}/${at + 1}`),
          sender_id: user(isAnswer ? second : first),
          recipient_id: user(isAnswer ? first : second),
          content: line.replace("> ", ""),
          created_at: sent,
          updated_at: sent,
          delivered_at: sent,
          is_read: isRead,
          read_at: isRead ? ago(endedDaysAgo + minutes(behind * 7 - 2)) : undefined,
        };
      }),
    ),
  );
  // The number at the end is the line's place in its thread, counted from 1, so it has to be
  // changed when lines are added or removed before it. Each of these reactions comes from the
  // person who received the message.
  await insert("message_reactions", [
    { message_id: idOf("message/follower/provider/6"), user_id: user("follower"), emoji: "👍" },
    { message_id: idOf("message/elite/provider/2"), user_id: user("provider"), emoji: "😂" },
    { message_id: idOf("message/follower/trader/4"), user_id: user("follower"), emoji: "❤️" },
  ]);
}
