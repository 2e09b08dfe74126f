/*
 * Tries out the access rules and triggers behind the staff console by running SQL as people of
 * different standing and checking which rows they see, change or are refused. Set-up goes through
 * the service connection, and the clerk is the one whose rights vary: tests that depend on them
 * first replace the whole set with grant. Refusal takes two forms, an error or simply no rows, and
 * the tests tell them apart. All tests share one database, so rows, bans and roles left by one are
 * there for the next, and the row counts at the start hold only before later tests write more.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { type Caller, type Database, visitor } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

const names = ["root", "ceo", "senior", "clerk", "former", "moderator", "user"] as const;
let db: Database;
let people: Record<(typeof names)[number], Person>;
/**
 * Ids of staff_members rows by person's name, filled in beforeAll. Permissions hang on this id and
 * not on the user's id, so the two must not be mixed up.
 */
const staffId: Record<string, string> = {};

/** The clerk holds exactly these rights, such as "payments:edit". */
const grant = (...rights: string[]) =>
  db.service(async (sql) => {
    // Earlier rights go first, so a call never adds to what the clerk held before; calling it
    // without rights would leave none.
    await sql("delete from staff_permissions where staff_id = $1::uuid", [staffId.clerk as string]);
    for (const right of rights) {
      const [module, kind] = right.split(":");
      // The kind becomes part of a column name, so it has to be view, edit or delete. Two rights
      // for one module meet in one row: "kyc:view" inserts it, and "kyc:delete" then switches on
      // can_delete through the conflict branch without touching can_view.
      await sql(
        `insert into staff_permissions (staff_id, module, can_${kind}) values ($1::uuid, $2, true)
         on conflict (staff_id, module) do update set can_${kind} = true`,
        [staffId.clerk as string, module as string],
      );
    }
  });

beforeAll(async () => {
  db = await openSchema();
  people = await signUp(db, ...names);
  await db.service(async (sql) => {
    await sql("insert into user_roles (user_id, role) values ($1::uuid, 'admin'), ($2::uuid, 'moderator')", [
      people.root.id,
      people.moderator.id,
    ]);
    // Each person stands for one case: the ceo and senior have full access by staff role, the
    // clerk is staff who needs single grants, and former has the admin role but is inactive, so
    // that role must count for nothing. The moderator and user are no staff at all, and root has
    // full access through user_roles instead.
    for (const [name, role, active] of [
      ["ceo", "ceo", "true"],
      ["senior", "admin", "true"],
      ["clerk", "moderator", "true"],
      ["former", "admin", "false"],
    ] as const) {
      const [row] = await sql(
        "insert into staff_members (user_id, staff_role, is_active) values ($1::uuid, $2, $3::boolean) returning id",
        [people[name].id, role, active],
      );
      staffId[name] = row?.id;
    }
    // Each table of the visibility test gets one row, so a count there is 1 for somebody who may
    // view it and 0 for somebody who may not.
    await sql(
      "insert into audit_log (admin_id, action_type, module, description) values (null, 'test', 'users', 'Seed')",
    );
    await sql("insert into payment_disputes (amount) values (5)");
    await sql("insert into moderation_queue (content_id, content_type) values (gen_random_uuid(), 'feed_post')");
    await sql("insert into system_alerts (title) values ('Slow')");
    await sql("insert into email_queue (recipient, template) values ('a@vornacle.test', 'welcome-email')");
    await sql("insert into campaigns (name) values ('Spring')");
    await sql("insert into support_transfer_requests (user_id) values ($1::uuid)", [people.user.id]);
  });
});
afterAll(() => db.close());

/**
 * Counts only the rows that the caller can see, so a hidden row gives 0 and not an error. The
 * table is spliced in as text and may carry a where clause, which the test of rejected posts uses.
 */
const count = (who: Caller, table: string) =>
  db.as(who, async (sql) => (await sql(`select count(*)::int as n from ${table}`))[0]?.n as number);

