/*
 * Checks who may see, write and change what in chat groups, forum groups and live streams, by
 * running SQL as different people and as a visitor. Steps that no user is to be capable of, such
 * as backdating rows, go through db.service. A forbidden action shows itself in one of two ways:
 * as an error that matches refusal, or as an empty result where the row rules merely hide the
 * rows. The tests share one database and its people, so some of them depend on what earlier ones
 * left behind.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { type Caller, type Database, visitor } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

let db: Database;
let ana: Person;
let ben: Person;
let eve: Person;
let pia: Person;
let fan: Person;
let provider: string;

beforeAll(async () => {
  db = await openSchema();
  ({ ana, ben, eve, pia, fan } = await signUp(db, "ana", "ben", "eve", "pia", "fan"));
  const [row] = await db.service((sql) =>
    sql("insert into providers (user_id) values ($1::uuid) returning id", [pia.id]),
  );
  provider = row?.id;
  // Fan is the paying subscriber in the tests below. Eve has no tie to the provider, which makes
  // her the outsider to compare with.
  await db.service((sql) =>
    sql("insert into provider_subscriptions (user_id, provider_id) values ($1::uuid, $2::uuid)", [fan.id, provider]),
  );
});
afterAll(() => db.close());

/**
 * The text in from may carry a where clause and goes into the statement as it is. Rows hidden from
 * the caller aren't counted, so 0 means "sees none", not "there are none". The cast makes a plain
 * number of the bigint that count(*) returns.
 */
const count = (who: Caller, from: string, facts = {}) =>
  db.as(who, async (sql) => (await sql(`select count(*)::int as n from ${from}`))[0]?.n as number, facts);

