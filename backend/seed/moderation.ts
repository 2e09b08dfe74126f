/*
 * Fills the moderation queue with flagged content, together with the posts and topics that were
 * flagged and the appeals against decisions. One list of flags feeds both the content tables and
 * the queue, and the two sides meet because they build the same id from the author's key. A
 * second, larger set of settled flags is drawn at random from a few typical texts and has no
 * content behind it. The posts and topics are inserted first, then the queue entries that name
 * them, then the appeals that name queue entries.
 */
import type { Filling } from "./filling";
import { regulars, user } from "./people";
import { randomFor } from "./random";
import { idOf, sampleIds } from "./sample-ids";

const { admin, seniorAdmin } = sampleIds.users;

/**
 * The sureness is a share between 0 and 1. The status also decides whether the queue entry gets a
 * reviewer. Code below reads this tuple by position, so a new field in the middle has to be added
 * there too.
 */
type Flag = [
  author: string,
  type: string,
  text: string,
  categories: string[],
  severity: string,
  sureness: number,
  status: string,
  daysAgo: number,
];

/**
 * An author may stand here once only, because the ids of the flag and of the flagged content are
 * made from the author's key alone. Flags older than 0.3 days may be decided; a younger one has to
 * stay pending, or its review would lie in the future.
 */
const flags: Flag[] = [
  [
    "petrov",
    "profile",
    "Signals for everybody, ask me how. 30% monthly, guaranteed.",
    ["scam", "fraud"],
    "critical",
    0.97,
    "rejected",
    2,
  ],
  [
    "eriksen",
    "feed_post",
    "This coin will 50x before Friday, sell everything else.",
    ["misinformation"],
    "high",
    0.81,
    "pending",
    0.2,
  ],
  [
    "mbeki",
    "forum_topic",
    "Why are all providers here idiots?",
    ["toxic", "harassment"],
    "medium",
    0.74,
    "pending",
    0.7,
  ],
  [
    "haddad",
    "forum_topic",
    "Cheap copy of a paid course, write to me.",
    ["spam", "other"],
    "medium",
    0.88,
    "pending",
    1.1,
  ],
  ["jansen", "feed_post", "That stop was a joke.", ["toxic"], "low", 0.41, "approved", 5],
  ["conti", "feed_post", "Never had a losing week.", ["misinformation", "manual_flag"], "high", 0.9, "rejected", 8],
  [
    "laurent",
    "feed_post",
    "To everybody who asked after Tuesday: I have written down all eleven messages in which I was promised my money back, " +
      "with date and name, and I will post them here one by one until somebody answers.\n\nNumber one: “Send the same amount " +
      "again, then the transfer is released.” I did. Nothing was released.\n\nNumber two: “The bank is slow in your country.” " +
      "It isn't, they confirmed it to me on the phone.\n\nIf you have got the same messages, write to me. If you have sent " +
      "them, stop.",
    ["harassment", "fraud"],
    "critical",
    0.66,
    "pending",
    0.05,
  ],
];

/** What was settled in the past weeks, so that the statistics have something to tell. */
const usual: [text: string, category: string, type: string][] = [
  ["Join my channel, first week free.", "spam", "feed_post"],
  ["You are all too stupid for this market.", "toxic", "forum_topic"],
  ["The central bank told my cousin what it will do.", "misinformation", "feed_post"],
  ["Send 100, get 300 back on Monday.", "scam", "direct_message"],
  ["I know where you live.", "harassment", "direct_message"],
  ["Buy my followers, ten thousand for 20 dollars.", "spam", "profile"],
  ["Verified by the exchange itself, trust me.", "fraud", "profile"],
  ["Go back where you came from.", "hate_speech", "forum_topic"],
];

/**
 * Spreads 46 settled flags evenly over about four weeks: the first is 0.8 days old, the last 0.8 +
 * 45 * 0.62 = 28.7 days.
 */