describe("the console's tables", () => {
  const tables = {
    audit_log: "audit",
    payment_disputes: "payments",
    moderation_queue: "moderation",
    system_alerts: "reports",
    "readable.email_queue": "settings",
    campaigns: "campaigns",
    support_transfer_requests: "live_chat",
  };

  it.each(Object.entries(tables))("show %s to full access and to who may view %s", async (table, module) => {
    // The clerk first holds a view of every other module listed and the edit right for this one,
    // and still must see nothing. That proves both that modules don't leak into each other and
    // that editing doesn't include viewing.
    const others = Object.values(tables).filter((other) => other !== module);
    await grant(...others.map((other) => `${other}:view`), `${module}:edit`);
    for (const name of ["clerk", "former", "moderator", "user"] as const)
      expect(await count(people[name], table), name).toBe(0);
    expect(await count(visitor, table)).toBe(0);
    // This replaces the edit right and the other views, so the row now shows by the view right
    // alone. Root, ceo and senior see it without any grant.
    await grant(`${module}:view`);
    for (const name of ["clerk", "root", "ceo", "senior"] as const)
      expect(await count(people[name], table), name).toBe(1);
  });

  it("leave letters to those whom they go to", async () => {
    await db.service((sql) => sql('update email_queue set payload = \'{"text": "Your papers were refused"}\''));
    await grant("settings:view", "settings:edit");
    // Even root gets the payload as null, although the update above has just filled it. The view
    // in the readable schema lists the letter, while the table itself shows staff no rows.
    for (const who of [people.clerk, people.root]) {
      const letters = await db.as(who, (sql) => sql("select recipient, payload from readable.email_queue"));
      expect(letters).toEqual([{ recipient: "a@vornacle.test", payload: null }]);
      expect(await count(who, "email_queue")).toBe(0); // where nothing is hidden
    }
  });

  it.each([
    ["update platform_settings set value = 'true' where key = 'maintenance_mode'", "settings:edit"],
    ["update payment_disputes set status = 'closed'", null],
    ["update moderation_queue set status = 'approved'", "moderation:edit"],
    ["update support_transfer_requests set status = 'claimed'", "live_chat:edit"],
    ["update campaigns set name = 'Summer'", "campaigns:edit"],
    ["delete from campaigns", "campaigns:delete"],
  ])("let through: %s, with the right %s", async (statement, right) => {
    const views = ["settings", "payments", "moderation", "live_chat", "campaigns"].map((module) => `${module}:view`);
    // Returning makes the number of changed rows countable. A row that the caller may not change
    // is passed over silently, so a missing right shows as 0 here and not as an exception.
    const changed = (who: Caller) => db.as(who, async (sql) => (await sql(`${statement} returning *`)).length);
    // All five views are granted first, so that a 0 can only come from the missing edit or delete
    // right and not from a row that the clerk can't see.
    await grant(...views);
    for (const who of [people.clerk, people.former, people.user]) expect(await changed(who)).toBe(0);
    // No right opens this statement: disputes stay unchanged even for root, who has full access.
    if (!right) return expect(await changed(people.root)).toBe(0);
    const [module, kind] = right.split(":");
    // The flag is switched on in the existing row because grant would delete the views, and the
    // clerk needs the view as well to reach the row.
    await db.service((sql) =>
      sql(`update staff_permissions set can_${kind} = true where staff_id = $1::uuid and module = $2`, [
        staffId.clerk as string,
        module as string,
      ]),
    );
    expect(await changed(people.clerk)).toBe(1);
  });
});

