/*
 * Fills the tables behind support: talks that the assistant handed to staff, the chat that
 * followed, and tickets. Each conversation becomes one transfer request and one message per line,
 * joined by an id that is computed from the person. All times are counted from the moment of the
 * hand-off.
 */
import { type Filling, minutes } from "./filling";
import { emailOf, nameOf, user } from "./people";
import { idOf, sampleIds } from "./sample-ids";

interface Conversation {
  person: string;
  status: "pending" | "claimed" | "resolved";
  /**
   * When the talk was handed over. It must be longer ago than the last line takes, or messages
   * would lie ahead.
   */
  daysAgo: number;
  question: string;
  /** Lines after the hand-off; those that begin with ">" are from staff. */
  lines: string[];
}

const conversations: Conversation[] = [
  {
    person: "ivanova",
    status: "pending",
    daysAgo: 0.01,
    question: "My payment is confirmed on the chain but my plan still says free.",
    lines: ["The transfer was at 9:40."],
  },
  {
    person: "trader",
    status: "claimed",
    daysAgo: 0.05,
    question: "Can I move my journal to another e-mail address?",
    lines: [
      "> Hello Marcus. Yes: change the address in the settings, the journal stays with the account.",
      "And the copied signals too?",
      "> Everything. Nothing hangs on the address.",
    ],
  },
  {
    person: "follower",
    status: "resolved",
    daysAgo: 9,
    question: "I followed the wrong provider, does he see that?",
    lines: ["> He sees the number, not the name. Unfollow and it is gone.", "Thank you!"],
  },
];

export async function addSupport({ ago, insert }: Filling) {
  // Both inserts below compute the same id from the person, so nobody can have two conversations
  // in the list.
  const id = (one: Conversation) => idOf(`support/${one.person}`);
  const agent = sampleIds.users.seniorAdmin;
  // Around the hand-off, the question comes 3 minutes before and the assistant's answer 2 minutes
  // before; staff claim it 1 minute after and resolve it 20 minutes after. A pending one has no
  // agent yet.
  await insert(
    "support_transfer_requests",
    conversations.map((one) => ({
      id: id(one),
      user_id: user(one.person),
      user_name: nameOf(user(one.person)),
      user_email: emailOf(user(one.person)),
      status: one.status,
      chat_history: [
        { role: "user", content: one.question, timestamp: ago(one.daysAgo + minutes(3)) },
        {
          role: "assistant",
          content: "I'll hand you over to a colleague.",
          timestamp: ago(one.daysAgo + minutes(2)),
          is_confirmed: true,
        },
      ],
      claimed_by: one.status === "pending" ? undefined : agent,
      claimed_at: one.status === "pending" ? undefined : ago(one.daysAgo - minutes(1)),
      resolved_at: one.status === "resolved" ? ago(one.daysAgo - minutes(20)) : undefined,
      created_at: ago(one.daysAgo),
    })),
  );
  await insert(
    "live_chat_messages",
    conversations.flatMap((one) =>
      one.lines.map((line, at) => {
        const isStaff = line.startsWith("> ");
        // Lines follow at minutes 1, 3, 5 and so on. Up to ten fit in before a conversation is
        // resolved at minute 20.
        const written = ago(one.daysAgo - minutes(1 + at * 2));
        return {
          transfer_id: id(one),
          sender_id: isStaff ? agent : user(one.person),
          sender_type: isStaff ? "admin" : "user",
          content: line.replace("> ", ""),
          reached_at: isStaff ? written : undefined,
          created_at: written,
        };
      }),
    ),
  );
  // A ticket can come without an account, as the first does; name and address are therefore
  // written into both.
  await insert("support_tickets", [
    {
      name: "Hugo Marten",
      email: "hugo.marten@example.test",
      subject: "Invoices",
      message: "Can I get one invoice for the whole year?",
      created_at: ago(0.9),
    },
    {
      user_id: user("ferrante"),
      name: "Chiara Ferrante",
      email: emailOf(user("ferrante")),
      subject: "Dark mode",
      message: "The chart is hard to read at night.",
      created_at: ago(5),
    },
  ]);
}
