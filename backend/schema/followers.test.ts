/*
 * Checks how providers search and count their followers. A single set of people, made once, serves
 * all tests, which only read it. Four accounts follow Pia, each with another gap or trap in their
 * names, and nobody follows Zed, who is both a provider and a follower.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { Database } from "../server/database";
import { openSchema, type Person, signUp } from "./test-database";

let db: Database;
let pia: Person;
let zed: Person;

beforeAll(async () => {
  db = await openSchema();
  const people = await signUp(db, "pia", "zed", "anna", "hannah", "gone");
  // The parentheses are needed, or the braces would open a block.
  ({ pia, zed } = people);
  const { anna, hannah, gone } = people;
  await db.run(`
    insert into providers (user_id, name) values ('${pia.id}', 'Pia'), ('${zed.id}', 'Zed Trading');
    update profiles set username = 'annex', subscription_tier = 'pro', subscription_expiry = now() + interval '1 day',
      is_premium = true where user_id = '${zed.id}';
    update profiles set full_name = null, username = 'anna' where user_id = '${anna.id}';
    update profiles set full_name = 'Hannah Weiss', username = null where user_id = '${hannah.id}';
    delete from profiles where user_id = '${gone.id}';
    insert into provider_followers (user_id, provider_id, created_at)
      select f.id, p.id, since::timestamptz from providers p, (values
        ('${gone.id}'::uuid, '2026-03-02'), ('${zed.id}', '2026-03-01'), ('${anna.id}', '2026-02-28 23:00'),
        ('${hannah.id}', '2025-03-15')) f (id, since)
      where p.user_id = '${pia.id}'`);
});
afterAll(() => db.close());

// Zed is missing for "ann" although their username is "annex", because the name shown is "Zed
// Trading". The account without a profile has no name and appears only for the empty search. The
// newest follower comes first.
it.each([
  ["ann", ["anna", "Hannah Weiss"]],
  ["ZED", ["Zed Trading"]],
  ["", [null, "Zed Trading", "anna", "Hannah Weiss"]],
  ["anonymous", []],
])("finds for %j those of the provider's followers who are called so", async (search, names) => {
  const found = await db.as(pia, (sql) => sql("select * from my_followers($1, 0, 50)", [`%${search}%`]));
  expect(found.map((one) => one.full_name ?? one.username)).toEqual(names);
  // Each row repeats the total number of matches.
  expect(found.map(({ total }) => Number(total))).toEqual(names.map(() => names.length));
});

it("counts them for their provider alone", async () => {
  const count = async (who: Person) =>
    Object.values((await db.as(who, (sql) => sql("select * from count_my_followers('2026-03-01')")))[0] ?? {}).map(
      Number,
    );
  // Two have followed since 1 March: Zed on that day and the account without a profile a day
  // later. Anna, an hour before midnight, just misses it.
  expect(await count(pia)).toEqual([4, 1, 2]);
  expect(await count(zed)).toEqual([0, 0, 0]);
  expect(await db.as(zed, (sql) => sql("select * from my_followers('%', 0, 50)"))).toEqual([]);
});
