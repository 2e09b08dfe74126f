/*
 * Runs small function bodies through `plain` and then `tablesWrittenBy`, an order the search
 * relies on, since it expects lower-case words without comments or texts. A body yields the tables
 * it writes, or an error if one can't be told.
 */
import { expect, it } from "vitest";
import { plain, tablesWrittenBy } from "./trigger-effects";

/**
 * Tables in `public` stand without their schema, as that prefix is cut off before the lookup,
 * while `auth.sessions` keeps its own.
 */
const tables = new Set(["signals", "profiles", "auth.sessions"]);
const writtenBy = (body: string) => tablesWrittenBy("tell", plain(body), tables);

it.each([
  ["insert into signals (id) values (1) on conflict (id) do update set id = 2", ["signals"]],
  ["INSERT INTO public.Signals DEFAULT VALUES", ["signals"]],
  ['UPDATE ONLY "public" . "signals"\n SET id = 1; delete\n  from auth.sessions', ["signals", "auth.sessions"]],
  ["with gone as (delete from profiles returning id) merge into signals using gone on true", ["profiles", "signals"]],
  ["perform from profiles for no key update; select id into new.id from signals for update of signals", []],
  [
    "-- update signals\n/* delete from\n profiles */ raise notice 'it''s time to update them' || e'\\' delete' || $x$insert$x$",
    [],
  ],
])("reads what %s writes", (body, written) => {
  expect(writtenBy(body)).toEqual(written);
});

// `signal` is one letter short of a known table; the other two statements are matched without a
// table name.
it.each([
  ["execute format('delete from %I', old.name)", "execute"],
  ["update signal set id = 1", "update signal"],
  ["truncate signals, profiles", "truncate"],
])("refuses %s, which it can't read", (body, statement) => {
  expect(() => writtenBy(body)).toThrow(
    `the function tell, and which table it writes with "${statement}" can't be told`,
  );
});