describe("staff members", () => {
  /** Each grant as its flags in order, such as `{ kyc: "vd" }`. */
  type Flags = Record<string, string>;
  // Spells letters out as the JSON that change_grants takes. A module with an empty string gets
  // three false flags, which is how a test says that nothing is wanted there.
  const grantsOf = (modules: Flags) =>
    JSON.stringify(
      Object.fromEntries(
        Object.entries(modules).map(([module, flags]) => [
          module,
          { can_view: flags.includes("v"), can_edit: flags.includes("e"), can_delete: flags.includes("d") },
        ]),
      ),
    );
  // Passes both the grants the page showed and those wanted. The function works on the difference,
  // so neither list has to match what is stored.
  const change = (who: Person, shown: Flags, wanted: Flags) =>
    db.as(who, (sql) =>
      sql("select change_grants($1::uuid, $2::jsonb, $3::jsonb)", [
        staffId.clerk as string,
        grantsOf(shown),
        grantsOf(wanted),
      ]),
    );
  // Reads the rights back as the clerk sees them, in the same letters and always in the order v,
  // e, d, so that they compare directly with the input.
  const held = async () =>
    Object.fromEntries(
      (await db.as(people.clerk, (sql) => sql("select * from get_my_module_access()"))).map((row) => [
        row.module,
        [row.can_view && "v", row.can_edit && "e", row.can_delete && "d"].filter(Boolean).join(""),
      ]),
    );

  it("get and lose what somebody has switched, whatever others have granted or withdrawn meanwhile", async () => {
    await grant("audit:view", "kyc:view", "kyc:delete", "content:edit");
    const shown = { audit: "v", payments: "ve", kyc: "v", content: "e" };
    // Only differences between shown and wanted count. For payments "ve" became "ved", so just d
    // is added, and v and e, no longer stored, don't return. For kyc "v" became "ve", so e is
    // added and the stored d, which the page never showed, survives. Audit loses its v, and users,
    // empty on both sides, gets no entry.
    await change(people.senior, shown, { audit: "", payments: "ved", kyc: "ve", content: "e", users: "" });
    expect(await held()).toEqual({ payments: "d", kyc: "ved", content: "e" });
    // An unknown module fails the whole call: the view of content asked for beside it isn't
    // granted either, as the second look at held shows.
    await expect(change(people.senior, {}, { content: "v", vault: "v" })).rejects.toThrow();
    for (const who of [people.clerk, people.moderator, people.former])
      await expect(change(who, {}, { payouts: "ve" })).rejects.toMatchObject(refusal);
    expect(await held()).toEqual({ payments: "d", kyc: "ved", content: "e" });
  });

  // Also sets is_active, so that former's attempt covers an inactive member switching themselves
  // back on.
  const setRole = (who: Person, member: string, role: string) =>
    db.as(who, (sql) =>
      sql("update staff_members set staff_role = $1, is_active = true where id = $2::uuid returning id", [
        role,
        staffId[member] as string,
      ]),
    );

  // Only the senior may change the row in question and fails on the new value, ceo, which gives
  // the error code. The other four don't reach the row and get an empty list; that includes root,
  // whose full access doesn't extend to a CEO's row.
  it.each([
    ["clerk", "clerk", "admin"],
    ["moderator", "clerk", "admin"],
    ["former", "former", "admin"],
    ["senior", "senior", "ceo"],
    ["root", "ceo", "moderator"],
  ] as const)("%s can't make %s a %s", async (who, member, role) => {
    // refused with an error when the new row is wrong, without one when the old row can't be changed
    expect(await setRole(people[who], member, role).catch((error) => error.code)).toEqual(
      role === "ceo" ? refusal.code : [],
    );
  });

  it("become a CEO by a CEO", async () => {
    expect(await setRole(people.ceo, "senior", "ceo")).toHaveLength(1);
    // Puts the senior back to admin, so that later tests find the same roles as before.
    expect(await setRole(people.ceo, "senior", "admin")).toHaveLength(1);
  });

  it("can't hire, or grant rights to, themselves", async () => {
    await expect(
      db.as(people.user, (sql) =>
        sql("insert into staff_members (user_id, staff_role) values ($1::uuid, 'admin')", [people.user.id]),
      ),
    ).rejects.toMatchObject(refusal);
    await expect(
      db.as(people.clerk, (sql) =>
        sql("insert into staff_permissions (staff_id, module, can_edit) values ($1::uuid, 'payouts', true)", [
          staffId.clerk as string,
        ]),
      ),
    ).rejects.toMatchObject(refusal);
  });
});

