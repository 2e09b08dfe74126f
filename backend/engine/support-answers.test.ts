import { afterAll, beforeAll, expect, it } from "vitest";
import { openSchema, type Person, signUp } from "../schema/test-database";
import type { Database } from "../server/database";
import { sendAnswers } from "./support-answers";

let db: Database;
let ana: Person;
let ben: Person;
beforeAll(async () => {
  db = await openSchema();
  ({ ana, ben } = await signUp(db, "ana", "ben"));
});
afterAll(() => db.close());

const rows = (statement: string, ...values: string[]) => db.service((sql) => sql(statement, values));

it("sends after whoever has left what they haven't seen of the team's answers, once", async () => {
  const [talk] = await rows("insert into support_transfer_requests (user_id) values ($1::uuid) returning id", ana.id);
  const write = (by: string, text: string, minutesAgo: number) =>
    rows(
      `insert into live_chat_messages (transfer_id, sender_type, content, created_at)
       values ($1::uuid, $2, $3, now() - $4::integer * interval '1 minute')`,
      ...[talk?.id, by, text, String(minutesAgo)],
    );
  const told = () => rows("select message from notifications where user_id = $1::uuid order by created_at", ana.id);
  const see = (who: Person) =>
    db.as(who, (sql) =>
      sql("update live_chat_messages set reached_at = now() where reached_at is null returning content"),
    );

  await write("admin", "Hello", 9);
  await write("user", "Hello", 8);
  await write("admin", "One moment", 7);
  expect(await see(ben)).toEqual([]);
  expect(await see(ana)).toEqual([{ content: "Hello" }, { content: "One moment" }]);
  await write("admin", "Just now", 1);
  await sendAnswers(db);
  expect(await told()).toEqual([]);
  await write("admin", "It is paid", 3);
  await sendAnswers(db);
  await sendAnswers(db);
  expect(await told()).toEqual([{ message: "It is paid\n\nJust now" }]);
  expect(await rows("select way from alerts_to_send where user_id = $1::uuid", ana.id)).toEqual([{ way: "letter" }]);

  // Earlier pages don't tell which answers were seen, but somebody who writes again has seen them.
  await write("admin", "Anything else?", 5);
  await write("user", "No", 4);
  await sendAnswers(db);
  expect(await told()).toHaveLength(1);
  await expect(
    db.as(ana, (sql) => sql("update live_chat_messages set content = 'Free for life' where sender_type = 'admin'")),
  ).rejects.toMatchObject({ code: "42501" });
});
