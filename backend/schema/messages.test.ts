/*
 * Checks who may write, read, change, react to and report direct messages, and for some rules
 * group messages as well. Four people are signed up once and keep their messages from test to
 * test, so a test looks at its own message by id or signs up new people. Calls go through db.as,
 * where the schema's rules apply to the person, while db.service prepares data and reads tables of
 * the platform. What one test leaves behind, such as a block, has to be undone before others rely
 * on the same pair.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { type Caller, type Database, service, visitor } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

let db: Database;
let ana: Person;
let ben: Person;
let eve: Person;
let shy: Person;

beforeAll(async () => {
  db = await openSchema();
  ({ ana, ben, eve, shy } = await signUp(db, "ana", "ben", "eve", "shy"));
});
afterAll(() => db.close());

/**
 * Writes under the sender's own rights, so a refused message rejects the promise. The id is what
 * later changes, reactions and reports refer to.
 */
const write = (from: Person, to: Person, text: string) =>
  db.as(from, async (sql) => {
    const [row] = await sql(
      "insert into direct_messages (sender_id, recipient_id, content) values ($1::uuid, $2::uuid, $3) returning id",
      [from.id, to.id, text],
    );
    return row?.id as string;
  });

/**
 * The text is pasted after "from", so callers can add a condition to the table's name.
 */
const count = (who: Caller, from: string) =>
  db.as(who, async (sql) => (await sql(`select count(*)::int as n from ${from}`))[0]?.n as number);

