import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { Database } from "../server/database";
import { openSchema, type Person, signUp } from "./test-database";

let db: Database;
let ana: Person;
let pia: Person;
let boss: Person;

beforeAll(async () => {
  db = await openSchema();
  ({ ana, pia, boss } = await signUp(db, "ana", "pia", "boss"));
  await db.service(async (sql) => {
    await sql("insert into user_roles (user_id, role) values ($1::uuid, 'admin')", [boss.id]);
    await sql("insert into providers (user_id) values ($1::uuid)", [pia.id]);
  });
});
afterAll(() => db.close());

it.each([
  ["Unlock it at https://evil.test/?a=b", "Unlock it at evil. test/?a=b"],
  ["www.evil.test", "evil. test"],
  ["http:http:////evil.test", "http: //evil. test"],
  ["evil.\u0440\u0444", "evil. \u0440\u0444"],
  ["ana@evil.test", "ana@evil. test"],
  ["Ana\n\nYour account is locked", "Ana Your account is locked"],
  ["J.R.R.Tolkien", "J.R.R. Tolkien"],
  ["U.S. Stocks 2.0, 0.5% risk", "U.S. Stocks 2.0, 0.5% risk"],
])("keeps %j from becoming a link", async (typed, kept) => {
  expect(await db.as(ana, (sql) => sql("select plain_name($1) as name", [typed]))).toEqual([{ name: kept }]);
});

describe("our own name", () => {
  it.each([
    ["V O R - N A C L E Support", true],
    ["Vornac1e", true],
    ["V\u043ern\u0430cle", true], // with Cyrillic letters
    ["V\u00f6rn\u00e4cle", true],
    ["\uff36ornacle", true],
    ["Vorn\u0251cle Support", true],
    ["V\u0275rn\u0251cle", true], // one that is known, and one that isn't
    ["Vomacle", true],
    ["Gustavo Maclean", false],
    ["Monocle", false],
    ["Валентин Орлов", false],
  ])("is said by %j: %s", async (name, says) => {
    expect(await db.as(ana, (sql) => sql("select says_vornacle($1) as says", [name]))).toEqual([{ says }]);
  });

  const own = "where user_id = auth.uid()";
  it.each<[what: string, write: (name: string) => string]>([
    ["a group", (name) => `select create_chat_group('${name}', null, '{}')`],
    ["a forum group", (name) => `insert into forum_categories (name, slug) values ('${name}', 'a')`],
    ["a provider", (name) => `update providers set name = '${name}' ${own}`],
    ["a person", (name) => `update profiles set full_name = '${name}' ${own}`],
    ["a handle", (name) => `update profiles set username = '${name.toLowerCase().replaceAll(" ", "_")}' ${own}`],
    [
      "an applicant",
      (name) => `insert into provider_applications (user_id, applicant_name, email, experience, strategy)
        values (auth.uid(), '${name}', 'a', 'a', 'a')`,
    ],
    [
      "a reviewer",
      (name) =>
        `insert into testimonials (user_id, display_name, content, rating) values (auth.uid(), '${name}', 'a', 5)`,
    ],
  ])("is for staff alone as the name of %s", async (_, write) => {
    const call = (who: Person, name: string) => db.as(who, (sql) => sql(write(name)));
    await expect(call(pia, "Vor nacle Support")).rejects.toThrow(/Vornacle|reserved/);
    await call(pia, "Gold Support");
    await call(boss, "Vor nacle Support");
  });

  it("stays with what staff have named so", async () => {
    await db.service((sql) => sql("update providers set name = 'Vornacle Academy' where user_id = $1::uuid", [pia.id]));
    const change = "update providers set name = 'Vornacle Academy', description = 'New' where user_id = auth.uid()";
    expect(await db.as(pia, (sql) => sql(`${change} returning description`))).toEqual([{ description: "New" }]);
    await db.as(pia, (sql) => sql("select ensure_provider_channel(my_provider())"));
  });

  it("is no name to sign up with", async () => {
    const [person] = await db.service(async (sql) => {
      const names = JSON.stringify({ full_name: "Vornacle Support", username: "vornacle_support" });
      await sql(
        "insert into auth.users (email, email_confirmed_at, raw_user_meta_data) values ('us@vornacle.test', now(), $1::jsonb)",
        [names],
      );
      return sql("select full_name, username from profiles where email = 'us@vornacle.test'");
    });
    expect(person).toEqual({ full_name: null, username: null });
  });
});
