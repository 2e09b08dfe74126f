/*
 * Compares digests of edited SQL files with the digest of the originals, to pin down which edits
 * count as a different database.
 */
import { expect, it } from "vitest";
import { digestOfStatements } from "./statements";

/**
 * The first `--` is part of a quoted text and the second starts a comment, so one line tests both.
 */
const table = "create table notes (text text default 'a -- b'); -- what people write";
const rule = "create function seven() returns int language sql as $$ select 7; $$;";

it.each([
  [true, "other comments and line breaks", [table.replace("what", "whatever").replace(" (", "\n("), rule]],
  [true, "another order of the files", [rule, table]],
  [false, "another word", [table.replace("text text", "text varchar"), rule]],
  [false, "another text", [table.replace("a -- b", "a -- c"), rule]],
  [false, "another line in a function", [table, rule.replace("7;", "8;")]],
])("is it %s that databases made with %s are the same", (isSame, _, files) => {
  expect(digestOfStatements(files) === digestOfStatements([table, rule])).toBe(isSame);
});