it("notes each changed setting with its author, whoever the row names", async () => {
  const change = (value: string) =>
    db.as(people.senior, (sql) =>
      sql("update platform_settings set value = $1, updated_by = $2::uuid where key = 'default_currency'", [
        value,
        people.ceo.id,
      ]),
    );
  // The second call sets the value it already has and must leave no entry, so one row is expected
  // for two updates. That row names the senior, who made the change, although updated_by was given
  // as the ceo.
  await change("EUR");
  await change("EUR");
  const history = await db.as(people.senior, (sql) =>
    sql(
      "select previous_value, new_value, changed_by from settings_change_history where setting_key = 'default_currency'",
    ),
  );
  expect(history).toEqual([{ previous_value: "USD", new_value: "EUR", changed_by: people.senior.id }]);
});

// The rights change twice on the way, since grant replaces them: users:edit lets the clerk ban,
// appeals:edit isn't enough to lift the ban directly, and roles:edit is.
it("stops a banned user's writes and calls until the ban is lifted", async () => {
  const ticket = () =>
    db.as(people.user, (sql) =>
      sql("insert into feedback_submissions (user_id, rating) values ($1::uuid, 1)", [people.user.id]),
    );
  const group = () => db.as(people.user, (sql) => sql("select create_chat_group('Gold', null, '{}')"));
  await grant("users:edit", "users:view");
  await db.as(people.clerk, (sql) =>
    sql("insert into user_bans (user_id, reason) values ($1::uuid, 'Spam')", [people.user.id]),
  );
  // A table insert is refused by the access rules, while the function raises its own message, so
  // the two need different checks.
  await expect(ticket()).rejects.toMatchObject(refusal);
  await expect(group()).rejects.toThrow("suspended");

  const lift = (change: string) =>
    db.as(people.clerk, (sql) =>
      sql(`update user_bans set ${change} where user_id = $1::uuid returning id`, [people.user.id]),
    );
  await grant("appeals:edit", "appeals:view");
  expect(await lift("is_active = false")).toHaveLength(0);
  await grant("roles:edit", "roles:view");
  // With roles:edit the row is within reach, so this fails with an error instead of zero rows: the
  // ban can be switched off, but its reason can't be rewritten.
  await expect(lift("reason = 'None'")).rejects.toMatchObject(refusal);
  expect(await lift("is_active = false")).toHaveLength(1);
  await ticket();
  await group();
});

it("lets only full access ban somebody with full access, also by an old ban", async () => {
  const ban = (by: Person, who: Person) =>
    db.as(by, (sql) => sql("insert into user_bans (user_id, reason) values ($1::uuid, 'Spam') returning id", [who.id]));
  await grant("users:edit", "users:view");
  for (const who of [people.root, people.ceo, people.senior])
    await expect(ban(people.clerk, who)).rejects.toMatchObject(refusal);
  const [old] = await ban(people.root, people.ceo);
  const turn = (by: Person, isActive: boolean) =>
    db.as(by, (sql) => sql(`update user_bans set is_active = ${isActive} where id = $1::uuid returning id`, [old?.id]));
  // Switching a ban off is open to the clerk even for a CEO, but switching it on again equals a
  // new ban and is refused. The ban stays off afterwards, so the ceo isn't left suspended.
  expect(await turn(people.clerk, false)).toHaveLength(1);
  await expect(turn(people.clerk, true)).rejects.toMatchObject(refusal);
});

it("lifts the appealed ban with an approval, and no other one", async () => {
  // Two active bans for one person, of which the appeal names just the first. After the approval
  // Fraud must remain, and it stays active for the tests that follow.
  const [appealed, other] = await db.service((sql) =>
    sql(
      "insert into user_bans (user_id, reason) select $1::uuid, reason from unnest('{Spam,Fraud}'::text[]) reason returning id",
      [people.former.id],
    ),
  );
  await db.service((sql) =>
    sql("insert into ban_appeals (user_id, ban_id, reason) values ($1::uuid, $2::uuid, 'Not me')", [
      people.former.id,
      appealed?.id,
    ]),
  );
  await grant("appeals:edit", "appeals:view");
  const decide = (changes: string) =>
    db.as(people.clerk, (sql) =>
      sql(`update ban_appeals set ${changes} where user_id = $1::uuid returning id`, [people.former.id]),
    );
  // Pointing the appeal at the other ban while approving it would lift a ban that nobody appealed,
  // so the whole update is refused and the appeal is still open for the next line.
  await expect(decide(`status = 'approved', ban_id = '${other?.id}'`)).rejects.toMatchObject(refusal);
  expect(await decide("status = 'approved', admin_notes = 'Sorry'")).toHaveLength(1);
  const left = await db.service((sql) =>
    sql("select reason from user_bans where user_id = $1::uuid and is_active", [people.former.id]),
  );
  expect(left).toEqual([{ reason: "Fraud" }]);
});

