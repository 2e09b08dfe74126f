/*
 * Signs in as one staff member on a copy of the database, gives them one grant after another and
 * records how the tables of the public schema answer to reading, locking for update, deleting and
 * inserting. `beforeAll` fills gaps in the sample data and lists the tables, `reach` sets the
 * grant and tries each table through `outcome`, and the tests compare such records. What `outcome`
 * runs is undone, whereas what `rows` runs stays. The tests share the member, and the last one
 * leaves them an administrator with a ban, so it has to stay last.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { Caller, Database, Row } from "../server/database";
import { openCopy } from "../testing/database-copy";

/** What a member with this one grant reads and changes beyond what every member does. */
const rights: Record<string, { reads?: string; writes?: string }> = {
  dashboard: {},
  analytics: { reads: "email_subscribers feedback_submissions profiles referrals system_analytics user_preferences" },
  users: {
    reads: "account_manager_assignments profiles user_bans",
    writes: "account_manager_assignments providers user_bans user_roles",
  },
  roles: { reads: "profiles staff_permissions user_bans", writes: "providers user_bans user_roles" },
  applications: {
    reads: "application_status_history platform_configs provider_applications providers",
    writes: "provider_applications providers workflow_settings",
  },
  kyc: { reads: "kyc_submissions", writes: "kyc_submissions" },
  content: {
    reads: "blog_post_views blog_posts feed_posts forum_posts forum_topics moderation_queue testimonials",
    writes: "blog_posts feed_posts forum_topics moderation_queue testimonials",
  },
  moderation: {
    reads:
      "content_appeals content_protection_events feed_posts fraud_alerts message_reports moderation_queue provider_violations",
    writes: "content_appeals fraud_alerts moderation_queue provider_violations",
  },
  appeals: { reads: "ban_appeals user_bans", writes: "ban_appeals" },
  announcements: { reads: "announcements", writes: "announcement_categories announcements" },
  payments: {
    reads:
      "crypto_payments fraud_alerts payment_disputes payment_gateways payment_recovery payment_refunds payment_settings " +
      "payment_transactions profiles provider_subscription_payments provider_subscriptions refund_requests",
    writes:
      "crypto_payments notifications payment_gateways payment_settings payment_transactions profiles " +
      "provider_subscription_payments provider_subscriptions refund_requests",
  },
  transactions: {
    reads: "crypto_payments payment_transactions",
    writes: "crypto_payments notifications payment_transactions",
  },
  payouts: { reads: "payout_requests", writes: "notifications payout_requests" },
  campaigns: {
    reads:
      "ab_test_variants ab_tests campaign_events campaigns discount_codes provider_earnings referral_programs referrals " +
      "signal_card_experiment_assignments signal_card_experiment_events",
    writes: "ab_test_variants ab_tests campaigns discount_codes referral_programs",
  },
  live_chat: {
    reads: "live_chat_messages support_tickets support_transfer_requests",
    writes: "live_chat_messages live_streams support_transfer_requests",
  },
  reports: {
    reads: "content_reports provider_reports reports system_alerts",
    writes: "provider_reports system_alerts",
  },
  audit: { reads: "audit_log" },
  settings: {
    reads:
      "content_reports email_queue evaluation_cycles integration_configs payment_transactions profiles public_api_keys " +
      "settings_change_history signal_dispatch_failures testimonials",
    writes: "integration_configs platform_settings public_api_keys signal_dispatch_failures",
  },
};

let db: Database;
/**
 * `claims.sub` is the user that the database sees as the caller, while `staffId` is the key of the
 * same person in `staff_members`, which grants refer to.
 */
let member: Caller & { staffId: string };
/** Each table with what callers read in its place, a row of it and the columns that a new one may bring. */
let tables: { name: string; readFrom: string; columns: string; brought: string; row: string }[];

/**
 * Runs with the rights of the service and keeps its changes, so it prepares data and grants but
 * can't measure what the member may do.
 */
const rows = (statement: string, values: string[] = []) => db.service((sql) => sql(statement, values));

beforeAll(async () => {
  db = await openCopy("sample-data");
  const [staff] = await rows(
    "select s.id, user_id from staff_members s join auth.users u on u.id = user_id where email like 'kyc-viewer@%'",
  );
  member = { role: "authenticated", claims: { sub: staff?.user_id }, staffId: staff?.id };
  // the sample data have no rows in this table
  await rows("insert into email_queue (recipient, template) values ('a@vornacle.test', 'welcome-email')");
  // Without a row, the sum in `reach` is null whether or not the member may read the table, and a
  // grant would make no difference there.
  await rows("insert into payment_settings values ('auto_capture', 'true')");
  await rows("update platform_settings set value = 'EUR' where key = 'default_currency'");
  // The sample row taken below is then not one of another sender type, and it gets the member as
  // its sender.
  await rows("delete from live_chat_messages where sender_type <> 'admin'");
  // `to_regclass` gives null where the schema `readable` has nothing of that name, and the table
  // itself is read then. Generated columns are left out since an insert can't set them. Where the
  // member may insert into no column, `brought` is null, and the insert fails alike with every
  // grant. The order by name matters: `rights` lists its tables in it, and they are compared as
  // one string.
  const found = await rows(
    `select relname as name, coalesce(to_regclass('readable.' || relname), pg_class.oid::regclass)::text as "readFrom",
       string_agg(attname, ', ') as columns,
       string_agg(attname, ', ') filter (where has_column_privilege('authenticated', attrelid, attnum, 'insert')) as brought
     from pg_class join pg_attribute on attrelid = pg_class.oid
     where relnamespace = 'public'::regnamespace and relkind = 'r' and attnum > 0 and attgenerated = '' group by 1, 2 order by 1`,
  );
  tables = [];
  for (const { name, readFrom, columns, brought } of found) {
    // Puts the member in as the sender, for rules that ask for one's own id. Tables without that
    // column lose nothing, as `jsonb_populate_record` ignores keys that match no column.
    const [row] = await rows(
      `select to_jsonb(t) || jsonb_build_object('sender_id', $1::text) as one from ${name} t limit 1`,
      [staff?.user_id],
    );
    tables.push({ name, readFrom, columns, brought, row: JSON.stringify(row?.one ?? {}) });
  }
});
afterAll(() => db.close());

