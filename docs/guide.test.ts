/*
 * Holds the guides in this folder to the code. One test looks up every name that a guide puts in
 * backticks; the other runs the SQL of a guide against a test database.
 */
import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, it } from "vitest";
import { openSchema, signUp } from "~/backend/schema/test-database";
import { sourceTexts } from "~/scripts/source-texts";

const texts = sourceTexts();
const paths = [...texts.keys()];
const words = new Set([...texts.values()].flatMap((text) => text.match(/\w+/g) ?? []));

/**
 * A plain name must occur as a whole word in some source text. One with a dot or slash must be a
 * path from the folder above, or the end of a source path.
 */
function isThere(name: string): boolean {
  if (!/[./]/.test(name)) return words.has(name);
  return existsSync(join(import.meta.dirname, "..", name)) || paths.some((path) => path.endsWith(`/${name}`));
}

it.each(readdirSync(import.meta.dirname).filter((file) => file.endsWith(".md")))("%s names what is there", (file) => {
  const text = readFileSync(join(import.meta.dirname, file), "utf8");
  const names = [...text.matchAll(/`(\w[\w./-]*)`/g)].map(([, name = ""]) => name);
  // Keeps the next check from passing on an empty list if the pattern stops matching.
  expect(names.length).toBeGreaterThan(10);
  expect(names.filter((name) => !isThere(name))).toEqual([]);
});

it("a column keeps its old name for a version as the guide says", async () => {
  const guide = readFileSync(join(import.meta.dirname, "adding-a-feature.md"), "utf8");
  // The guide's first script becomes `keep`, the second `fill`. Below they run the other way
  // round, on a table that already has a row.
  const [keep = "", fill = ""] = [...guide.matchAll(/^```sql\n([\s\S]+?)^```/gm)].map(([, script]) => script);
  const db = await openSchema();
  const { ana } = await signUp(db, "ana");
  const trade = "user_id, asset, direction, entry_price";
  const values = `'${ana.id}', 'EUR/USD', 'buy', 1`;
  const write = (statement: string) => db.service((sql) => sql(`${statement} returning notes, remark`));
  await db.run(`insert into trade_journal (${trade}, notes) values (${values}, 'Before')`);
  await db.run(fill);
  await db.run(keep);
  const both = (text: string) => [{ notes: text, remark: text }];
  // This update names neither column, yet the older row must show its text in both.
  expect(await write("update trade_journal set exit_price = 1")).toEqual(both("Before"));
  for (const name of ["notes", "remark"]) {
    expect(await write(`update trade_journal set ${name} = 'By ${name}'`)).toEqual(both(`By ${name}`));
    expect(await write(`insert into trade_journal (${trade}, ${name}) values (${values}, 'New')`)).toEqual(both("New"));
    // The updates have no `where`, so a second row would come back with them and break the
    // comparison.
    await db.run("delete from trade_journal where notes = 'New'");
  }
  await db.close();
});
