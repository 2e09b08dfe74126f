/*
 * Tries each way in which an administrator can lose their rights, once while there are two of them
 * and once while there is one. The first try must change one row and the second must be refused
 * with a fixed message. Since outcome undoes what it tries, the second starts from the same state,
 * less the other administrator.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { type Caller, type Database, service } from "../server/database";
import { openSchema, type Person, signUp } from "./test-database";

let db: Database;
/** Both are administrators: the owner by a role on the platform, the deputy by a staff role. */
let people: Record<"owner" | "deputy", Person>;

beforeAll(async () => {
  db = await openSchema();
  people = await signUp(db, "owner", "deputy");
});
afterAll(() => db.close());

/**
 * Carries the number of rows out of the transaction as its message, so outcome reads a success and
 * a refusal in the same way.
 */
class TakenBack extends Error {}

/** The number of rows that a statement changes, or why it is refused. The change is taken back. */
async function outcome(caller: Caller, statement: string, id: string): Promise<string> {
  try {
    await db.as(caller, async (sql) => {
      const changed = await sql(statement, [id]);
      // Throwing makes the transaction roll back even though the statement worked.
      throw new TakenBack(`${changed.length}`);
    });
  } catch (error) {
    return (error as Error).message;
  }
  return "";
}

const ban = "insert into user_bans (user_id, reason) values ($1::uuid, 'Spam') returning 1";
const leave = "delete from auth.users where id = $1::uuid returning 1";

it.each([
  ["owner", "the role is removed", "delete from user_roles where user_id = $1::uuid and role = 'admin' returning 1"],
  ["owner", "another role takes its place", "select change_role($1::uuid, '{admin}', '{user}')"],
  ["owner", "they are banned", ban],
  ["owner", "the account ends", leave],
  ["deputy", "they are deactivated", "update staff_members set is_active = false where user_id = $1::uuid returning 1"],
  [
    "deputy",
    "they get a lower role",
    "update staff_members set staff_role = 'moderator' where user_id = $1::uuid returning 1",
  ],
  ["deputy", "they are banned", ban],
  ["deputy", "the account ends", leave],
] as const)("the last administrator stays: %s, %s", async (name, _, statement) => {
  const { id, ...caller } = people[name];
  // Accounts are deleted as the service; the other statements run as the administrator concerned.
  const by = statement === leave ? service : caller;
  const set = (...statements: string[]) =>
    db.service(async (sql) => {
      // The table named in the statement decides whose id it gets: staff_members means the deputy,
      // anything else the owner.
      for (const one of statements) await sql(one, [people[one.includes("staff_members") ? "deputy" : "owner"].id]);
    });
  // Restores both, because the case before has removed one of them for good.
  await set(
    "insert into user_roles values ($1::uuid, 'admin') on conflict do nothing",
    `insert into staff_members (user_id, staff_role) values ($1::uuid, 'admin')
     on conflict (user_id) do update set is_active = true`,
  );
  expect(await outcome(by, statement, id)).toBe("1");
  // Removes the other administrator, not the one under test.
  await set(
    name === "owner"
      ? "update staff_members set is_active = false where user_id = $1::uuid"
      : "delete from user_roles where user_id = $1::uuid",
  );
  expect(await outcome(by, statement, id)).toBe(
    "The platform needs an administrator. Give somebody else full access first.",
  );
});
