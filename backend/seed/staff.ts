/*
 * Adds the people on the staff, their permissions, the audit log and some API keys. The log joins
 * a few handwritten deeds with 55 drawn ones, which are made once when the module loads and come
 * out the same on every run. Staff rows go in before the permissions, which point to them through
 * an id made from the user's id.
 */
import type { Filling } from "./filling";
import { regulars, user } from "./people";
import { randomFor } from "./random";
import { idOf, sampleIds } from "./sample-ids";

const { admin, seniorAdmin, kycViewer, formerStaff, moderator } = sampleIds.users;

/**
 * The last two places may be missing, as in the first deed below, which has no name; the column is
 * then undefined in the row.
 */
type Deed = [who: string, daysAgo: number, action: string, module: string, text: string, type?: string, name?: string];

/**
 * All of these are at most 9 days old, while the drawn deeds start at 10, so the handwritten ones
 * stay at the top of a log sorted by date.
 */
const latest: Deed[] = [
  [seniorAdmin, 0.02, "content_moderation", "content", "Approved flagged feed_post", "moderation_item"],
  [
    admin,
    0.1,
    "announcement",
    "announcements",
    "Created announcement: Journal exports",
    "announcement",
    "Journal exports",
  ],
  [
    seniorAdmin,
    1.2,
    "ban",
    "users",
    'Banned user for: Promised "30% monthly" in direct messages',
    "user",
    "Anton Petrov",
  ],
  [
    seniorAdmin,
    2.4,
    "role_change",
    "roles",
    "Changed role from follower, provider to moderator",
    "user",
    "Mads Eriksen",
  ],
  [admin, 4, "report_review", "reports", "Resolved provider report", "report", "Dario Conti"],
  [seniorAdmin, 6, "appeal_review", "appeals", "Approved ban appeal and unbanned user", "appeal", "Sipho Mbeki"],
  [admin, 9, "unban", "users", "Unbanned user", "user", "Karim Haddad"],
];

/** What staff do all the time. */
const usual: [action: string, module: string, text: string, type: string][] = [
  ["content_moderation", "content", "Rejected flagged forum_topic", "moderation_item"],
  ["content_moderation", "content", "Approved flagged feed_post", "moderation_item"],
  ["report_review", "reports", "Dismissed provider report", "report"],
  ["content_appeal_reject", "content", "Rejected content appeal", "content_appeal"],
  ["role_change", "roles", "Changed role from none to follower", "user"],
];

const random = randomFor("audit log");
/**
 * Entry `at` lies between 10 + 2 * at and one day more: the first 10 to 11 days ago, the last 118
 * to 119. The spans never overlap, so the list runs from new to old.
 */
const earlier = Array.from({ length: 55 }, (_, at): Deed => {
  // The draws share one row of numbers, in the order deed, name, staff member, time. One more
  // draw, or another order, changes the whole log.
  const [action, module, text, type] = random.pick(usual);
  const name = random.pick(regulars).name;
  return [random.pick([admin, seniorAdmin]), 10 + at * 2 + random.between(0, 1), action, module, text, type, name];
});

/** Keys to look at: nobody knows their secrets. */
const apiKeys: [
  owner: string,
  label: string,
  requests: number,
  daysAgo: number,
  usedDaysAgo?: number,
  isRevoked?: true,
][] = [
  ["dlamini", "Discord bot", 48_210, 92, 0.01],
  ["dlamini", "Old laptop", 1204, 140, 95, true],
  ["quiroga", "Backtest notebook", 310, 21, 3],
  ["quiroga", "Trial", 0, 20],
];

export async function addStaff({ ago, insert }: Filling) {
  // Only the former staff member is inactive. The id has to be built exactly as in the permissions
  // below, or those point to no one.
  const member = (user_id: string, staff_role: string, job_title: string, department: string, days: number) => ({
    id: idOf(`staff/${user_id}`),
    user_id,
    staff_role,
    job_title,
    department,
    is_active: user_id !== formerStaff,
    hired_at: ago(days),
  });
  await insert("staff_members", [
    member(seniorAdmin, "admin", "Head of Operations", "Operations", 250),
    member(kycViewer, "moderator", "Identity Analyst", "Compliance", 118),
    member(moderator, "moderator", "Community Moderator", "Community", 180),
    member(formerStaff, "moderator", "Support Agent", "Support", 240),
  ]);
  // The senior admin gets no rows here and yet is expected to reach all modules, while the others
  // have just what is listed. The former staff member keeps a permission on purpose: the seed's
  // test checks that an inactive person gets no access from it.
  await insert("staff_permissions", [
    { staff_id: idOf(`staff/${kycViewer}`), module: "kyc", can_view: true },
    ...["moderation", "live_chat"].map((module) => ({
      staff_id: idOf(`staff/${moderator}`),
      module,
      can_view: true,
      can_edit: true,
    })),
    { staff_id: idOf(`staff/${formerStaff}`), module: "live_chat", can_view: true, can_edit: true },
  ]);
  // Both lists have the same shape, so one mapping serves them; the order of insertion doesn't
  // matter, since each row carries its own time.
  await insert(
    "audit_log",
    [...latest, ...earlier].map(([admin_id, days, action_type, module, description, target_type, target_name]) => ({
      admin_id,
      action_type,
      module,
      description,
      target_type,
      target_name,
      created_at: ago(days),
    })),
  );
  // The prefix is "vn_" with the first five hex digits of an id made from owner and label, so
  // labels must differ within one owner. More than 1000 requests bring the second scope: 1204 gets
  // it, 310 doesn't. A key without `usedDays` has never been used and gets no date.
  await insert(
    "public_api_keys",
    apiKeys.map(([owner, label, total_requests, days, usedDays, isRevoked]) => ({
      user_id: user(owner),
      label,
      key_prefix: `vn_${idOf(`key/${owner}/${label}`).slice(0, 5)}`,
      scopes: ["signals:read", ...(total_requests > 1000 ? ["providers:read"] : [])],
      total_requests,
      is_active: !isRevoked,
      last_used_at: usedDays === undefined ? undefined : ago(usedDays),
      created_at: ago(days),
    })),
  );
}
