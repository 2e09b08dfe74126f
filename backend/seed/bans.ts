/*
 * Adds three bans and an appeal against each, one for every outcome: unanswered, approved and
 * rejected. Both inserts build the ban's id from the same key, so an appeal finds its ban without
 * reading anything back, and the bans go in first.
 */
import type { Filling } from "./filling";
import { user } from "./people";
import { idOf, sampleIds } from "./sample-ids";

const { admin, seniorAdmin } = sampleIds.users;

export async function addBans({ ago, insert }: Filling) {
  const ban = (key: string) => idOf(`ban/${key}`);
  // The dates tell the stories apart. The ban of mbeki ran its seven days, from 49 to 42 days ago.
  // That of haddad would last another three days, as ago(-3) lies ahead, but is inactive because
  // it was lifted. The permanent one has no end.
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
      is_active: false,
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
  // Each appeal falls between its ban and its review: 49, 47 and 46 days ago for mbeki. The four
  // days in that note are 46 - 42, so move them together.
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
    {
      user_id: user("mbeki"),
      ban_id: ban("mbeki"),
      reason: "They started it.",
      status: "rejected",
      admin_notes: "The ban ends by itself in four days.",
      reviewed_by: seniorAdmin,
      reviewed_at: ago(46),
      created_at: ago(47),
    },
  ]);
}
