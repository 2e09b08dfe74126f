/*
 * Tries the database's rules for names by writing them as different people: text that could turn
 * into a link is broken up, the name of a verified provider is kept from others, and our own name
 * is kept for staff. The helpers run as the person given, so `auth.uid()` in a statement is that
 * person. What goes through stays in the one database that all tests share, hence the tests that
 * hand a reserved name to somebody come after those that expect a refusal for the same person.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { Database } from "../server/database";
import { openSchema, type Person, signUp } from "./test-database";

let db: Database;
let ana: Person;
let pia: Person;
let boss: Person;
let nora: Person;
let otto: Person;

beforeAll(async () => {
  db = await openSchema();
  // `boss` stands for staff, `pia` is a provider without a verified name, and `ana` starts as
  // neither. `nora` and `otto` become providers further down.
  ({ ana, pia, boss, nora, otto } = await signUp(db, "ana", "pia", "boss", "nora", "otto"));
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

describe("the name of a verified provider", () => {
  // `row` is the part of the statement that names table and column, so the same helper writes to
  // `profiles` and to `providers`.
  const rename = (who: Person, name: string, row = "profiles set full_name") =>
    db.as(who, (sql) => sql(`update ${row} = $1 where user_id = auth.uid() returning 1`, [name]));
  // Matches the whole message, so an error for another reason, such as a missing column, doesn't
  // pass for a refusal.
  const refused = /^A verified provider has this name\. Add something that tells you apart\.$/;

  beforeAll(async () => {
    await db.service(async (sql) => {
      // All values travel as text, hence the casts. The two rows differ in `is_verified`, which is
      // why `Otto Gold` stays free below.
      const add = "insert into providers (user_id, name, is_verified) values ($1::uuid, $2, $3::boolean)";
      await sql(add, [nora.id, "Northern Winds FX", "true"]);
      await sql(add, [otto.id, "Otto Gold", "false"]);
    });
  });

  it.each<[name: string, isTaken: boolean]>([
    ["northern winds  fx", true],
    ["North-Ern Winds FX \u2705", true],
    ["Northern Windsfx!", true],
    ["Northern Winds FX\u3164", true], // with a letter that nobody sees
    ["Northern Winds FX\u0345", true], // with a mark that hardly anybody sees
    ["Northern Winds FX\u2122", true],
    ["N\u00f8rth\u00e9rn Winds FX", true],
    ["N\u043erthern W\u0456nds FX", true], // with Cyrillic letters
    ["N0rthern W1nds FX", true],
    ["Northem VVinds FX", true],
    ["Nor\uab95hern Winds FX", true], // with one that nobody has listed
    ["\uff2eorthern Winds FX", true],
    ["\u674eorthern Winds FX", false], // a Chinese name, where a verified provider can have a short one
    ["Northern Winds FX Berlin", false],
    ["Southern Winds FX", false],
    ["Otto Gold", false], // isn't verified
    ["\u041e\u043b\u0435\u0433 \u0416\u0443\u043a", false],
    ["!", false],
  ])("is that of %j: %s", async (name, isTaken) => {
    // A name that is free is really saved to the profile of `ana`, and the next case overwrites
    // it.
    if (isTaken) await expect(rename(ana, name)).rejects.toThrow(refused);
    else await rename(ana, name);
  });

  // Goes through the other places where a name can be entered. Being a provider doesn't help
  // `otto`, nor does being an admin help `boss` with their own profile.
  it("is for nobody else, whatever they are called there", async () => {
    const name = "Northern Winds FX";
    await expect(rename(otto, name, "providers set name")).rejects.toThrow(refused);
    const apply = `insert into provider_applications (user_id, applicant_name, email, experience, strategy)
      values (auth.uid(), $1, 'a', 'a', 'a')`;
    await expect(db.as(ana, (sql) => sql(apply, [name]))).rejects.toThrow(refused);
    const review =
      "insert into testimonials (user_id, display_name, content, rating) values (auth.uid(), $1, 'Pay me', 5)";
    await expect(db.as(ana, (sql) => sql(review, [name]))).rejects.toThrow(refused);
    await expect(db.as(ana, (sql) => sql("select create_chat_group($1, null, '{}')", [name]))).rejects.toThrow(refused);
    await expect(rename(boss, name)).rejects.toThrow(refused);
    // Signing up isn't refused, as that would lock the person out over a name that came with their
    // account. The full name is left empty instead, and the handle stays.
    const [person] = await db.service(async (sql) => {
      const add =
        "insert into auth.users (email, email_confirmed_at, raw_user_meta_data) values ($1, now(), $2::jsonb)";
      await sql(add, ["google@vornacle.test", JSON.stringify({ name, username: "northern_winds" })]);
      return sql("select full_name, username from profiles where email = 'google@vornacle.test'");
    });
    expect(person).toEqual({ full_name: null, username: "northern_winds" });
  });

  // Runs after the refusals above, since `ana` holds the name from here on.
  it("is its owner's, and stays with whoever had it before or got it from staff", async () => {
    await rename(nora, "northern winds fx");
    await rename(nora, "Northern Winds Fx", "providers set name");
    await db.as(nora, (sql) => sql("select create_chat_group('Northern Winds FX', null, '{}')"));
    const admit = "insert into providers (user_id, name) values ($1::uuid, 'Northern Winds FX')";
    await db.as(boss, (sql) => sql(admit, [ana.id]));
    // Writes the same name again along with a new description, as a form that saves all its fields
    // would. The rule must not stop this.
    const change = "update providers set name = 'Northern Winds FX', description = 'New' where user_id = auth.uid()";
    expect(await db.as(ana, (sql) => sql(`${change} returning description`))).toEqual([{ description: "New" }]);
  });
});

describe("our own name", () => {
  // Unlike the name of a provider, ours counts inside a longer one too. `Vomacle` is refused for
  // its `m` in place of `rn`, yet `Gustavo Maclean` has to pass, although it holds `vomacle` once
  // the space is gone.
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
  // Each entry builds the statement for one place. A handle is written in lower case with
  // underscores, so `Vor nacle Support` is tried as `vor_nacle_support`.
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
    // The same statement with a harmless name goes through, which shows that the refusal before
    // was due to the name.
    await call(pia, "Gold Support");
    await call(boss, "Vor nacle Support");
  });

  // The name is set by the service and then sent again unchanged by its owner. Both this and
  // opening the channel must work without a staff role.
  it("stays with what staff have named so", async () => {
    await db.service((sql) => sql("update providers set name = 'Vornacle Academy' where user_id = $1::uuid", [pia.id]));
    const change = "update providers set name = 'Vornacle Academy', description = 'New' where user_id = auth.uid()";
    expect(await db.as(pia, (sql) => sql(`${change} returning description`))).toEqual([{ description: "New" }]);
    await db.as(pia, (sql) => sql("select ensure_provider_channel(my_provider())"));
  });

  // Here the handle is dropped as well as the full name, whereas one that resembles a provider's
  // name is kept. The account itself is still made.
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