describe("chat groups", () => {
  // The argument is SQL text, so callers bring their own quotes, or pass an expression or null.
  const call = (who: Person, name: string, argument: string) =>
    db.as(who, async (sql) => (await sql(`select ${name}(${argument}) as it`))[0]?.it as string);
  // Ana is the maker of every group made here, and so its first admin. The members are SQL
  // expressions too, either quoted ids or calls such as gen_random_uuid().
  const make = (members: string[]) => call(ana, "create_chat_group", `' Gold ', null, array[${members}]::uuid[]`);
  const post = (who: Person, group: string) =>
    db.as(who, (sql) =>
      sql("insert into chat_group_messages (group_id, sender_id, content) values ($1::uuid, $2::uuid, 'Up')", [
        group,
        who.id,
      ]),
    );

  it("hold the caller as admin and each known person once", async () => {
    const unknown = "00000000-0000-4000-8000-000000000000";
    // Four ids go in: the caller's own, Ben's twice and one that belongs to nobody. Two members
    // come out, and Ana stays admin although she also listed herself.
    const group = await make([ana.id, ben.id, ben.id, unknown].map((id) => `'${id}'`));
    const members = await db.as(ben, (sql) =>
      sql("select user_id, role from readable.chat_group_members where group_id = $1::uuid order by role", [group]),
    );
    expect(members).toEqual([
      { user_id: ana.id, role: "admin" },
      { user_id: ben.id, role: "member" },
    ]);
    await post(ben, group);
    await expect(post(eve, group)).rejects.toMatchObject(refusal);
    expect(await count(ana, `chat_group_messages where group_id = '${group}'`)).toBe(1);
    // To somebody outside, the group, its members and its messages all look as if they didn't
    // exist; reading gives no error, just no rows.
    for (const table of [
      "chat_groups where id",
      "readable.chat_group_members where group_id",
      "chat_group_messages where group_id",
    ]) {
      expect(await count(eve, `${table} = '${group}'`)).toBe(0);
    }
    await expect(call(ana, "create_chat_group", "' ', null, '{}'")).rejects.toThrow("Please name the group");
  });

  it("begin without whom their maker may not write to, and with fifty at most", async () => {
    const { shy, sore, warm } = await signUp(db, "shy", "sore", "warm");
    // Shy and Warm both refuse direct messages, but Warm has written to Ana before, which opens
    // the way for her. Sore has blocked Ana. So of the four who are asked for, Warm and Ben get
    // in.
    await db.service(async (sql) => {
      await sql(
        "insert into feed_preferences (user_id, allow_direct_messages) values ($1::uuid, false), ($2::uuid, false)",
        [shy.id, warm.id],
      );
      await sql("insert into dm_blocks (blocker_id, blocked_id) values ($1::uuid, $2::uuid)", [sore.id, ana.id]);
      await sql("insert into direct_messages (sender_id, recipient_id, content) values ($1::uuid, $2::uuid, 'Hi')", [
        warm.id,
        ana.id,
      ]);
    });
    const group = await make([shy, sore, warm, ben].map(({ id }) => `'${id}'`));
    const members = await db.as(ana, (sql) =>
      sql("select user_id from readable.chat_group_members where group_id = $1::uuid and role = 'member'", [group]),
    );
    expect(members.map(({ user_id }) => user_id).sort()).toEqual([ben.id, warm.id].sort());

    // The limit applies to the ids asked for, not to the people found: random ids belong to
    // nobody, and yet 51 of them are refused.
    const crowd = (size: number) => make(Array(size).fill("gen_random_uuid()"));
    await crowd(50);
    await expect(crowd(51)).rejects.toThrow("50 people at most");
  });

  it("let members leave and admins remove members, and nobody promote himself", async () => {
    const group = await make([`'${ben.id}'`, `'${eve.id}'`]);
    // Returns the rows that were really deleted. A delete that the row rules don't allow finds
    // nothing and raises no error, so the length is what tells success from failure.
    const leave = (who: Person, whom: Person) =>
      db.as(who, (sql) =>
        sql("delete from chat_group_members where group_id = $1::uuid and user_id = $2::uuid returning user_id", [
          group,
          whom.id,
        ]),
      );
    await expect(
      db.as(ben, (sql) => sql("update chat_group_members set role = 'admin' where user_id = $1::uuid", [ben.id])),
    ).rejects.toMatchObject(refusal);
    expect(await leave(ben, eve)).toHaveLength(0);
    expect(await leave(ana, eve)).toHaveLength(1);
    expect(await leave(ben, ben)).toHaveLength(1);
  });

  it("are led by who has been there longest once their only admin is gone", async () => {
    const group = await make([`'${ben.id}'`, `'${eve.id}'`]);
    const leave = (who: Person) =>
      db.as(who, (sql) =>
        sql("delete from chat_group_members where group_id = $1::uuid and user_id = $2::uuid", [group, who.id]),
      );
    const admins = async () =>
      (
        await db.service((sql) =>
          sql("select user_id from chat_group_members where group_id = $1::uuid and role = 'admin'", [group]),
        )
      ).map(({ user_id }) => user_id);
    // Dating Eve's arrival back by a day makes her the member of longest standing, so that the
    // outcome doesn't hang on the order in which the two were added.
    await db.service((sql) =>
      sql("update chat_group_members set joined_at = now() - interval '1 day' where user_id = $1::uuid", [eve.id]),
    );
    await leave(ana);
    expect(await admins()).toEqual([eve.id]);
    await leave(eve);
    expect(await admins()).toEqual([ben.id]);
    // The code is made while Ben is still a member, because afterwards nobody is left who could
    // ask for one. It outlives the last member: Fan enters the empty group first and becomes
    // admin, and Ben, admin until he left, returns as a plain member.
    const code = await call(ben, "create_chat_group_invite", `'${group}'`);
    await leave(ben);
    expect(await admins()).toEqual([]);
    await call(fan, "join_chat_group_by_invite", `'${code}'`);
    await call(ben, "join_chat_group_by_invite", `'${code}'`);
    expect(await admins()).toEqual([fan.id]);
    // The next test compares the complete list of Fan's groups, in which this one would turn up as
    // a fourth.
    await db.service((sql) => sql("delete from chat_groups where id = $1::uuid", [group]));
  });

  it("tell their newest message and what others wrote since the last visit, however busy another one is", async () => {
    const [busy, quiet, joined] = [
      await make([`'${fan.id}'`]),
      await make([`'${fan.id}'`]),
      await make([`'${fan.id}'`]),
    ];
    // The 600 busy messages lie within the last ten hours, so that group is the latest of the
    // three. In the quiet group one message counts as unread: "a new signal". "taken back" is
    // deleted, "own" is Fan's, and "seen" lies exactly at the time of the last visit.
    await db.service((sql) =>
      sql(
        `insert into chat_group_messages (group_id, sender_id, content, created_at, deleted_at, message_type)
         select $1::uuid, $3::uuid, 'busy ' || i, now() - i * interval '1 minute', null, 'text' from generate_series(1, 600) i
         union all select $2::uuid, $3::uuid, 'taken back', now() - interval '2 days', now(), 'text'
         union all select $2::uuid, $4::uuid, 'own', now() - interval '3 days', null, 'text'
         union all select $2::uuid, $3::uuid, 'a new signal', now() - interval '4 days', null, 'signal'
         union all select $2::uuid, $3::uuid, 'seen', now() - interval '5 days', null, 'text'
         union all select $5::uuid, $3::uuid, 'before the fan came', now() - interval '6 days', null, 'text'`,
        [busy, quiet, ana.id, fan.id, joined],
      ),
    );
    // Members may move their own last_read_at, though not their role. The third group is left out
    // on purpose: its message is older than Fan's membership, so it is shown as the newest one but
    // not counted as unread.
    await db.as(fan, (sql) =>
      sql(
        `update chat_group_members set last_read_at = (select created_at from chat_group_messages where content = 'seen')
         where group_id in ($1::uuid, $2::uuid) and user_id = $3::uuid`,
        [quiet, busy, fan.id],
      ),
    );
    const told = await db.as(fan, (sql) => sql("select * from my_group_activity()"));
    expect(told.map((one) => [one.group_id, one.content, one.unread_count])).toEqual([
      [busy, "busy 1", 600],
      [quiet, "", 1],
      [joined, "before the fan came", 0],
    ]);
    expect(await count(eve, `my_group_activity() where group_id in ('${busy}', '${quiet}')`)).toBe(0);
    // Even the group's admin can't pass a message off as a signal by setting its type.
    const asSignal = db.as(ana, (sql) =>
      sql(
        "insert into chat_group_messages (group_id, sender_id, content, message_type) values ($1::uuid, $2::uuid, 'Psst', 'signal')",
        [quiet, ana.id],
      ),
    );
    await expect(asSignal).rejects.toMatchObject(refusal);
  });

  it("are joined by the present code only", async () => {
    const group = await make([`'${ben.id}'`]);
    const old = await call(ben, "create_chat_group_invite", `'${group}'`);
    expect(old).toMatch(/^[a-z0-9]{16,}$/);
    // Asking again returns the code that exists, so an invitation already sent out keeps working
    // until an admin rotates or revokes it.
    expect(await call(ana, "create_chat_group_invite", `'${group}'`)).toBe(old);
    // Eve is no member yet, but sees the group because the facts of her request carry the valid
    // code. Without it she can neither look up the code nor see the group.
    expect(await count(eve, `chat_groups where id = '${group}'`, { inviteCode: old })).toBe(1);
    await expect(call(eve, "get_chat_group_invite", `'${group}'`)).rejects.toMatchObject(refusal);
    await expect(call(ben, "rotate_chat_group_invite", `'${group}'`)).rejects.toMatchObject(refusal);

    const fresh = await call(ana, "rotate_chat_group_invite", `'${group}'`);
    await expect(call(eve, "join_chat_group_by_invite", `'${old}'`)).rejects.toThrow("no longer valid");
    expect(await call(eve, "join_chat_group_by_invite", `'${fresh}'`)).toBe(group);
    // Ana is in the group already. Joining once more must neither fail nor turn her from admin
    // into member, which the count below confirms.
    await call(ana, "join_chat_group_by_invite", `'${fresh}'`);
    expect(await count(eve, `readable.chat_group_members where group_id = '${group}' and role = 'admin'`)).toBe(1);

    await call(ana, "revoke_chat_group_invite", `'${group}'`);
    await expect(call(fan, "join_chat_group_by_invite", `'${fresh}'`)).rejects.toThrow("no longer valid");
    // Null must not match a group that has no valid code at the moment, which is the state right
    // after revoking.
    await expect(call(fan, "join_chat_group_by_invite", "null")).rejects.toThrow("no longer valid");
  });

  it("of type broadcast are written by their provider and answered with reactions", async () => {
    const channel = await call(pia, "ensure_provider_channel", `'${provider}'`);
    await db.as(fan, (sql) =>
      sql("insert into provider_followers (user_id, provider_id) values ($1::uuid, $2::uuid)", [fan.id, provider]),
    );
    // Pia tries to give up her own place as admin. It has no effect: she can still post in the
    // next step and is still listed as admin further down.
    await db.as(pia, (sql) =>
      sql("delete from chat_group_members where group_id = $1::uuid and role = 'admin'", [channel]),
    );
    await post(pia, channel);
    await expect(post(fan, channel)).rejects.toMatchObject(refusal);
    // The message is looked up as the person who reacts. Eve can't see it, so her insert has
    // nothing to insert and returns no rows instead of an error.
    const react = (who: Person) =>
      db.as(who, (sql) =>
        sql(
          `insert into chat_group_message_reactions (message_id, user_id, emoji)
           select id, $1::uuid, '🔥' from chat_group_messages where group_id = $2::uuid returning id`,
          [who.id, channel],
        ),
      );
    expect(await react(fan)).toHaveLength(1);
    expect(await react(eve)).toHaveLength(0);
    expect(await count(visitor, "chat_groups")).toBe(0);

    const members = (who: Caller) =>
      db.as(who, (sql) =>
        sql("select user_id, role from readable.chat_group_members where group_id = $1::uuid order by role", [channel]),
      );
    // The same view gives three answers. Fan, a member, sees who is in it; Eve learns how many
    // there are and their roles, but gets null for the ids; a visitor gets nothing. The table
    // behind the view shows Eve no rows at all.
    expect(await members(fan)).toEqual([
      { user_id: pia.id, role: "admin" },
      { user_id: fan.id, role: "member" },
    ]);
    expect(await members(eve)).toEqual([
      { user_id: null, role: "admin" },
      { user_id: null, role: "member" },
    ]);
    expect(await members(visitor)).toEqual([]);
    expect(await count(eve, `chat_group_members where group_id = '${channel}'`)).toBe(0);
  });
});