it("dates what staff write into the audit log", async () => {
  // The date given, in 2020, is overridden with the current time, so an entry can't be backdated.
  // The database compares it with its own clock, which keeps the test machine's clock out of it.
  const [entry] = await db.as(people.senior, (sql) =>
    sql(`insert into audit_log (action_type, module, description, created_at) values ('ban', 'users', 'Long ago', '2020-01-01')
      returning created_at > now() - interval '1 minute' as is_new`),
  );
  expect(entry).toEqual({ is_new: true });
});

it("takes an appeal's content type from the flagged item, which its author can't read", async () => {
  const flag = (author: Person, status: string) =>
    db.service((sql) =>
      sql(
        `insert into moderation_queue (content_id, content_type, user_id, status)
         values (gen_random_uuid(), 'feed_post', $1::uuid, $2) returning id`,
        [author.id, status],
      ),
    );
  const [item] = await flag(people.user, "rejected");
  // The appeal claims 'profile', but the row comes back with the item's own 'feed_post'. The
  // author may only file it as pending; deciding it in the same insert is refused.
  const appeal = (status: string) =>
    db.as(people.user, (sql) =>
      sql(
        `insert into content_appeals (user_id, moderation_item_id, content_type, reason, status)
         values ($1::uuid, $2::uuid, 'profile', 'It was a joke', $3) returning content_type`,
        [people.user.id, item?.id, status],
      ),
    );
  expect(await appeal("pending")).toEqual([{ content_type: "feed_post" }]);
  await expect(appeal("approved")).rejects.toMatchObject(refusal);
  // 23505 is PostgreSQL's code for a unique violation, so a second appeal for the same item fails
  // on a constraint and not on access rules.
  await expect(appeal("pending")).rejects.toMatchObject({ code: "23505" }); // once is enough
  // Two items that the user can't appeal: an own one that was approved, so there is nothing to
  // contest, and a rejected one that belongs to somebody else.
  for (const [other] of [await flag(people.user, "approved"), await flag(people.former, "rejected")]) {
    const stray =
      "insert into content_appeals (user_id, moderation_item_id, reason) values ($1::uuid, $2::uuid, 'Mine')";
    await expect(db.as(people.user, (sql) => sql(stray, [people.user.id, other?.id]))).rejects.toMatchObject(refusal);
  }
});

it("takes rejected posts and messages away from everybody but their author, and brings them back", async () => {
  const { user, former } = people;
  const [post, message] = await db.service((sql) =>
    sql(
      `with post as (insert into feed_posts (user_id, content) values ($1::uuid, 'Ruin') returning id),
         message as (insert into direct_messages (sender_id, recipient_id, content) values ($1::uuid, $2::uuid, 'Ruin') returning id)
       select id, 'feed_posts' as place from post union all select id, 'direct_messages' from message`,
      [user.id, former.id],
    ),
  );
  // The reader is whoever could see the item before: any visitor for a post, the recipient for a
  // direct message.
  for (const [item, reader] of [
    [post, visitor],
    [message, former],
  ] as const) {
    const seen = async () => [
      await count(user, `${item?.place} where id = '${item?.id}'`),
      await count(reader, `${item?.place} where id = '${item?.id}'`),
    ];
    // One update decides all queue rows of the item whose status differs, here both of them at
    // once.
    const decide = (status: string) =>
      db.service((sql) =>
        sql("update moderation_queue set status = $2 where content_id = $1::uuid and status <> $2", [item?.id, status]),
      );
    // The item is flagged twice to show that its author is still told once per decision. The
    // content type names no table, so the takedown has to find the item by its id.
    await db.service((sql) =>
      sql(
        `insert into moderation_queue (content_id, content_type, content, user_id)
         select $1::uuid, 'flagged twice', 'Ruin', $2::uuid from generate_series(1, 2)`,
        [item?.id, user.id],
      ),
    );
    // Flagging alone hides nothing. Rejection takes the item from the reader but not from its
    // author, and approval shows it to both again.
    expect(await seen()).toEqual([1, 1]);
    await decide("rejected");
    expect(await seen()).toEqual([1, 0]);
    await decide("approved");
    expect(await seen()).toEqual([1, 1]);
  }
  const told = await db.as(user, (sql) =>
    sql("select title from notifications where type = 'content_decided' order by created_at"),
  );
  const once = [{ title: "Taken down by our moderators" }, { title: "Back after another look" }];
  // Two decisions on each of two items give four notices, although every decision changed two
  // queue rows.
  expect(told).toEqual([...once, ...once]);
});

