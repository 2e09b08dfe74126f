import { readFileSync } from "node:fs";
import { afterAll, beforeAll, expect, it } from "vitest";
import { type Caller, Database, service, visitor } from "../server/database";
import { loadSchema } from "./load";

const textOf = (file: string) => readFileSync(new URL(file, import.meta.url), "utf8");

const rows = "(1, 'Rates', 10, 'Ana', true), (2, 'Gold', 20, 'Ben', false), (3, 'Oil', 30, 'Eve', false)";
const table = (name: string, more = "") => `
  create table ${name} (id integer, title text, price integer, author text, is_open boolean);
  insert into ${name} values ${rows};
  alter table ${name} enable row level security;
  grant select on ${name} to authenticated, service_role;
  create policy update on ${name} for update to authenticated using (id = 3);
  select hide('${name}', '{price}', unless => 'is_open'${more});
  select hide('${name}', '{author}', instead => 'left(%I, 1)'${more});`;

let db: Database;

beforeAll(async () => {
  db = await Database.open(null);
  await db.run(`${textOf("auth.sql")} ${textOf("base.sql")} ${table("notes")} ${table("letters")}
    ${table("chats", ", in_order => true")}
    create policy read on letters for select to authenticated using (id < 3);
    create policy read on chats for select to authenticated using (id < 3)`);
});
afterAll(() => db.close());

it.each([
  ["no rule", ""],
  ["two rules", "create policy read on notes for select using (true); create policy more on notes using (true);"],
  ["two conditions", "create policy read on notes for select using (true); select hide('notes', '{id}', 'true');"],
])("refuses %s for a table that hides columns", async (_, rules) => {
  const loading = db.run(`begin; ${rules} ${textOf("readable.sql")}`);
  await expect(loading).rejects.toThrow("notes hides columns: one rule, called read");
  await db.run("rollback");
});

it("shows callers the rows of the rule without what is hidden, and the backend everything", async () => {
  await db.run(`create policy read on notes for select using (true); ${textOf("readable.sql")}
    create policy backend on chats to service_role using (true)`);
  const member: Caller = { role: "authenticated", claims: {} };
  const found = async (from: string, caller: Caller) => {
    const answer = await db.as(caller, (sql) =>
      sql(`select concat_ws(' ', title, price, author) as text from ${from}`),
    );
    return answer.map(({ text }) => text);
  };
  const all = ["Rates 10 Ana", "Gold 20 Ben", "Oil 30 Eve"];
  expect(await found("readable.notes", visitor)).toEqual(["Rates 10 Ana", "Gold B", "Oil E"]);
  expect(await found("readable.notes", member)).toEqual(["Rates 10 Ana", "Gold B", "Oil E"]);
  expect(await found("readable.notes", service)).toEqual(all);
  for (const closed of ["readable.letters", "readable.chats"]) {
    expect(await found(closed, member)).toEqual(["Rates 10 Ana", "Gold B"]);
    expect(await found(closed, service)).toEqual(all);
  }
  expect(await found("readable.letters", visitor)).toEqual([]);
  expect(await found("letters", member)).toEqual(["Oil 30 Eve"]); // what they may write
});

it("refuses a view that was written by hand", async () => {
  const whole = await Database.open(null);
  const byHand = "create view readable.bookmarks as select id, user_id from bookmarks;";
  const loading = loadSchema((sql) => whole.run(sql.includes("create schema readable") ? sql + byHand : sql));
  await expect(loading).rejects.toThrow("readable.bookmarks was written by hand");
  await whole.close();
});

it("refuses to hide columns once callers have their view", () =>
  expect(db.run("select hide('notes', '{title}')")).rejects.toThrow("hide('notes') comes too late"));