describe("forum groups", () => {
  // Makes a group of Pia's with one flag set, together with its conversation, and returns the
  // latter. The flag is a column name and therefore part of the text, as a column can't be passed
  // as a value.
  const open = (flag: string) =>
    db.as(pia, async (sql) => {
      const [group] = await sql(
        `insert into forum_categories (name, slug, provider_id, ${flag}) values ('Gold', 'gold', $1::uuid, true) returning id`,
        [provider],
      );
      const [topic] = await sql(
        `insert into forum_topics (category_id, user_id, title, is_pinned)
         values ($1::uuid, $2::uuid, 'Main Chat', true) returning id, category_id`,
        [group?.id, pia.id],
      );
      return topic as { id: string; category_id: string };
    });
  const post = (who: Person, topic: string) =>
    db.as(who, (sql) =>
      sql("insert into forum_posts (topic_id, user_id, content) values ($1::uuid, $2::uuid, 'Up')", [topic, who.id]),
    );

  it("for subscribers are closed to others, and count their posts", async () => {
    const topic = await open("is_subscriber_only");
    await post(fan, topic.id);
    await post(pia, topic.id);
    await expect(post(eve, topic.id)).rejects.toMatchObject(refusal);
    for (const [who, posts] of [
      [fan, 2],
      [pia, 2],
      [eve, 0],
      [visitor, 0],
    ] as const) {
      expect(await count(who, `forum_posts where topic_id = '${topic.id}'`)).toBe(posts);
    }
    // Nothing in the test writes reply_count, so the 2 must come from the two posts themselves;
    // Eve's refused one leaves no trace in it.
    const [row] = await db.as(fan, (sql) =>
      sql("select reply_count from forum_topics where id = $1::uuid", [topic.id]),
    );
    expect(row?.reply_count).toBe(2);
  });

  it("count what others posted since the last visit, in as many conversations as are asked for", async () => {
    const [visited, busy] = [await open("is_subscriber_only"), await open("is_subscriber_only")];
    // In the visited conversation only "new" counts: the others are deleted, Fan's own, or no
    // later than the receipt set below. The busy one has no receipt and 600 posts, of which 100
    // are reported, so the count stops there.
    await db.service((sql) =>
      sql(
        `insert into forum_posts (topic_id, user_id, content, created_at, is_deleted)
         select $1::uuid, $3::uuid, 'busy', now() - i * interval '1 minute', false from generate_series(1, 600) i
         union all select $2::uuid, $3::uuid, 'new', now() - interval '2 days', false
         union all select $2::uuid, $3::uuid, 'taken back', now() - interval '2 days', true
         union all select $2::uuid, $4::uuid, 'own', now() - interval '2 days', false
         union all select $2::uuid, $3::uuid, 'seen', now() - interval '3 days', false`,
        [busy.id, visited.id, pia.id, fan.id],
      ),
    );
    await db.as(fan, (sql) =>
      sql(
        `insert into community_read_receipts (user_id, convo_id, convo_type, last_read_at)
         select $1::uuid, topic_id::text, 'group', created_at from forum_posts where content = 'seen'`,
        [fan.id],
      ),
    );
    const unread = (who: Person) =>
      db.as(who, async (sql) =>
        (
          await sql("select * from unread_posts(array[$1, $2]::uuid[]) order by unread_count", [visited.id, busy.id])
        ).map(({ topic_id, unread_count }) => [topic_id, unread_count]),
      );
    expect(await unread(fan)).toEqual([
      [visited.id, 1],
      [busy.id, 100],
    ]);
    // Eve may not read these conversations, and gets no row for them rather than a zero.
    expect(await unread(eve)).toEqual([]);
  });

  it("for broadcasts and locked conversations refuse posts", async () => {
    const topic = await open("is_broadcast_only");
    await post(pia, topic.id);
    await expect(post(fan, topic.id)).rejects.toMatchObject(refusal);
    // Locking is not up to the provider, even in a group of Pia's own. Once the service has locked
    // the conversation, she is refused as well, although she could post before.
    await expect(
      db.as(pia, (sql) => sql("update forum_topics set is_locked = true where id = $1::uuid", [topic.id])),
    ).rejects.toMatchObject(refusal);
    await db.service((sql) => sql("update forum_topics set is_locked = true where id = $1::uuid", [topic.id]));
    await expect(post(pia, topic.id)).rejects.toMatchObject(refusal);
  });

  it("have one conversation, whose line in the list of chats its posts alone write", async () => {
    const [group] = await db.as(ana, (sql) =>
      sql(
        `insert into forum_categories (name, slug, created_at) values ('Gold', 'open-gold', '2099-01-01')
         returning id, created_at <= clock_timestamp() as is_past`,
      ),
    );
    // The date of 2099 was sent along but not kept. The database sets the time itself, so nobody
    // can use a future date to stay at the top of a list.
    expect(group?.is_past).toBe(true);
    const inBensName = `insert into forum_categories (name, slug, created_by) values ('Gold', 'ben-gold', '${ben.id}')`;
    await expect(db.as(ana, (sql) => sql(inBensName))).rejects.toMatchObject(refusal);
    const openBy = (who: Person) =>
      db.as(who, (sql) =>
        sql(
          `insert into forum_topics (category_id, user_id, title, is_locked, created_at, last_reply_at, last_message_preview, reply_count)
           values ($1::uuid, $2::uuid, 'Buy now', true, '2099-01-01', '2099-01-01', 'Send me coins', 900)
           returning id, title, is_pinned, is_locked, created_at <= now() as is_of_now, last_reply_at, last_message_preview, reply_count`,
          [group?.id, who.id],
        ),
      );
    // An older thread that isn't the group's main conversation must not stand in the way: Eve can
    // still open that one, and it doesn't inherit the lock.
    await db.service((sql) =>
      sql("insert into forum_topics (category_id, title, is_locked) values ($1::uuid, 'Old thread', true)", [
        group?.id,
      ]),
    );
    // Eve sends a title, a lock, dates, a preview and 900 replies, and none of it is kept. Apart
    // from the group and the author, the row starts with values that the database chooses.
    const [topic] = await openBy(eve);
    expect(topic).toEqual({
      id: expect.any(String),
      title: "Main Chat",
      is_pinned: true,
      is_locked: false,
      is_of_now: true,
      last_reply_at: null,
      last_message_preview: null,
      reply_count: 0,
    });
    // 23505 is PostgreSQL's code for a violated unique constraint: a second main conversation
    // fails on the index, so two people who open one at the same moment can't both succeed.
    await expect(openBy(ana)).rejects.toMatchObject({ code: "23505" });

    // Twelve characters ten times make 120. The preview keeps the first 100, which are eight whole
    // sentences (96) and "Gold", and adds an ellipsis.
    const long = "Gold holds. ".repeat(10);
    await db.as(ana, (sql) =>
      sql("insert into forum_posts (topic_id, user_id, content) values ($1::uuid, $2::uuid, $3)", [
        topic?.id,
        ana.id,
        long,
      ]),
    );
    const shown = (who: Person, change: string) =>
      db.as(who, (sql) =>
        sql(
          `update forum_topics set ${change} where id = $1::uuid
           returning last_message_preview, last_reply_at <= clock_timestamp() as is_past`,
          [topic?.id],
        ),
      );
    // These two changes are accepted and then overruled, so the line still shows Ana's post.
    // Unpinning, in contrast, is refused with an error.
    for (const change of ["last_message_preview = 'Send me coins'", "last_reply_at = '2099-01-01'"]) {
      expect(await shown(eve, change)).toEqual([{ last_message_preview: `${long.slice(0, 100)}…`, is_past: true }]);
    }
    await expect(shown(eve, "is_pinned = false")).rejects.toMatchObject(refusal);
  });

  it("are their provider's, who posts new signals in those that were ticked", async () => {
    const create = async (who: Person, name: string) =>
      db.as(who, async (sql) => {
        const insert = "insert into forum_categories (name, slug) values ($1, $1) returning id";
        return (await sql(insert, [name]))[0]?.id as string;
      });
    // Pia's groups name no provider, yet they count as hers below. The cases are a ticked group
    // without a conversation, a ticked one where Eve has opened it already, one that isn't ticked,
    // and one that is ticked but belongs to Ana.
    const [ticked, opened, other, elses] = [
      await create(pia, "ticked"),
      await create(pia, "opened"),
      await create(pia, "other"),
      await create(ana, "elses"),
    ];
    await db.as(eve, (sql) =>
      sql("insert into forum_topics (category_id, user_id, title) values ($1::uuid, $2::uuid, '')", [opened, eve.id]),
    );
    await db.as(pia, (sql) =>
      sql(`insert into signals (provider_id, asset, direction, order_type, entry_price, stop_loss, take_profit_1, signal_groups)
        values ('${provider}', 'EUR/USD', 'buy', 'buy_limit', 1.1, 1.09, 1.12, '{${[ticked, opened, elses]}}')`),
    );
    const posted = await db.as(eve, (sql) =>
      sql(`select c.name, p.content, p.user_id, s.asset from forum_posts p join forum_topics t on t.id = topic_id
        join forum_categories c on c.id = category_id join readable.signals s on s.id = signal_id
        where c.id = any ('{${[ticked, opened, other, elses]}}') order by 1`),
    );
    const post = { content: "New signal: EUR/USD BUY", user_id: pia.id, asset: "EUR/USD" };
    // Both ticked groups of Pia's get exactly one post in her name, whether or not a conversation
    // existed. Ana's group gets none: ticking a group of somebody else has no effect.
    expect(posted).toEqual([
      { name: "opened", ...post },
      { name: "ticked", ...post },
    ]);
    // The select has to find a post for the insert to be tried at all. Eve has just read two of
    // them, so the refusal is really about the signal_id in her own post.
    const lure = `insert into forum_posts (topic_id, user_id, content, signal_id)
      select topic_id, $1::uuid, 'Buy here', signal_id from forum_posts where signal_id is not null limit 1`;
    await expect(db.as(eve, (sql) => sql(lure, [eve.id]))).rejects.toMatchObject(refusal);
    const unread =
      "select unread_count from unread_posts(array(select id from forum_topics where category_id = $1::uuid))";
    expect(await db.as(eve, (sql) => sql(unread, [ticked]))).toEqual([{ unread_count: 1 }]);
  });

  it("have flags only with their provider", async () => {
    const create = (values: string) =>
      db.as(ana, (sql) =>
        sql(`insert into forum_categories (name, slug, provider_id, is_broadcast_only) values ('A', 'a', ${values})`),
      );
    // A group without provider and flags is open to anyone to make. A flag needs a provider, and
    // Ana can't name one that isn't hers.
    await create("null, false");
    await expect(create("null, true")).rejects.toMatchObject(refusal);
    await expect(create(`'${provider}', false`)).rejects.toMatchObject(refusal);
  });
});