it("takes down a single message of a public group, whose author appeals and gets its words back", async () => {
  const { user, clerk, former } = people;
  const [topic] = await db.service((sql) =>
    sql(`with g as (insert into forum_categories (name, slug) values ('Gold', 'gold') returning id)
         insert into forum_topics (category_id, title) select id, 'Main Chat' from g returning id`),
  );
  const write = async (content: string) => {
    const post = "insert into forum_posts (topic_id, user_id, content) values ($1::uuid, $2::uuid, $3) returning id";
    return (await db.as(user, (sql) => sql(post, [topic?.id, user.id, content])))[0]?.id;
  };
  await write("Morning");
  const id = await write("Idiots");
  // Joins two facts into one list: the message as another person reads it, and the preview of its
  // topic, which must not go on showing words that were taken down.
  const seen = () =>
    db.as(former, async (sql) => [
      ...(await sql("select content, is_deleted from forum_posts where id = $1::uuid", [id])),
      ...(await sql("select last_message_preview as preview from forum_topics where id = $1::uuid", [topic?.id])),
    ]);
  const flag =
    "insert into moderation_queue (content_id, content_type, status, content) values ($1::uuid, 'forum_post', 'rejected', 'Other words')";
  await expect(db.as(former, (sql) => sql(flag, [id]))).rejects.toMatchObject(refusal);
  await grant("content:view", "content:edit", "moderation:view", "moderation:edit");
  await db.as(clerk, (sql) => sql(flag, [id]));
  // The message is blanked rather than removed, and the preview falls back to the message before
  // it, "Morning".
  expect(await seen()).toEqual([{ content: "", is_deleted: true }, { preview: "Morning" }]);
  await expect(db.as(clerk, (sql) => sql(flag, [id]))).rejects.toThrow("taken down already");
  // The words kept in the queue are what a successful appeal puts back, so staff can't replace
  // them either.
  await expect(
    db.as(clerk, (sql) => sql("update moderation_queue set content = 'Other words' where content_id = $1::uuid", [id])),
  ).rejects.toMatchObject(refusal);

  const [notice] = await db.as(user, (sql) =>
    sql("select message, link from notifications order by created_at desc limit 1"),
  );
  // The entry was inserted with 'Other words', yet the author is shown "Idiots": the text is taken
  // from the message itself, not from whoever flags it.
  expect(notice?.message).toBe("Idiots");
  // The notice's link ends in the id of the queue item, and cutting off the path before it gives
  // the author what the appeal needs.
  await db.as(user, (sql) =>
    sql("insert into content_appeals (user_id, moderation_item_id, reason) values ($1::uuid, $2::uuid, 'A film')", [
      user.id,
      notice?.link.replace("/appeals?item=", ""),
    ]),
  );
  await db.as(clerk, (sql) =>
    sql("update content_appeals set status = 'approved', restores_content = true where reason = 'A film'"),
  );
  // Approval with restores_content returns the text, and the preview moves from "Morning" back to
  // the newer message.
  expect(await seen()).toEqual([{ content: "Idiots", is_deleted: false }, { preview: "Idiots" }]);
});