describe("direct messages", () => {
  it("are told by conversation, however busy another one is", async () => {
    const { uma, vic, wes } = await signUp(db, "uma", "vic", "wes");
    // Vic's 600 messages are all newer than those with Wes. A list cut off after a number of
    // messages would lose Wes, although he has something unread.
    await db.service((sql) =>
      sql(
        `insert into direct_messages (sender_id, recipient_id, content, created_at, read_at, deleted_at)
         select $1::uuid, $2::uuid, 'busy ' || i, now() - i * interval '1 minute', null::timestamptz, null::timestamptz
         from generate_series(1, 600) i
         union all select $3::uuid, $2::uuid, 'taken back', now() - interval '2 days', null, now()
         union all select $3::uuid, $2::uuid, 'new', now() - interval '3 days', null, null
         union all select $3::uuid, $2::uuid, 'read', now() - interval '4 days', now(), null
         union all select $2::uuid, $3::uuid, 'own', now() - interval '5 days', null, null
         union all select $2::uuid, $2::uuid, 'to myself', now() - interval '6 days', null, null`,
        [vic.id, uma.id, wes.id],
      ),
    );
    // Entered by itself, so that it gets the current time and is the newest between the two. Only
    // Wes may see it.
    await db.service((sql) =>
      sql(
        `insert into direct_messages (sender_id, recipient_id, content, is_removed)
         values ($1::uuid, $2::uuid, 'seen by its sender alone', true)`,
        [wes.id, uma.id],
      ),
    );
    const conversations = (who: Person) =>
      db.as(who, async (sql) =>
        (await sql("select * from my_conversations()")).map((one) => [
          one.other_user_id,
          one.content,
          one.unread_count,
        ]),
      );
    // For Wes, Uma sees the message taken back two days ago, emptied, and not the removed one.
    // Only "new" is unread: the others are taken back, read or her own. A message to herself never
    // counts as unread.
    expect(await conversations(uma)).toEqual([
      [vic.id, "busy 1", 600],
      [wes.id, "", 1],
      [uma.id, "to myself", 0],
    ]);
    // Wes sees his removed message as the latest, and "own" from Uma is his one unread message.
    expect(await conversations(wes)).toEqual([[uma.id, "seen by its sender alone", 1]]);
  });

  it("are told once more only when something about them has changed", async () => {
    const id = await write(ana, ben, "Hello");
    const toldAfter = async (change: string) => {
      // Empties the log first, so that the count covers this one update and not the sending of the
      // message.
      await db.service((sql) => sql("delete from feed.log"));
      await db.as(ana, (sql) => sql(`update direct_messages set ${change} where id = $1::uuid`, [id]));
      return count(service, "feed.log");
    };
    // The update writes the values that the row already has, so nothing may be announced.
    expect(await toldAfter("deleted_at = null, content = 'Hello'")).toBe(0);
    expect(await toldAfter("content = 'Hi'")).toBe(1);
  });

  it("are seen by their two people only, reactions included", async () => {
    const id = await write(ana, ben, "Hello");
    const react = (who: Person) =>
      db.as(who, (sql) =>
        sql("insert into message_reactions (message_id, user_id, emoji) values ($1::uuid, $2::uuid, '👍')", [
          id,
          who.id,
        ]),
      );
    await react(ben);
    await expect(react(eve)).rejects.toMatchObject(refusal);
    // One message with one reaction gives the same count for both tables: 1 for the two people in
    // it and 0 for a stranger or somebody who isn't signed in.
    for (const [who, seen] of [
      [ana, 1],
      [ben, 1],
      [eve, 0],
      [visitor, 0],
    ] as const) {
      expect(await count(who, `direct_messages where id = '${id}'`)).toBe(seen);
      expect(await count(who, `message_reactions where message_id = '${id}'`)).toBe(seen);
    }
    // Eve names Ana as the sender, which the schema refuses because the sender must be the person
    // who writes.
    await expect(
      db.as(eve, (sql) =>
        sql("insert into direct_messages (sender_id, recipient_id, content) values ($1::uuid, $2::uuid, 'forged')", [
          ana.id,
          ben.id,
        ]),
      ),
    ).rejects.toMatchObject(refusal);
  });

  // The people are given as functions because this table is built before beforeAll has signed them
  // up. A plain "ana" would be undefined here.
  it.each([
    ["the sender edits the text", () => ana, "content = 'New'", true],
    ["the sender takes it back", () => ana, "deleted_at = now()", true],
    ["the sender claims it was read", () => ana, "read_at = now()", false],
    ["the recipient reads it", () => ben, "read_at = now(), delivered_at = now(), is_read = true", true],
    ["the recipient rewrites it", () => ben, "content = 'New'", false],
    ["the sender moves it to another person", () => ana, "recipient_id = sender_id", false],
  ])("%s", async (_, who, change, allowed) => {
    const id = await write(ana, ben, "Old");
    const made = db.as(who(), (sql) =>
      sql(`update direct_messages set ${change} where id = $1::uuid returning *`, [id]),
    );
    // A refused change ends the test here, as there is no row to look at.
    if (!allowed) return expect(made).rejects.toMatchObject(refusal);
    const [row] = await made;
    // Only a new text counts as an edit. Taking a message back or reading it leaves the count at 0
    // and the date empty.
    expect(row).toMatchObject(
      change.startsWith("content")
        ? { edit_count: 1, edited_at: expect.any(Date) }
        : { edit_count: 0, edited_at: null },
    );
  });

  // The same rules are run for both kinds of message, and each row names the table, list, report
  // type and column that differ. The place is a function, because Ben's id and the group exist
  // only once the tests run.
  it.each([
    ["between two", "direct_messages", "my_conversations", "dm", "recipient_id", () => ben.id],
    [
      "in a group",
      "chat_group_messages",
      "my_group_activity",
      "group",
      "group_id",
      () =>
        db.as(ana, async (sql) => {
          const [made] = await sql("select create_chat_group('Gold', null, array[$1]::uuid[]) as id", [ben.id]);
          return made?.id as string;
        }),
    ],
  ])("%s are empty for others once they are taken back, and stay so", async (_, table, list, kind, whereTo, place) => {
    const to = await place();
    const id = await db.as(ana, async (sql) => {
      const [row] = await sql(
        `insert into ${table} (sender_id, ${whereTo}, content, image_url, audio_url)
         values ($1::uuid, $2::uuid, 'My wallet', '/a.png', '/a.ogg') returning id`,
        [ana.id, to],
      );
      return row?.id as string;
    });
    // Reads through the readable view, which decides by the person asking what the text and the
    // attachments show.
    const seen = (who: Person) =>
      db.as(who, (sql) => sql(`select content, image_url, audio_url from readable.${table} where id = $1::uuid`, [id]));
    const listed = (who: Person) =>
      db.as(
        who,
        async (sql) => (await sql(`select content from ${list}() order by created_at desc limit 1`))[0]?.content,
      );
    const change = (row: string, who = ana) =>
      db.as(who, (sql) => sql(`update ${table} set ${row} where id = $1::uuid returning deleted_at::text`, [id]));
    const whole = { content: "My wallet", image_url: "/a.png", audio_url: "/a.ogg" };
    expect(await seen(ben)).toEqual([whole]);
    // The date is kept as text, to be compared with what a later attempt to clear it returns.
    const first = await change("deleted_at = '2027-01-01'");
    expect(await seen(ben)).toEqual([{ content: "", image_url: "", audio_url: "" }]);
    expect(await listed(ben)).toBe("");
    // The sender still sees the whole message, both by itself and in the list.
    expect(await seen(ana)).toEqual([whole]);
    expect(await listed(ana)).toBe("My wallet");
    // Clearing the date raises no error but changes nothing: the row returns the same date as
    // before.
    expect(await change("deleted_at = null")).toEqual(first);
    await expect(change("content = 'Another'")).rejects.toMatchObject(refusal);
    // Ben tries the true text and a wrong one. Both must give the same empty answer, or he could
    // find out by guessing what the message said.
    for (const guess of ["My wallet", "My purse"]) expect(await change(`content = '${guess}'`, ben)).toEqual([]);

    await db.as(ben, (sql) =>
      sql(
        "insert into message_reports (reporter_id, message_id, message_type, reason) values ($1::uuid, $2::uuid, $3, 'scam')",
        [ben.id, id, kind],
      ),
    );
    const told = await db.service((sql) =>
      sql("select content, attachment_url from moderation_queue where content_id = $1::uuid", [id]),
    );
    // A report made afterwards brings staff no more than Ben himself can see: an empty text and no
    // attachment.
    expect(told).toEqual([{ content: "", attachment_url: null }]);
  });

  // The recipient may set these marks by an update, as tested above. A sender who sets them in a
  // new message is refused.
  it.each(["read_at", "delivered_at"])("aren't sent with a mark in %s, which the recipient sets", async (mark) => {
    const made = db.as(ana, (sql) =>
      sql(
        `insert into direct_messages (sender_id, recipient_id, content, ${mark}) values ($1::uuid, $2::uuid, 'Psst', now())`,
        [ana.id, ben.id],
      ),
    );
    await expect(made).rejects.toMatchObject(refusal);
  });

  it.each(["2020-01-01", "2099-01-01", "infinity"])(
    "are dated by the backend, not by a sender who claims %s",
    async (time) => {
      // The claimed time raises no error; it is replaced. The database compares the stored time
      // with its own clock, so the clock of the test doesn't matter.
      const [row] = await db.as(ana, (sql) =>
        sql(
          "insert into direct_messages (sender_id, recipient_id, content, created_at) values ($1::uuid, $2::uuid, 'I told you', $3) returning created_at between now() and now() + interval '1 minute' as is_now",
          [ana.id, ben.id, time],
        ),
      );
      expect(row).toEqual({ is_now: true });
    },
  );

  it("are refused both ways while one has blocked the other", async () => {
    // A function, since it is called a second time below to show that the block is still there.
    const block = () =>
      db.as(ana, (sql) =>
        sql("insert into dm_blocks (blocker_id, blocked_id) values ($1::uuid, $2::uuid)", [ana.id, eve.id]),
      );
    // Written before the block, so there is an older message on which reactions, edits and taking
    // back can be tried.
    const id = await write(eve, ana, "Buy my course");
    const react = (who: Person, emoji: string) =>
      db.as(who, (sql) =>
        sql("insert into message_reactions (message_id, user_id, emoji) values ($1::uuid, $2::uuid, $3)", [
          id,
          who.id,
          emoji,
        ]),
      );
    const change = (what: string) =>
      db.as(eve, (sql) => sql(`update direct_messages set ${what} where id = $1::uuid returning id`, [id]));
    const group = (who: Person, other: Person) =>
      db.as(who, async (sql) => {
        const [made] = await sql("select create_chat_group('Gold', null, array[$1]::uuid[]) as id", [other.id]);
        return sql("select user_id from chat_group_members where group_id = $1::uuid", [made?.id]);
      });
    // These three calls work before the block. They show that the later refusals come from it and
    // not from a missing right.
    await react(eve, "👍");
    expect(await change("content = 'Buy it'")).toHaveLength(1);
    expect(await group(eve, ana)).toHaveLength(2);
    await block();
    for (const who of [ana, eve]) await expect(react(who, "🔥")).rejects.toMatchObject(refusal);
    await expect(change("content = 'Buy it or else'")).rejects.toMatchObject(refusal);
    // Taking a message back stays allowed during a block, unlike editing it, since it brings
    // nothing new to the other person.
    expect(await change("deleted_at = now()")).toHaveLength(1);
    // The group is made all the same, but the other person is left out, whichever of the two makes
    // it.
    expect(await group(eve, ana)).toEqual([{ user_id: eve.id }]);
    expect(await group(ana, eve)).toEqual([{ user_id: ana.id }]);
    // The second block fails on the unique key and not on a right, hence the other kind of check.
    await expect(block()).rejects.toThrow(/duplicate/);
    await expect(write(eve, ana, "Hello?")).rejects.toMatchObject(refusal);
    await expect(write(ana, eve, "No")).rejects.toMatchObject(refusal);
    // Eve's delete runs without an error but reaches no row of Ana's, so the next message is still
    // refused. Only Ana's own delete lifts the block.
    await db.as(eve, (sql) => sql("delete from dm_blocks where true"));
    await expect(write(eve, ana, "Hello?")).rejects.toMatchObject(refusal);
    await db.as(ana, (sql) => sql("delete from dm_blocks where true"));
    // Works again, which also leaves the pair unblocked for the tests that follow.
    await write(eve, ana, "Sorry");
  });

  it("are answered with an emoji, not with a sentence", async () => {
    const id = await write(ana, ben, "Hello");
    const react = (emoji: string) =>
      db.as(ben, (sql) =>
        sql("insert into message_reactions (message_id, user_id, emoji) values ($1::uuid, $2::uuid, $3)", [
          id,
          ben.id,
          emoji,
        ]),
      );
    // Each of these shows as one sign, though many consist of several code points: skin tones,
    // joined families, flags and keycaps. All are added by one person to one message, so a
    // reaction doesn't replace an earlier one.
    for (const emoji of ["👍", "❤️", "💯", "👍🏽", "👨‍👩‍👧‍👦", "🇿🇼", "1️⃣", "🏴󠁧󠁢󠁳󠁣󠁴󠁿", "✅", "👨🏻‍❤️‍💋‍👨🏻"]) await react(emoji);
    // Near misses are included: a bare digit without its keycap, two emojis in a row, half a flag,
    // and six people joined into one sequence, which is more than the families accepted above.
    for (const text of [
      "",
      "Call me",
      "a",
      "1",
      "👍👍",
      "👍 at evil.test",
      "買",
      "🇿",
      Array(6).fill("👩").join("\u200d"),
    ]) {
      // The second argument names the text in the report if this check fails.
      await expect(react(text), text).rejects.toMatchObject(refusal);
    }
  });

  it("reach somebody who takes none only after a word from there", async () => {
    // Sent before Shy turns messages off, so that an edit of an older message can be tried
    // afterwards.
    const earlier = await write(ben, shy, "Hello");
    const edit = () =>
      db.as(ben, (sql) => sql("update direct_messages set content = 'Buy' where id = $1::uuid", [earlier]));
    await db.as(shy, (sql) =>
      sql("insert into feed_preferences (user_id, allow_direct_messages) values ($1::uuid, false)", [shy.id]),
    );
    await expect(write(ben, shy, "Hi")).rejects.toMatchObject(refusal);
    // Editing is closed as well, or a new text could reach Shy by way of an old message.
    await expect(edit()).rejects.toMatchObject(refusal);
    // Shy's own message opens the way: after it both a new message and the edit go through, with
    // the setting unchanged.
    await write(shy, ben, "Thanks for following");
    await write(ben, shy, "Hi");
    await edit();
  });

  it("are reported by who can read them, and the report reaches staff", async () => {
    const id = await write(eve, ben, "Send me your keys");
    const report = (who: Person, type: string) =>
      db.as(who, (sql) =>
        sql(
          "insert into message_reports (reporter_id, message_id, message_type, reason) values ($1::uuid, $2::uuid, $3, 'scam')",
          [who.id, id, type],
        ),
      );
    // Ana isn't part of this conversation. Ben is, but the id belongs to no group message, so the
    // wrong type is refused, too.
    await expect(report(ana, "dm")).rejects.toMatchObject(refusal);
    await expect(report(ben, "group")).rejects.toMatchObject(refusal);
    await report(ben, "dm");
    // Reporting twice is allowed. It adds a second complaint, but staff still find one item in
    // their queue.
    await report(ben, "dm");
    const found = (table: string) =>
      db.service((sql) => sql(`select * from ${table} where content_id = $1::uuid`, [id]));
    const complaint = { reporter_id: ben.id, reason: "scam" };
    // Matching an array also checks its length, so there are exactly two complaints.
    expect(await found("content_reports")).toMatchObject([complaint, { ...complaint, status: "pending" }]);
    const item = { content: "Send me your keys", user_id: eve.id, content_type: "direct_message", status: "pending" };
    expect(await found("moderation_queue")).toMatchObject([item]);
    await db.service((sql) => sql("update moderation_queue set status = 'rejected'"));
    // One decision about the item in the queue closes both complaints behind it.
    expect((await found("content_reports")).map(({ status }) => status)).toEqual(["resolved", "resolved"]);
  });
});