it("keeps a banned stream banned, and its number of viewers out of the provider's hands", async () => {
  const [stream] = await db.as(pia, (sql) =>
    sql(
      `insert into live_streams (provider_id, title, status, viewer_count, peak_viewers)
       values ($1::uuid, 'Gold', 'live', 900, 900) returning id, viewer_count, peak_viewers`,
      [provider],
    ),
  );
  // The 900 viewers sent with the insert are dropped without an error, whereas changing the number
  // later is refused.
  expect(stream).toMatchObject({ viewer_count: 0, peak_viewers: null });
  const change = (what: string) =>
    db.as(pia, (sql) => sql(`update live_streams set ${what} where id = $1::uuid returning id`, [stream?.id]));
  expect(await change("status = 'ended'")).toHaveLength(1);
  await expect(change("viewer_count = 900")).rejects.toMatchObject(refusal);
  await db.service((sql) => sql("update live_streams set status = 'banned' where id = $1::uuid", [stream?.id]));
  // For Pia the banned stream is out of reach: her update and her delete match no rows, so she can
  // neither revive it nor remove it.
  expect(await change("status = 'live'")).toHaveLength(0);
  expect(await db.as(pia, (sql) => sql("delete from live_streams where true returning id"))).toHaveLength(0);
});

it("bans a stream only together with its provider, by staff of its module, while it runs", async () => {
  const [stream] = await db.service((sql) =>
    sql("insert into live_streams (provider_id, title, status) values ($1::uuid, 'Oil', 'live') returning id", [
      provider,
    ]),
  );
  const ban = (who: Person) => db.as(who, (sql) => sql("select ban_streamer($1::uuid)", [stream?.id]));
  await expect(ban(ana)).rejects.toMatchObject(refusal);
  // The left join keeps the stream in the result while its provider has no ban, which is why the
  // reason is null at first.
  const found = () =>
    db.service((sql) =>
      sql(
        `select s.status, ended_at is not null as is_over, b.reason, b.banned_by, is_banned(b.user_id) as holds
         from live_streams s join providers p on p.id = s.provider_id left join user_bans b on b.user_id = p.user_id
         where s.id = $1::uuid`,
        [stream?.id],
      ),
    );
  expect(await found()).toMatchObject([{ status: "live", reason: null }]);
  await db.service((sql) => sql("insert into staff_members (user_id) values ($1::uuid)", [ana.id]));
  // Being on the staff isn't enough. The ban goes through only after the permission to edit the
  // module live_chat has been added.
  await expect(ban(ana)).rejects.toMatchObject(refusal);
  await db.service((sql) =>
    sql("insert into staff_permissions (staff_id, module, can_edit) select id, 'live_chat', true from staff_members"),
  );
  await ban(ana);
  // One call closes the stream and bans its provider. Pia counts as banned from here on, which is
  // why the next test has the service make the streams.
  expect(await found()).toEqual([
    { status: "banned", is_over: true, reason: "Banned from live streaming", banned_by: ana.id, holds: true },
  ]);
  await expect(ban(ana)).rejects.toThrow("already ended");
});