it("counts a provider's open violations", async () => {
  const counts = await db.service(async (sql) => {
    const [provider] = await sql("insert into providers (user_id) values ($1::uuid) returning id", [people.user.id]);
    const seen: number[] = [];
    // The count has to follow inserts, updates and deletes, also when one statement touches
    // several rows: three are added at once, one is resolved, and then the two open ones go
    // together with the resolved one.
    for (const statement of [
      "insert into provider_violations (provider_id, violation_type) select $1::uuid, 'fake_results' from generate_series(1, 3)",
      "update provider_violations set status = 'resolved' where id = (select id from provider_violations where provider_id = $1::uuid limit 1)",
      "delete from provider_violations where provider_id = $1::uuid",
    ]) {
      await sql(statement, [provider?.id]);
      seen.push(
        (await sql("select active_violation_count as n from providers where id = $1::uuid", [provider?.id]))[0]?.n,
      );
    }
    return seen;
  });
  expect(counts).toEqual([3, 2, 0]);
});

it("gives one role in place of those that were seen, or leaves everything as it was", async () => {
  const roles = (who: Person) =>
    db.service(async (sql) =>
      (await sql("select role from user_roles where user_id = $1::uuid order by role", [who.id])).map(
        ({ role }) => role,
      ),
    );
  // Shown and role may each list several roles separated by commas, since they are put between the
  // braces of an array literal. Shown is what the caller believes the person holds.
  const change = (by: Person, who: Person, role: string, shown = "follower") =>
    db.as(by, (sql) =>
      sql("select change_role($1::uuid, $2::text[], $3::text[]) as held", [who.id, `{${shown}}`, `{${role}}`]),
    );
  await db.service((sql) =>
    sql(
      "insert into user_roles (user_id, role) values ($1::uuid, 'follower'), ($1::uuid, 'provider') on conflict do nothing",
      [people.root.id],
    ),
  );
  const before = await roles(people.root);
  await grant("roles:edit");
  // The clerk may change roles but neither take admin away nor give it. Root's roles are compared
  // afterwards to make sure that a refused change isn't carried out in part, such as losing
  // follower.
  await expect(change(people.clerk, people.root, "provider", "admin,follower")).rejects.toMatchObject(refusal);
  await expect(change(people.clerk, people.user, "admin")).rejects.toMatchObject(refusal);
  expect(await roles(people.root)).toEqual(before);
  await change(people.clerk, people.user, "provider");
  expect(await roles(people.user)).toEqual(["provider"]);
  // The page still shows a follower, whom a colleague has just made a provider.
  expect(await change(people.clerk, people.user, "moderator")).toEqual([{ held: ["moderator", "provider"] }]);
  await change(people.clerk, people.user, "provider", "moderator,provider");
  // This withdraws roles:edit, and a view of users isn't enough to change a role.
  await grant("users:view");
  await expect(change(people.clerk, people.user, "follower")).rejects.toMatchObject(refusal);
  expect(await roles(people.user)).toEqual(["provider"]);
});