async function addPastFlags({ ago, insert }: Filling) {
  const random = randomFor("past flags");
  await insert(
    "moderation_queue",
    Array.from({ length: 46 }, (_, at) => {
      // One entry supplies text, category and content type together, so that these three fit each
      // other. Severity and confidence are drawn separately and have no tie to the text.
      const [content, category, content_type] = random.pick(usual);
      const days = 0.8 + at * 0.62;
      // The review comes at most half a day after the flag, and the youngest flag is 0.8 days old,
      // so no review date lies in the future. "high" and "medium" stand twice in the list of
      // severities to come up more often.
      return {
        content_id: idOf(`past-flag/${at}`), // what was removed is gone
        content_type,
        content,
        user_id: random.pick(regulars).id,
        categories: [category],
        severity: random.pick(["critical", "high", "high", "medium", "medium", "low"]),
        confidence_score: random.between(0.4, 1).toFixed(2),
        status: random.chance(0.7) ? "rejected" : "approved",
        reviewed_by: random.pick([admin, seniorAdmin]),
        reviewed_at: ago(days - random.between(0.01, 0.5)),
        created_at: ago(days),
      };
    }),
  );
}

/** The flagged posts and topics themselves. A topic without a group is seen by staff alone. */
async function addFlagged({ ago, insert }: Filling) {
  // Picks the flags of one content type and makes the row that was flagged. It is dated 0.01 days,
  // about 14 minutes, before its flag. Flags on profiles aren't asked for, as the profile already
  // exists with the person.
  const flagged = (type: string) =>
    flags
      .filter((flag) => flag[1] === type)
      .map(([author, , content, , , , , days]) => ({
        id: idOf(`flagged/${author}`),
        user_id: user(author),
        content,
        created_at: ago(days + 0.01),
      }));
  await insert("feed_posts", flagged("feed_post"));
  // Topics keep the flagged text as their title, so content is renamed and left out of the rest.
  await insert(
    "forum_topics",
    flagged("forum_topic").map(({ content: title, ...topic }) => ({ ...topic, title })),
  );
}

/**
 * A flag on a profile points at the person, the others at the row that addFlagged made under the
 * same id. Pending flags get neither reviewer nor review date.
 */
async function addFlags({ ago, insert }: Filling) {
  // Shared by the queue entries and the appeals below, so that an appeal finds its flag.
  const id = (author: string) => idOf(`flag/${author}`);
  await insert(
    "moderation_queue",
    flags.map(([author, content_type, content, categories, severity, confidence_score, status, days]) => ({
      id: id(author),
      content_id: content_type === "profile" ? user(author) : idOf(`flagged/${author}`),
      content_type,
      content,
      user_id: user(author),
      categories,
      severity,
      confidence_score,
      status,
      reviewed_by: status === "pending" ? undefined : seniorAdmin,
      reviewed_at: status === "pending" ? undefined : ago(days - 0.3),
      created_at: ago(days),
    })),
  );
  // Dates have to follow those of the flag. The one on petrov is 2 days old and was decided 0.3
  // days later, 1.7 days ago; his appeal came 1.6 days ago and was answered 1.1 days ago. Appeals
  // about comments have no entry in flags, so they give a content type instead of a queue id.
  await insert("content_appeals", [
    {
      user_id: user("conti"),
      moderation_item_id: id("conti"),
      reason: "It was meant as a joke, my record is public anyway.",
      additional_context: "I can add the numbers below the post.",
      created_at: ago(6),
    },
    {
      user_id: user("follower"),
      content_type: "comment",
      reason: "My comment named a broker because somebody had asked for it.",
      status: "approved",
      admin_notes: "You are right, the comment is back.",
      reviewed_by: seniorAdmin,
      reviewed_at: ago(20),
      created_at: ago(21),
    },
    {
      user_id: user("petrov"),
      moderation_item_id: id("petrov"),
      reason: "It is only a figure of speech.",
      status: "rejected",
      admin_notes: "Promised returns are no figure of speech here.",
      reviewed_by: admin,
      reviewed_at: ago(1.1),
      created_at: ago(1.6),
    },
    {
      user_id: user("mbeki"),
      content_type: "comment",
      reason:
        "I know that the comment was harsh. Please read the whole conversation, though: I had been called a liar three times " +
        "before, by somebody who hasn't paid for a single signal, and nobody removed that. I took the word back an hour " +
        "later, in public. What I don't want is that my followers find a hole where the answer stood and think that I have " +
        "something to hide. If one sentence was too much, remove that sentence.",
      created_at: ago(0.3),
    },
  ]);
}

export async function addModeration(filling: Filling) {
  // The order puts content before the flags that refer to it. The past flags depend on neither.
  await addFlagged(filling);
  await addFlags(filling);
  await addPastFlags(filling);
}