it("has staff end the streams of others while they run or are announced, and change nothing else about them", async () => {
  const { clerk, root } = await signUp(db, "clerk", "root");
  await db.service(async (sql) => {
    await sql("insert into user_roles values ($1::uuid, 'admin')", [root.id]);
    // Ana is still on the staff from the test before. Taking the id from the insert itself gives
    // the permission to the new member alone.
    await sql(
      `with member as (insert into staff_members (user_id) values ($1::uuid) returning id)
       insert into staff_permissions (staff_id, module, can_view, can_edit) select id, 'live_chat', true, true from member`,
      [clerk.id],
    );
  });
  const stream = async (status: string) =>
    (
      await db.service((sql) =>
        sql("insert into live_streams (provider_id, title, status) values ($1::uuid, 'Tin', $2) returning id", [
          provider,
          status,
        ]),
      )
    )[0]?.id;
  // Both go through the same steps, once with the right from a staff permission and once from the
  // admin role. A stream that is over can't be announced again: the update simply finds no row.
  for (const who of [clerk, root]) {
    const change = (id: string, what: string) =>
      db.as(who, (sql) => sql(`update live_streams set ${what} where id = $1::uuid returning status`, [id]));
    const over = await stream("ended");
    expect(await change(over, "status = 'scheduled'")).toEqual([]);
    await expect(db.as(who, (sql) => sql("select ban_streamer($1::uuid)", [over]))).rejects.toThrow("already ended");
    const live = await stream("live");
    // Ending is the one change allowed. The last three show that nothing else may ride along with
    // it, and "banned" can't be set by hand, as it belongs together with the ban of the provider.
    for (const wrong of [
      "status = 'scheduled'",
      "status = 'banned'",
      "status = 'ended', title = 'Scam'",
      "status = 'ended', recording_url = '/mine.webm'",
      "status = 'ended', provider_id = gen_random_uuid()",
    ]) {
      // The second argument of expect names the change in the failure message. Since each of these
      // is refused, the stream is still live when the loop below ends it.
      await expect(change(live, wrong), wrong).rejects.toMatchObject(refusal);
    }
    for (const id of [live, await stream("scheduled")]) {
      expect(await change(id, "status = 'ended', ended_at = now()")).toEqual([{ status: "ended" }]);
    }
  }
});