it("has every ban and role change of staff in the trail, with the change itself", async () => {
  const { root, former } = people;
  const lasting = (time: string) =>
    `insert into user_bans (user_id, reason, expires_at) values ($1::uuid, 'Spam', ${time})`;
  const unbanned = "update user_bans set is_active = false where user_id = $1::uuid and is_active";
  // Taken from the database's own clock, so that entries written by earlier tests stay out of the
  // trail.
  const since = await db.service(async (sql) => (await sql("select clock_timestamp()::text as now"))[0]?.now);
  // Seven statements leave six entries: the first unban lifts all bans active at that moment and
  // is noted once, while the second finds none and leaves no trace.
  for (const statement of [
    lasting("now() + interval '25 hours'"),
    lasting("now() + interval '1 month'"),
    lasting("null"),
    unbanned,
    unbanned,
    "select change_role($1::uuid, '{}', '{moderator}')",
    "select change_role($1::uuid, '{moderator}', '{provider,user}')",
  ]) {
    await db.as(root, (sql) => sql(statement, [former.id]));
  }
  // The moderator role is already gone and no new one is wanted, so nothing would change; the
  // caller gets an error instead of an apparent success. It adds nothing to the trail.
  await expect(
    db.as(root, (sql) => sql("select change_role($1::uuid, '{moderator}', '{}')", [former.id])),
  ).rejects.toThrow("Somebody else has already removed this role.");
  await db.service((sql) => sql(lasting("null"), [former.id])); // nobody's doing
  const trail = await db.as(root, (sql) =>
    sql(
      "select admin_id, description, metadata from audit_log where created_at >= $1::timestamptz order by created_at",
      [since],
    ),
  );
  const banned = (duration: string) => ["Banned user for: Spam", { reason: "Spam", duration }];
  // The duration is a label and not the exact length: 25 hours are noted as 24h, a month as 30d,
  // and no end as permanent.
  expect(trail.map(({ description, metadata }) => [description, metadata])).toEqual([
    banned("24h"),
    banned("30d"),
    banned("permanent"),
    ["Unbanned user", null],
    ["Changed role from none to moderator", { previousRoles: [], newRole: "moderator" }],
    ["Changed role from moderator to provider, user", { previousRoles: ["moderator"], newRole: "provider, user" }],
  ]);
  expect(new Set(trail.map(({ admin_id }) => admin_id))).toEqual(new Set([root.id]));
});

it("sums what came of campaigns by day, month, campaign and variant, for those to whom the events are open", async () => {
  // The two tests each have a variant called Version A, and the events lie on both sides of
  // midnight UTC, to see what is merged and what is split.
  await db.service((sql) =>
    sql(`
      with spring as (insert into campaigns (name) values ('In spring') returning id),
      tests as (insert into ab_tests (name, test_type) values ('One', 'copy'), ('Two', 'copy') returning id),
      variants as (insert into ab_test_variants (test_id, name) select id, 'Version A' from tests returning id)
      insert into campaign_events (campaign_id, variant_id, event_type, revenue_amount, discount_amount, created_at)
      select spring.id, null::uuid, 'click', 7, null::numeric, '2026-11-30T10:00Z'::timestamptz from spring
      union all select spring.id, null, 'conversion', 50, 5, '2026-11-30T23:30Z' from spring
      union all select null, null, 'redemption', 9, 12, '2026-12-01T00:10Z'
      union all select null, null, 'view', null, 3, '2026-12-02T00:10Z'
      union all select null, id, 'impression', null, null, '2026-10-01T00:10Z' from variants`),
  );
  const sums = (who: Person, args: string) =>
    db.as(who, async (sql) =>
      (await sql(`select to_json(r) as sum from campaign_results(${args}) r`)).map(({ sum }) => sum),
    );
  const since = "'2026-11-01Z'";
  const nothing = { impressions: 0, clicks: 0, conversions: 0, revenue: 0, sales: 0, discount: 0, granted: 0 };
  // On 30 November the click brings 7 and the conversion 50: revenue is 57, while sales holds the
  // conversion's 50 alone.
  const sold = { clicks: 1, conversions: 1, revenue: 57, sales: 50, discount: 5, granted: 5 };
  expect(await sums(people.root, `'day', ${since}`)).toEqual([
    { ...nothing, ...sold, part: "2026-11-30", events: 2 },
    { ...nothing, part: "2026-12-01", events: 1, revenue: 9, discount: 12, granted: 12 },
    { ...nothing, part: "2026-12-02", events: 1, discount: 3 },
  ]);
  // Events without a campaign form no group of their own, so a single row is left.
  expect(await sums(people.root, `'campaign', ${since}`)).toMatchObject([{ ...sold, events: 2 }]);
  // Variants are grouped by name, so one impression from each test makes 2. Without a start date
  // the October events count too, which the calls above left out.
  expect(await sums(people.root, "'variant'")).toMatchObject([{ part: "Version A", impressions: 2 }]);
  await grant("content:view");
  // A view of content doesn't open the events, and the clerk gets an empty result, not an error.
  expect(await sums(people.clerk, "'day'")).toEqual([]);
});
