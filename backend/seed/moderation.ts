import type { Filling } from "./filling";
import { user } from "./people";
import { idOf, sampleIds } from "./sample-ids";

const { admin, seniorAdmin } = sampleIds.users;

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

const flags: Flag[] = [
  [
    "petrov",
    "profile",
    "Signals for everybody, ask me how. 30% monthly, guaranteed.",
    ["scam", "fraud"],
    "critical",
    0.97,
    "approved",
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
  ["jansen", "feed_post", "That stop was a joke.", ["toxic"], "low", 0.41, "rejected", 5],
  ["conti", "feed_post", "Never had a losing week.", ["misinformation", "manual_flag"], "high", 0.9, "approved", 8],
];

async function addFlags({ ago, insert }: Filling) {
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
  ]);
}

async function addBans({ ago, insert }: Filling) {
  const ban = (key: string) => idOf(`ban/${key}`);
  await insert("user_bans", [
    {
      id: ban("petrov"),
      user_id: user("petrov"),
      banned_by: seniorAdmin,
      ban_type: "permanent",
      reason: "Promised returns and asked for deposits",
      created_at: ago(1.2),
    },
    {
      id: ban("mbeki"),
      user_id: user("mbeki"),
      banned_by: seniorAdmin,
      reason: "Insults in the forum",
      expires_at: ago(42),
      created_at: ago(49),
    },
    {
      id: ban("haddad"),
      user_id: user("haddad"),
      banned_by: admin,
      reason: "Advertising",
      is_active: false,
      expires_at: ago(-3),
      created_at: ago(11),
    },
  ]);
  await insert("ban_appeals", [
    {
      user_id: user("petrov"),
      ban_id: ban("petrov"),
      reason: "Somebody else used my account that day.",
      created_at: ago(0.5),
    },
    {
      user_id: user("haddad"),
      ban_id: ban("haddad"),
      reason: "I only shared a free course, I don't earn anything with it.",
      status: "approved",
      admin_notes: "Lifted. Please ask a moderator before you share links.",
      reviewed_by: admin,
      reviewed_at: ago(9),
      created_at: ago(10),
    },
  ]);
}

export async function addModeration(filling: Filling) {
  await addFlags(filling);
  await addBans(filling);
}