/**
 * Thrown on purpose to undo a statement that went through. Its own class tells it from the errors
 * of the database.
 */
class TakenBack extends Error {}

/** The number that a statement of the member answers with, or why it is refused. All of it is taken back. */
async function outcome(statement: string, values: string[] = []): Promise<string> {
  let found = "";
  try {
    await db.as(member, async (sql) => {
      // Has to be kept before the throw, which ends the transaction and is the way out even after
      // success.
      found = JSON.stringify(await sql(statement, values));
      throw new TakenBack();
    });
  } catch (error) {
    // A refusal is told by its SQLSTATE, such as 42501 for a missing right or 23505 for a
    // duplicate. After `TakenBack`, `found` already holds the answer.
    if (!(error instanceof TakenBack)) found = (error as Row).code;
  }
  return found;
}

/** What the member sees and changes of each table while holding this one grant. */
async function reach(module: string | null) {
  // Takes away the grant of the call before, so that grants don't add up from one module to the
  // next.
  await rows("delete from staff_permissions where staff_id::text = $1", [member.staffId]);
  if (module) {
    await rows("insert into staff_permissions values (($1::text)::uuid, $2, true, true, true)", [
      member.staffId,
      module,
    ]);
  }
  const [reads, writes] = [new Map<string, string>(), new Map<string, string>()];
  for (const { name, readFrom, columns, brought, row } of tables) {
    // Counting filled fields notices more rows as well as more columns. Three rows with four
    // filled fields each give 12; if a grant also uncovers a fifth in each, the sum is 15, though
    // the number of rows is the same.
    reads.set(name, await outcome(`select sum(num_nonnulls(${columns})) as "filled fields" from ${readFrom}`));
    // A rule that hides the rows makes the first two answer with an empty list. A delete that a
    // foreign key stops answers with 23503 instead, which also shows that the rule let it through.
    const changes = [
      await outcome(`select from ${name} for update`), // the rule for updates holds for it, and no trigger runs
      await outcome(`delete from ${name} returning 1`),
      // a row that passes the rule fails as a duplicate, since it is there already
      await outcome(
        `insert into ${name} (${brought}) select ${brought} from jsonb_populate_record(null::${name}, $1::jsonb)`,
        [row],
      ),
    ];
    writes.set(name, changes.join());
  }
  return { reads, writes };
}

// Any answer that differs from the one without a grant counts, be it a number or an error code.
// Kinds without a difference are left out, so a module that opens nothing gives `{}`, as
// `dashboard` does.
it("gives a member with one grant nothing that belongs to the other modules", async () => {
  const without = await reach(null);
  const found: typeof rights = {};
  // The modules come from the enum in the database, so a value added there fails this test until
  // `rights` has an entry for it.
  for (const { module } of await rows("select unnest(enum_range(null::staff_module))::text as module")) {
    const held = await reach(module);
    const gained = (kind: "reads" | "writes") => {
      const names = tables.map(({ name }) => name).filter((name) => held[kind].get(name) !== without[kind].get(name));
      return names.length > 0 ? { [kind]: names.join(" ") } : {};
    };
    found[module] = { ...gained("reads"), ...gained("writes") };
  }
  expect(found).toEqual(rights);
}, 180_000);

// Compares the member with themselves as inactive staff, so what any signed-in person reads drops
// out and what remains is due to being staff.
it("shows staff without any grant who is who, and nothing else", async () => {
  const staff = await reach(null);
  await rows("update staff_members set is_active = false where id::text = $1", [member.staffId]);
  const former = await reach(null);
  // The next test starts from the same member, so they have to be active again.
  await rows("update staff_members set is_active = true where id::text = $1", [member.staffId]);
  const names = tables.map(({ name }) => name).filter((name) => staff.reads.get(name) !== former.reads.get(name));
  expect(names).toEqual(["staff_members", "user_roles"]);
});

it("leaves nothing of the console to banned staff, whatever they may do", async () => {
  const set = (change: string) => rows(`update staff_members set ${change} where id::text = $1`, [member.staffId]);
  await set("is_active = false");
  const former = await reach(null);
  await set("is_active = true, staff_role = 'admin'");
  const administrator = await reach(null);
  // Makes sure that the role opens something at all. Otherwise the comparison at the end would
  // hold even if a ban changed nothing.
  expect(administrator.reads.get("audit_log")).not.toBe(former.reads.get("audit_log"));
  await rows("insert into user_bans (user_id, reason) values (($1::text)::uuid, 'Sold data')", [
    member.claims.sub as string,
  ]);
  // These two tell them of the ban, and are theirs to read.
  await rows("delete from notifications where type = 'ban'");
  await rows("delete from signal_alerts where alert_type = 'ban'");
  // The member is active, an administrator and holds a grant here, and still has to read the same
  // as when they were no longer staff, table by table.
  expect((await reach("audit")).reads).toEqual(former.reads);
});
